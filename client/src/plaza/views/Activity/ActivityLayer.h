#pragma once

#include "client/src/plaza/RewardViewBase.h"

// Rewards for the money charged today, and for the immortal stones spent today.
class ActivityLayer final : public RewardViewBase {
public:
    using RewardViewBase::RewardViewBase;

    void onEnter() override;

private:
    void ShowLayer();
};
