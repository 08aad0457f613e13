#pragma once

#include "client/src/plaza/store/StoreSubject.h"
#include "client/src/prop_data/SharedRows.h"

#include <algorithm>
#include <array>
#include <map>
#include <span>
#include <string>
#include <vector>

struct s2c_check_state;
struct s2c_daily_state;
struct s2c_task_state;

// One step of a goal, with its rewards as the player hears them.
struct RewardTier {
    std::int64_t reach = 0;
    std::vector<RewardEntry> RewardDataItems;
    std::string RewardString;
};

// How far the player is with a goal. Its steps are claimed one after another.
struct RewardSteps {
    std::int64_t value;
    std::int32_t progress; // steps claimed
    const std::vector<RewardTier>& tiers;

    const RewardTier* Step(std::int32_t number) const; // counted from 1; null where there is none
    const RewardTier* Next() const { return Step(progress + 1); }
    const RewardTier* Claimable() const { return Next() && Next()->reach <= value ? Next() : nullptr; }
};

struct CheckInDay {
    bool state = false; // signed
    std::string RewardString;
};

// The next missed day of a month costs twice as much as the one before.
constexpr std::int64_t FillPrice(std::int32_t fillTimes)
{
    constexpr std::int32_t mostDays = 31;
    return std::int64_t{50} << std::clamp(fillTimes, 0, mostDays);
}

// The check-in of this month.
struct CheckInRecord {
    std::int32_t MonthId = 0;
    std::int32_t DayId = 0; // today's day of the month
    std::int32_t FillTimes = 0;
    std::int32_t RuneTimes = 0;
    std::int32_t progress = 0; // rewards claimed for the days signed
    std::int32_t CheckSum = 0; // days signed
    std::map<std::int32_t, CheckInDay> MonthData;
    const CheckInDay& Day(std::int32_t day) const;
};

// A long task with several steps.
struct TaskItem {
    static constexpr std::int32_t vipReward = 118; // the one that the market tells of, not the list of tasks

    std::int32_t ID = 0;
    std::string name;
    std::string description;
    std::vector<RewardTier> RewardItems;
    std::int32_t progress = 0;    // steps claimed
    std::int32_t state = 0;       // how far the player is
    std::int32_t StateString = 0; // ENUM.TASKSTATUS; 0 before the server has told
    std::string ProgressString;
    std::string NewDescription; // what the next step needs

    RewardSteps Steps() const { return {state, progress, RewardItems}; }
};

// What the player can do and collect every day: the check-in, the goals of the day and the tasks.
class ActivityDataHandle final : public StoreSubject {
public:
    struct Goal {
        std::int32_t progress = 0; // steps claimed
        std::vector<RewardTier> Data;
    };
    struct ActiveGoal : Goal {
        std::int32_t active = 0;
        std::array<std::int32_t, 8> active_state{};
    };
    struct ChargeGoal : Goal {
        std::int32_t charge = 0;
    };
    struct CostGoal : Goal {
        std::int32_t XSCost = 0;
    };

    explicit ActivityDataHandle(Store& store);

    void OnInitData() override;
    void LoadData() override;
    void BeginDay() override { ActivityJsonHandle(); }
    void ActivityJsonHandle();                  // the goals of this week
    RewardSteps Steps(std::int32_t type) const; // ENUM.REWARDTYPE

    CheckInRecord CheckInItem;
    std::vector<RewardTier> CheckInItemJson;
    ActiveGoal ActiveItem;
    ChargeGoal LeiJiChargeItem;
    CostGoal LeiJiXSCostItem;
    std::vector<RewardTier> ChargeSumItemJson; // for all that he has ever recharged
    std::vector<TaskItem> TaskItems;           // first those with a reward to claim, last those that are done

private:
    void CheckInDataHandle(const s2c_check_state& state);
    void onHandleActivityData(const s2c_daily_state& state);
    void countPlay();
    void TaskJsonDataHandle();
    void TaskDataHandle(std::span<const s2c_task_state> states);
    std::vector<RewardTier> makeTiers(const std::vector<RewardTierRow>& content) const;
    std::vector<RewardTier> onHandleDailyJson(std::int32_t type) const;
};
