#include "client/src/plaza/views/Arena/MatchCountdown.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Battle.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"

namespace {

std::int64_t nextMatch(std::int64_t now)
{
    constexpr std::int64_t period = 300;
    return (now / period + 1) * period;
}

} // namespace

// Who comes in the last second before a match may be meant for the one after it, and waits on.
MatchCountdown::MatchCountdown(Game& game, std::function<void()> withdraw)
    : PlazaViewBase(game), withdraw(std::move(withdraw)), ends(nextMatch(game.DataCoreHandle.time().now + 1))
{
}

void MatchCountdown::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 2}, [this] { return Menu{{TimeText(), [this] { showToast(game, TimeText()); }}}; });
    Hear<s2c_battle_start>([this](const s2c_battle_start& start) {
        constexpr std::int32_t Destiny = 7, ZhenMing = 9; // after any other battle he waits on
        if (start.battle_type == Destiny || start.battle_type == ZhenMing)
            removeFromParent();
    });
    constexpr double often = 0.2;
    every(often, [this] { PassTime(); });
}

std::int64_t MatchCountdown::TimeLeft() const
{
    const std::int64_t now = game.DataCoreHandle.time().now;
    return nextMatch(now) - now;
}

std::string MatchCountdown::TimeText() const
{
    return yl::secondsToTime(TimeLeft()) + "后开始战斗，正在匹配战场玩家，请稍后，下滑取消本轮匹配";
}

void MatchCountdown::PassTime()
{
    if (ends - game.DataCoreHandle.time().now <= 1)
        removeFromParent();
    else
        cues.Tell(*this, TimeLeft(), CanSkipCues(game));
}

void MatchCountdown::OnSignleClick(double, double, int fingers)
{
    if (fingers == 1)
        showToast(game, TimeText());
}

void MatchCountdown::OnSlidedDown(double focusX, double focusY, int fingers)
{
    withdraw();
    PlazaViewBase::OnSlidedDown(focusX, focusY, fingers);
}
