#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/ActivityDataHandle.h"

// What the player hears of a goal that pays step by step. The texts take how far he must come, then the rewards.
struct RewardGoal {
    std::int32_t type;       // ENUM.REWARDTYPE
    std::string_view header; // how far he has come
    std::string_view claim;
    std::string_view step;
    std::string_view wait;
    std::string (*success)(const RewardTier& step);
};

// The base of the screens on which rewards are claimed, one step of a goal after another.
class RewardViewBase : public PlazaViewBase {
public:
    // A reminder opens the screen straight on the goal (ENUM.REWARDTYPE) with something to claim.
    explicit RewardViewBase(Game& game, std::optional<std::int32_t> reminder = {})
        : PlazaViewBase(game), reminder(reminder)
    {
    }

protected:
    const std::optional<std::int32_t> reminder;

    // A menu with the next step if it can be claimed, on which a reminder opens it, and then all of them.
    void ShowGoal(const RewardGoal& goal);

    // Claims the next of these steps. `success` tells what it has paid.
    template <class Reply, class Message>
    void ClaimStep(const Message& message, std::string_view wait, std::function<RewardSteps()> steps,
                   std::function<std::string(const RewardTier&)> success)
    {
        Request<Reply>(message, wait, [steps, success = std::move(success), claimed = steps().progress + 1] {
            const RewardSteps now = steps();
            const RewardTier* step = now.progress >= claimed ? now.Step(claimed) : nullptr;
            return step ? success(*step) : "";
        });
    }

private:
    void claim(const RewardGoal& goal);
};
