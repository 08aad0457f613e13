#include "client/src/plaza/store/ActivityDataHandle.h"

#include "base/src/app/appdf.h"
#include "client/src/common/Bit.h"
#include "client/src/network/messages/Activity.h"
#include "client/src/plaza/rules/DailyGoal.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/plaza/store/TaskText.h"
#include "client/src/plaza/store/XunXianDataHandle.h"
#include "client/src/prop_data/prop_daily.h"
#include "client/src/prop_data/prop_task.h"

#include <algorithm>
#include <stdexcept>
#include <tuple>

using namespace ENUM::REWARDTYPE;

const RewardTier* RewardSteps::Step(std::int32_t number) const
{
    const bool exists = number >= 1 && number <= static_cast<std::int32_t>(tiers.size());
    return exists ? &tiers[static_cast<std::size_t>(number - 1)] : nullptr;
}

const CheckInDay& CheckInRecord::Day(std::int32_t day) const
{
    static const CheckInDay unknown;
    const auto found = MonthData.find(day);
    return found == MonthData.end() ? unknown : found->second;
}

ActivityDataHandle::ActivityDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.KeepFromLogin<s2c_check_state>([this](const s2c_check_state& state) { CheckInDataHandle(state); });
    store.Pushes.KeepFromLogin<s2c_daily_state>([this](const s2c_daily_state& state) { onHandleActivityData(state); });
    store.Pushes.KeepFromLogin<s2c_task_state>(
        [this](const Received<s2c_task_state>& states) { TaskDataHandle(states); });
}

void ActivityDataHandle::OnInitData()
{
    CheckInItem = {};
    CheckInItemJson.clear();
    ActiveItem = {};
    LeiJiChargeItem = {};
    LeiJiXSCostItem = {};
    ChargeSumItemJson.clear();
    TaskItems.clear();
}

void ActivityDataHandle::LoadData()
{
    TaskJsonDataHandle();
    ActivityJsonHandle();
}

void ActivityDataHandle::ActivityJsonHandle()
{
    CheckInItemJson = onHandleDailyJson(LEIJIQIANDAO);
    ActiveItem.Data = onHandleDailyJson(ACTIVE);
    LeiJiChargeItem.Data = onHandleDailyJson(DAILYCHARGE);
    LeiJiXSCostItem.Data = onHandleDailyJson(DAILYXSCOST);
    ChargeSumItemJson = onHandleDailyJson(LEIJICHARGE);
}

std::vector<RewardTier> ActivityDataHandle::onHandleDailyJson(std::int32_t type) const
{
    const auto week = static_cast<std::int32_t>(yl::getActivityWeekID(game.DataCoreHandle.time()));
    const prop_data::DailyRow* goal = DailyGoal(game.GlobalUserItem.szCurList, type, week);
    return goal ? makeTiers(goal->content) : std::vector<RewardTier>{};
}

RewardSteps ActivityDataHandle::Steps(std::int32_t type) const
{
    switch (type) {
    case LEIJIQIANDAO:
        return {CheckInItem.CheckSum, CheckInItem.progress, CheckInItemJson};
    case ACTIVE:
        return {ActiveItem.active, ActiveItem.progress, ActiveItem.Data};
    case DAILYCHARGE:
        return {LeiJiChargeItem.charge, LeiJiChargeItem.progress, LeiJiChargeItem.Data};
    case DAILYXSCOST:
        return {LeiJiXSCostItem.XSCost, LeiJiXSCostItem.progress, LeiJiXSCostItem.Data};
    case LEIJICHARGE:
        return {game.GlobalUserItem.ChargeSum, game.GlobalUserItem.ChargeRewardProgress, ChargeSumItemJson};
    default:
        throw std::invalid_argument("no such goal");
    }
}

std::vector<RewardTier> ActivityDataHandle::makeTiers(const std::vector<RewardTierRow>& content) const
{
    std::vector<RewardTier> tiers;
    for (const RewardTierRow& row : content)
        tiers.push_back({row.reach, row.reward, GetRewardInfo(game, row.reward)});
    return tiers;
}

void ActivityDataHandle::CheckInDataHandle(const s2c_check_state& state)
{
    CheckInItem = {.MonthId = state.month_id,
                   .DayId = state.day_id,
                   .FillTimes = state.fill_times,
                   .RuneTimes = state.rune_times,
                   .progress = state.progress};
    const auto* month = game.GlobalUserItem.szCurList.prop_check.find(state.month_id);
    if (!month)
        return;
    const bit::Table signedDays = bit::BitAnd(state.state, UINT32_MAX);
    for (const auto& [day, reward] : *month) {
        if (day < 1 || day > 31)
            continue;
        const bool isSigned = signedDays[static_cast<std::size_t>(32 - day)] != 0;
        CheckInItem.CheckSum += isSigned;
        CheckInItem.MonthData[day] = {isSigned, GetRewardInfoByID(game, reward.product, reward.num)};
    }
}

void ActivityDataHandle::onHandleActivityData(const s2c_daily_state& state)
{
    constexpr std::int32_t withVisit = 4; // a free visit comes with this step, and the server does not tell it
    if (ActiveItem.progress == withVisit - 1 && state.active_gift_progress == withVisit)
        ++game.DataCoreHandle.FindGodItem.Free_Count;
    ActiveItem.progress = state.active_gift_progress;
    ActiveItem.active = state.active;
    ActiveItem.active_state = state.active_state;
    LeiJiChargeItem.progress = state.charge_gift_progress;
    LeiJiChargeItem.charge = state.charge;
    LeiJiXSCostItem.progress = state.xianshi_gift_progress;
    LeiJiXSCostItem.XSCost = state.xianshi_cost;
    game.appdf.startTimer(
        "ActiveLogin", [this] { countPlay(); }, 1);
}

// The server counts the seconds of play too, but tells them only when asked.
void ActivityDataHandle::countPlay()
{
    constexpr std::int32_t fiveMinutes = 300;
    constexpr std::int32_t points = 5;
    std::int32_t& seconds = ActiveItem.active_state[1];
    if (seconds < fiveMinutes && ++seconds == fiveMinutes)
        ActiveItem.active += points;
}

void ActivityDataHandle::TaskJsonDataHandle()
{
    TaskItems.clear();
    for (const auto& [id, row] : game.GlobalUserItem.szCurList.prop_task.rows())
        TaskItems.push_back(
            {.ID = id, .name = row.name, .description = row.description, .RewardItems = makeTiers(row.content)});
}

void ActivityDataHandle::TaskDataHandle(std::span<const s2c_task_state> states)
{
    for (const s2c_task_state& row : states) {
        TaskItem* task = yl::TableFindByID(TaskItems, row.task_id);
        if (!task || task->RewardItems.empty() || row.progress < 0)
            continue;
        task->progress = row.progress;
        task->state = row.state;
        const std::size_t last = task->RewardItems.size() - 1;
        const std::size_t next = static_cast<std::size_t>(row.progress);
        const std::int64_t reach = task->RewardItems[std::min(next, last)].reach;
        if (next > last)
            task->StateString = ENUM::TASKSTATUS::FINISHED;
        else
            task->StateString = row.state < reach ? ENUM::TASKSTATUS::UNFINISH : ENUM::TASKSTATUS::CANLINGQU;
        const bool isUnderWay = task->StateString == ENUM::TASKSTATUS::UNFINISH;
        setTaskTexts(*task, isUnderWay ? row.state : reach, reach, game.GlobalUserItem.szCurList);
    }
    std::ranges::sort(TaskItems, {}, [](const TaskItem& task) { return std::tuple(-task.StateString, task.ID); });
}
