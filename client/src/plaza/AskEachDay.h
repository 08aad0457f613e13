#pragma once

#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/network/NetMgr.h"

// Does something whenever a day begins while the screen is open, or has begun while the phone slept. What ends in the
// evening begins anew at another `hour`, in UTC+8.
void EachDay(const ViewBase& screen, std::function<void()> begin, std::int32_t hour = 0);

// For a screen that tells what counts by the day: the server is asked for it anew.
template <class Question>
void AskEachDay(const ViewBase& screen, const Question& question, std::int32_t hour = 0)
{
    EachDay(
        screen, [&game = screen.game, question] { game.NetMgr.send(question); }, hour);
}
