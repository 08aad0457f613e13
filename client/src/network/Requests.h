#pragma once

#include "base/src/packages/mvc/Slot.h"
#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/network/MessageHandlers.h"

// What a screen does at one of these result codes.
using ResultCodes = std::map<std::int32_t, std::function<void()>>;

// What the screens have asked the server for and not been told yet. Each of them is answered once. A refusal, or a
// result that nobody awaits, ends them all, for the server does not say what it refuses. Some screens also hear what
// comes unasked.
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
    void hear(const NetMessage& message);
    std::vector<Request> end();

private:
    bool answer(const NetMessage& message, std::optional<std::int32_t> code);
    static bool isAnswered(const Request& request, const NetMessage& message, std::optional<std::int32_t> code);

    std::vector<Request> open; // in the order in which they were sent
    std::map<const MessageType*, Slot<const NetMessage&>> unasked;
    std::map<std::int32_t, Slot<>> unaskedCodes;
};
