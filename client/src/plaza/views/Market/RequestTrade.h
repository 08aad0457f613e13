#pragma once

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Session.h"
#include "client/src/plaza/PlazaViewBase.h"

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
    screen.Hear<s2c_error>(
        [&screen, code = success.code, isWaiting, refused = std::move(refused)](const s2c_error& answer) {
            if (answer.code == code)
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
