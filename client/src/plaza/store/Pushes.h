#pragma once

#include "client/src/network/MessageHandlers.h"

// Hands every message of the server to the subjects of the store that keep it. A session has begun when all the
// messages have come that make up the answer to a login.
class Pushes {
public:
    // The handler takes one record, or all of them, or nothing.
    template <class Message, class Function>
    void Keep(Function function)
    {
        keepers.push_back({NetData::message<Message>().name, MessageHandlers::handlerOf<Message>(std::move(function))});
    }
    // The same, for a part of the answer to a login.
    template <class Message, class Function>
    void KeepFromLogin(Function function)
    {
        Keep<Message>(std::move(function));
        keepers.back().isOfLogin = true;
    }

    void operator()(const NetMessage& message);

    void AwaitLogin(std::function<void()> hasCome);
    bool IsAwaitingLogin() const { return static_cast<bool>(loginHasCome); }

private:
    struct Keeper {
        std::string_view name;
        MessageHandlers::Handler handler;
        bool isOfLogin = false;
        bool hasCome = false;
    };

    std::vector<Keeper> keepers;
    std::function<void()> loginHasCome;
};
