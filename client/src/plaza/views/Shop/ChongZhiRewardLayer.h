#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/ActivityDataHandle.h"

// The rewards for all that the player has ever recharged. They are claimed one after another, and he hears of those
// that come soon.
class ChongZhiRewardLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void ShowLayer();
    MenuEntry ClaimEntry(std::int32_t tier);
    void TouchLingQu();

    RewardSteps Steps() const;
};
