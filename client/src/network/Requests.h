#pragma once

#include "base/src/packages/mvc/Slot.h"
#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/network/MessageHandlers.h"

#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <vector>

struct s2c_error;

// What a screen does at a result code. The function may take the message, for the text that it brings.
class ResultAnswer {
public:
    template <std::invocable Function>
    ResultAnswer(Function function) : call([function = std::move(function)](const s2c_error&) { function(); })
    {
    }
    template <std::invocable<const s2c_error&> Function>
    ResultAnswer(Function function) : call(std::move(function))
    {
    }
    void operator()(const s2c_error& error) const { call(error); }

private:
    std::function<void(const s2c_error&)> call;
};
using ResultCodes = std::map<std::int32_t, ResultAnswer>;

// What the screens have asked the server for and not been told yet. Each of them is answered once, and not while a
// battle goes on over the screen. A refusal, or a result that nobody awaits, ends them all, for the server does not say
// what it refuses. Some screens also hear what comes unasked.
class Requests {
public:
    struct Request {
        NodePointer<ViewBase> screen;
        bool isCovering = false; // the screen waits
        const MessageType* reply = nullptr;
        MessageHandlers::Handler answer; // false when the reply tells of something else
        ResultCodes codes{};
        std::function<bool()> hasCome{}; // in place of a reply: finds the change in the player's model
        std::function<void()> refused{}; // the store has told why
    };

    // In place of an answer of the same kind for which the screen no longer waits.
    void await(Request request);
    void listen(const ViewBase& screen, const MessageType& type, MessageHandlers::Handler handler);
    void listen(const ViewBase& screen, ResultCodes codes);
    // The store's: the result that is being heard answers the client itself, and ends nothing of the player's.
    void claim() { isClaimed = true; }
    void hear(NetMessage message);
    void goOn();   // once a battle is over, with what came in it
    void refuse(); // ends them all, also when the server has been silent for too long
    void end();

private:
    std::vector<Request> take();
    bool answer(NetMessage& message);
    static bool isAnswered(const Request& request, const NetMessage& message);

    std::vector<Request> open; // in the order in which they were sent
    std::deque<NetMessage> late;
    std::map<const MessageType*, Slot<const NetMessage&>> unasked;
    std::map<std::int32_t, Slot<const s2c_error&>> unaskedCodes;
    bool isClaimed = false;
};
