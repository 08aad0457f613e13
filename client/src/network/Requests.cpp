#include "client/src/network/Requests.h"

#include "client/src/network/messages/Session.h"

#include <algorithm>
#include <utility>

namespace {

const s2c_error* resultOf(const NetMessage& message)
{
    const auto errors = message.as<s2c_error>();
    return errors && !errors->empty() ? &errors->front() : nullptr;
}

bool isInterrupted(const Requests::Request& request)
{
    return request.screen && request.screen->isInterrupted();
}

} // namespace

void Requests::await(Request request)
{
    const bool isWaiting = request.screen->popWait();
    std::erase_if(open, [&](const Request& before) {
        // The player has gone on, and the result of this change is still to come.
        const bool isUnderWay = !before.isCovering && !before.codes.empty();
        const bool isSame = before.screen.get() == request.screen.get() && before.reply == request.reply;
        return !before.screen || (isSame && !isWaiting && !isUnderWay);
    });
    open.push_back(std::move(request));
}

void Requests::listen(const ViewBase& screen, const MessageType& type, MessageHandlers::Handler handler)
{
    unasked[&type].set(screen, std::move(handler));
}

void Requests::listen(const ViewBase& screen, ResultCodes codes)
{
    for (auto& [code, function] : codes)
        unaskedCodes[code].set(screen, std::move(function));
}

void Requests::hear(NetMessage message)
{
    const bool isOwn = std::exchange(isClaimed, false);
    if (const auto heard = unasked.find(&message.body.type); heard != unasked.end())
        heard->second(message);
    if (answer(message))
        return;
    const s2c_error* result = resultOf(message);
    if (!result || isOwn)
        return;
    if (const auto heard = unaskedCodes.find(result->code); heard != unaskedCodes.end() && heard->second(*result))
        return;
    refuse();
}

void Requests::refuse()
{
    for (const Request& request : take()) {
        if (request.screen && request.refused)
            request.refused();
    }
}

void Requests::end()
{
    take();
    late.clear();
}

void Requests::goOn()
{
    if (late.empty() || std::ranges::any_of(open, isInterrupted))
        return;
    NetMessage message = std::move(late.front());
    late.pop_front();
    answer(message);
}

bool Requests::isAnswered(const Request& request, const NetMessage& message)
{
    if (const s2c_error* result = resultOf(message))
        return request.codes.contains(result->code);
    return request.hasCome ? request.hasCome() : request.reply == &message.body.type;
}

bool Requests::answer(NetMessage& message)
{
    std::erase_if(open, [](const Request& request) { return !request.screen; });
    const auto found = std::ranges::find_if(open, [&](const Request& request) {
        // One message is enough to find the change with once the battle is over.
        const bool isNoted = request.hasCome && !late.empty() && isInterrupted(request);
        return !isNoted && isAnswered(request, message);
    });
    if (found == open.end())
        return false;
    if (isInterrupted(*found))
        return late.push_back(std::move(message)), true;
    Request request = std::move(*found); // its answer may ask for more
    open.erase(found);
    const auto covers = [&request](const Request& other) {
        return other.isCovering && other.screen.get() == request.screen.get();
    };
    if (std::exchange(request.isCovering, false) && std::ranges::none_of(open, covers))
        request.screen->dismissPopWait();
    if (const s2c_error* result = resultOf(message))
        request.codes.at(result->code)(*result);
    else if (!request.answer(message))
        return open.insert(open.begin(), std::move(request)), true;
    if (request.screen)
        request.screen->RenewMenu();
    return true;
}

std::vector<Requests::Request> Requests::take()
{
    std::vector<Request> ended = std::exchange(open, {});
    for (const Request& request : ended) {
        if (request.screen && request.isCovering)
            request.screen->dismissPopWait();
    }
    return ended;
}
