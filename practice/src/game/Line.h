#pragma once

#include "client/src/network/NetData.h"
#include "practice/src/Server.h"

#include <vector>

namespace practice {

// The way to one client: messages become frames.
class Line {
public:
    explicit Line(Connection& connection) : connection(connection) {}

    template <class Message>
    void send(const Message& message)
    {
        std::string frame;
        write(frame, NetData::writeFrame(frame, NetData::message<Message>(), &message));
    }

    template <class Message>
    void send(const std::vector<Message>& messages)
    {
        std::string frame;
        write(frame, NetData::writeListFrame(frame, NetData::message<Message>(), messages.data(), messages.size()));
    }

    void close() { connection.close(); }

private:
    void write(std::string& frame, bool isWhole)
    {
        if (!isWhole)
            throw std::length_error("a text or list is too long for its message");
        connection.send(std::move(frame));
    }

    Connection& connection;
};

} // namespace practice
