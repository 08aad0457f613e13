#include "client/src/plaza/views/Activity/TaskLayer.h"

#include "client/src/network/messages/Activity.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/plaza/store/DataCoreHandle.h"

using namespace ENUM::TASKSTATUS;

void TaskLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMainMenu();
}

void TaskLayer::ShowMainMenu()
{
    ShowMenu({.Num_H = 17, .IsSetKey = task_id, .whenEmpty = "没有任务"}, [this] {
        Menu entries;
        for (const TaskItem& task : game.DataCoreHandle.ActivityData.TaskItems) {
            if (task.ID != TaskItem::vipReward && task.StateString != 0)
                entries.push_back(TaskEntry(task));
        }
        return entries;
    });
}

MenuEntry TaskLayer::TaskEntry(const TaskItem& task)
{
    const RewardSteps steps = task.Steps();
    const auto text = [&](std::string_view state, const RewardTier* step) {
        return FormatText("%s，%s，%s%s完成可获得%s", task.name, state, task.NewDescription,
                          task.ProgressString.empty() ? "，" : task.ProgressString, step ? step->RewardString : "");
    };
    if (task.StateString == FINISHED)
        return {text("已完成", steps.Step(task.progress)), {}, task.ID};
    if (task.StateString == UNFINISH)
        return {text("未完成", steps.Next()), {}, task.ID};
    return {text("可领取", steps.Next()), [this, id = task.ID] { TouchLingQu(id); }, task.ID};
}

void TaskLayer::TouchLingQu(std::int32_t task_id)
{
    ClaimStep<s2c_task_state>(
        c2s_task_accomplish{.task_id = task_id}, "正在领取任务奖励，请稍后...",
        [this, task_id] { return yl::TableFindByID(game.DataCoreHandle.ActivityData.TaskItems, task_id)->Steps(); },
        [](const RewardTier& step) { return FormatText("领取成功，获得%s", step.RewardString); });
}
