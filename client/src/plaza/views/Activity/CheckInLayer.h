#pragma once

#include "client/src/plaza/RewardViewBase.h"

// The monthly check-in: sign today, sign a missed day for immortal stones, claim the rewards for many signed days.
class CheckInLayer final : public RewardViewBase {
public:
    using RewardViewBase::RewardViewBase;

    void onEnter() override;

private:
    void ShowLayer();
    void TouchCheckIn();
    void TouchFillCheck();
    void TouchAskFillCheck(std::int32_t day);

    const CheckInRecord& Month() const;
    const CheckInDay& Today() const { return Month().Day(Month().DayId); }
};
