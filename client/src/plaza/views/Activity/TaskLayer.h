#pragma once

#include "client/src/plaza/RewardViewBase.h"

// The long tasks: what each asks for, how far the player has come, and what its next step pays.
class TaskLayer final : public RewardViewBase {
public:
    // A reminder opens it on the task that it is about.
    explicit TaskLayer(Game& game, std::int32_t task_id = 0) : RewardViewBase(game), task_id(task_id) {}

    void onEnter() override;

private:
    void ShowMainMenu();
    MenuEntry TaskEntry(const TaskItem& task);
    void TouchLingQu(std::int32_t task_id);

    const std::int32_t task_id;
};
