#pragma once

#include <functional>
#include <memory>
#include <string>

namespace platform {

struct WebSocketEvents {
    std::function<void()> open;
    std::function<void(std::string frame)> message;
    std::function<void()> close; // also when the connection could not be made; nothing follows it
    std::function<void(std::string reason)> error;
};

// One connection that carries binary frames. To destroy it closes it, and none of its events come any more; that is
// allowed within its own events.
class WebSocket {
public:
    virtual ~WebSocket() = default;
    virtual void send(std::string frame) = 0;
};

class WebSocketConnector {
public:
    virtual ~WebSocketConnector() = default;
    // The events are called on the frame thread, never from within connect or send.
    virtual std::unique_ptr<WebSocket> connect(const std::string& url, WebSocketEvents events) = 0;
};

} // namespace platform
