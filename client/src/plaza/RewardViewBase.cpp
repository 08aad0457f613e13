#include "client/src/plaza/RewardViewBase.h"

#include "client/src/network/messages/Activity.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"

void RewardViewBase::ShowGoal(const RewardGoal& goal)
{
    constexpr int claimEntry = 2;
    ShowSubMenu({.IsSetItem = reminder ? claimEntry : 1}, [this, goal] {
        const RewardSteps steps = game.DataCoreHandle.ActivityData.Steps(goal.type);
        Menu entries{{FormatText(goal.header, steps.value)}};
        if (const RewardTier* next = steps.Claimable())
            entries.push_back({FormatText(goal.claim, next->reach), [this, goal] { claim(goal); }});
        for (const RewardTier& step : steps.tiers)
            entries.push_back({FormatText(goal.step, step.reach, step.RewardString)});
        return entries;
    });
}

void RewardViewBase::claim(const RewardGoal& goal)
{
    const auto steps = [this, goal] { return game.DataCoreHandle.ActivityData.Steps(goal.type); };
    if (goal.type == ENUM::REWARDTYPE::LEIJIQIANDAO)
        ClaimStep<s2c_check_state>(c2s_check_achieved{}, goal.wait, steps, goal.success);
    else
        ClaimStep<s2c_daily_state>(c2s_daily_accomplish{.dailiy_id = goal.type}, goal.wait, steps, goal.success);
}
