#pragma once

#include "base/src/Game.h"
#include "base/src/app/Scheduler.h"
#include "client/src/network/Requests.h"
#include "platform/WebSocket.h"

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

// The client's one connection to the game server. What is sent waits until the connection is open; what comes is handed
// out one message at a time, first to the store, then to the screens that listen for it or asked for it. A lost
// connection is told to the player, who can go back to the login with one slide.
class NetMgr {
public:
    explicit NetMgr(Game& game) : game(game) {}

    void setIP(std::string ip, std::string port);
    void connect(); // only while there is no connection
    void stop();    // ends it without a word to the player
    // Ends it, and asks the player whether to log in again. The message is the server's reason, if it gave one.
    void wsClose(std::string_view msg = {});

    void recv_call(std::function<void(const NetMessage&)> store) { recv_call_func = std::move(store); }

    Requests requests;

    // False when the message was too long to be sent.
    template <class Message>
    bool send(const Message& message)
    {
        return sendMsg(NetData::message<Message>(), &message);
    }

private:
    bool sendMsg(const MessageType& type, const void* message);
    void wsOpen();
    void ws_Msg(std::string_view frame);
    void wsEnd();
    void processSocketIO();
    void letGo();

    Game& game;
    std::string ws_ip;
    std::string ws_port;
    std::unique_ptr<platform::WebSocket> socket;
    Scheduler::Handle pump;
    std::string buffer; // the frame that is being written
    std::deque<std::string> send_task_list;
    std::deque<NetMessage> recv_task_list;
    std::function<void(const NetMessage&)> recv_call_func;
};
