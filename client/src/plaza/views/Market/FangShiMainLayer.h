#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The market: two places to trade in, what the player has traded there, and the thanks for his VIP level.
class FangShiMainLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void TouchVipReward();
    void TellClaimed(std::int32_t task_id);
};
