#pragma once

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Session.h"
#include "client/src/plaza/PlazaViewBase.h"

#include <memory>
#include <utility>

struct TradeSuccess {
    std::int32_t code; // ENUM.MESSAGECODE
    std::function<void()> done;
};

// Asks for a trade, which the server answers with a result code. Any other code is a refusal, whatever its number: the
// player hears why, and `refused` may go on then.
template <class Message>
void RequestTrade(PlazaViewBase& screen, const Message& message, std::string_view wait, const TradeSuccess& success,
                  std::function<void()> refused = {})
{
    const bool isWaiting = wait != PlazaViewBase::noWait;
    const auto isOpen = std::make_shared<bool>(true); // what the server says later is about something else
    screen.Hear<s2c_error>(
        [&screen, code = success.code, isWaiting, isOpen, refused = std::move(refused)](const s2c_error& answer) {
            if (!std::exchange(*isOpen, false) || answer.code == code)
                return;
            if (answer.code >= s2c_error::firstResult) // else the store has told it
                showToast(screen.game, answer.msg);
            else if (answer.msg.empty() && !isWaiting)
                showToast(screen.game, "操作失败");
            if (refused)
                refused();
        });
    screen.Request(message, wait, {{success.code, success.done}});
}
