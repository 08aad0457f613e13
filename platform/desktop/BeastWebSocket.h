#pragma once

#include "platform/WebSocket.h"

namespace platform {

// WebSocket connections, plain and over TLS with a checked certificate.
class BeastWebSocket final : public WebSocketConnector {
public:
    BeastWebSocket();
    ~BeastWebSocket() override;

    std::unique_ptr<WebSocket> connect(const std::string& url, WebSocketEvents events) override;
    void poll(); // once a frame; calls the events

private:
    struct Network;
    std::unique_ptr<Network> network;
};

} // namespace platform
