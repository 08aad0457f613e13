#pragma once

#include "client/src/network/messages/Possessions.h"
#include "client/src/plaza/PlazaViewBase.h"

// A mail to every player, with what he gets by it.
class SendMailLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    std::string RewardText() const;
    void EditReward();
    void AddReward();
    void TouchSendMailEvent();

    std::string title, message;
    std::vector<ItemAmount> Reward;
    std::string num, item_id; // of what comes next into the reward
};
