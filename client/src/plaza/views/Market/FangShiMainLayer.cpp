#include "client/src/plaza/views/Market/FangShiMainLayer.h"

#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Activity.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/plaza/store/ActivityDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/views/Market/JiMaiMainLayer.h"
#include "client/src/plaza/views/Market/PaiMaiMainLayer.h"
#include "client/src/plaza/views/Market/TradeLogs.h"

namespace {

using namespace ENUM::TASKSTATUS;

const TaskItem* vipTask(const Game& game)
{
    return yl::TableFindByID(game.DataCoreHandle.ActivityData.TaskItems, TaskItem::vipReward);
}

std::string GetVipReward(const TaskItem& task)
{
    const RewardTier* next = task.Steps().Next();
    if (task.StateString == FINISHED)
        return task.name + "所奖励都以领取完毕";
    if (!next)
        return "";
    if (task.StateString == UNFINISH)
        return FormatText("%s达到vip%d，即可获得%s", task.name, next->reach, next->RewardString);
    return task.name + task.NewDescription + "，" + task.ProgressString + next->RewardString;
}

// With what each VIP level brings.
std::string rulesText(const Game& game)
{
    std::string rules = game.appdf.readResource("client/res/words/fangshi_rules.txt").value_or("");
    if (const TaskItem* task = vipTask(game))
        for (const RewardTier& step : task->RewardItems)
            rules += FormatText("vip%d：%s\n", step.reach, step.RewardString);
    return rules;
}

} // namespace

void FangShiMainLayer::onEnter()
{
    PlazaViewBase::onEnter();
    PlayMusic("sound/bmg/FangShi.ogg");
    Hear<s2c_task_state>([this](const Received<s2c_task_state>& tasks) {
        if (tasks.size() == 1) // else they are told for another reason
            TellClaimed(tasks.front().task_id);
    });
    ShowMenu({.Is_Speek = Speak::Append}, [this, rules = rulesText(game)] {
        const TaskItem* task = vipTask(game);
        return Menu{
            {"拍卖行", [this] { Open<PaiMaiMainLayer>(); }},
            {"寄卖行", [this] { Open<JiMaiMainLayer>(); }},
            When(task && task->StateString != 0, {task ? GetVipReward(*task) : "", [this] { TouchVipReward(); }}),
            {"交易记录", [this] { ShowOwnTrades(*this); }},
            CopyEntry(game, "坊市说明，上华复制：", rules),
        };
    });
}

void FangShiMainLayer::TouchVipReward()
{
    Request<s2c_task_state>(c2s_task_accomplish{.task_id = TaskItem::vipReward}, "正在领取奖励，请稍后...", [] {});
}

void FangShiMainLayer::TellClaimed(std::int32_t task_id)
{
    const TaskItem* task = yl::TableFindByID(game.DataCoreHandle.ActivityData.TaskItems, task_id);
    const RewardTier* claimed = task ? task->Steps().Step(task->progress) : nullptr;
    showToast(game, "领取成功，获得" + (claimed ? claimed->RewardString : ""));
}
