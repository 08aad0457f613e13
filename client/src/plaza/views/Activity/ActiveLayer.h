#pragma once

#include "client/src/plaza/RewardViewBase.h"

// The activity points of the day: claim what they have earned, and hear which tasks earn more.
class ActiveLayer final : public RewardViewBase {
public:
    using RewardViewBase::RewardViewBase;

    void onEnter() override;

private:
    void ShowLayer();
    MenuEntry PointsEntry();
    void TouchLingQu();
    void TouchShowActiveState();
    void ShowActiveState();
    std::string TaskText(std::size_t task) const;

    RewardSteps Steps() const;
};
