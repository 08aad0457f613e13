#pragma once

#include "platform/WebSocket.h"
#include "platform/scripted/Journal.h"

namespace scripted {

class Connection;

// The game connection, whose other end is moved by hand.
class WebSocketConnector final : public platform::WebSocketConnector {
public:
    explicit WebSocketConnector(Journal& journal) : journal(journal) {}

    std::unique_ptr<platform::WebSocket> connect(const std::string& url, platform::WebSocketEvents events) override;

    // False if there is no connection to which this can happen.
    bool open();
    bool close();
    bool error(std::string reason);
    bool receive(std::string frame);

    // What else can be said of a frame that the client sends, besides its bytes.
    std::function<std::vector<Line>(std::string_view frame)> describe;

private:
    friend Connection;
    Journal& journal;
    Connection* latest = nullptr;
};

} // namespace scripted
