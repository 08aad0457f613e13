#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The ladder: the way to its challenges, the player's line-ups for it, what each place is paid, and the shop for the
// points that he wins there.
class JingJiTianTiLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void ShowMainMenu();
    void TouchTianTiChallengeEvent();
    void TouchRankRewardEvent();
};
