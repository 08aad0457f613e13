#include "client/src/plaza/rules/DailyGoal.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/ActivityDataHandle.h"
#include "client/src/prop_data/prop_daily.h"
#include "client/src/prop_data/prop_task.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/Requests.h"

#include <algorithm>
#include <bit>

namespace practice {

namespace {

constexpr std::size_t checkInGoal = 4; // in active_state

std::uint32_t bit(std::int32_t day)
{
    return 1U << (day - 1);
}

void beginDay(Player& player)
{
    player.own.daily = firstSteps();
    if (player.own.info.charge_sum == 0)
        player.own.daily.charge = 0; // he has never paid
    s2c_check_state& checkIn = player.own.checkIn;
    const std::int32_t month = yl::getMonthID(player.time());
    if (checkIn.month_id != month)
        checkIn = {.month_id = month};
    checkIn.day_id = yl::getCurDay(player.time());
}

void signDay(Player& player, const c2s_check_in& request)
{
    s2c_check_state& month = player.own.checkIn;
    const std::int32_t day = request.dailiy_id;
    const RewardEntry* reward = player.tables.prop_check.find(month.month_id, day);
    if (!reward || day > month.day_id)
        return player.refuse("这一天不能签到");
    if (static_cast<std::uint32_t>(month.state) & bit(day))
        return player.refuse("这一天已签到");
    if (day < month.day_id) {
        if (!player.pay(ENUM::OPEARTTYPE::XIANSHI, FillPrice(month.fill_times)))
            return;
        ++month.fill_times;
    } else {
        player.own.daily.active_state[checkInGoal] = 1;
    }
    month.state = static_cast<std::int32_t>(static_cast<std::uint32_t>(month.state) | bit(day));
    player.gain({*reward});
    player.send(month);
}

// Pays for the first step of a goal that hasn't been claimed yet.
bool claimStep(Player& player, const std::vector<RewardTierRow>* steps, std::int64_t count, std::int32_t& claimed)
{
    if (!steps || claimed >= static_cast<std::int32_t>(steps->size())) {
        player.send(s2c_error{ENUM::MESSAGECODE::DailyAccomplishNoTask, "奖励已领完"});
        return false;
    }
    const RewardTierRow& step = (*steps)[static_cast<std::size_t>(claimed)];
    if (count < step.reach) {
        player.send(s2c_error{ENUM::MESSAGECODE::DailyAccomplishError1, "还没有达到领取条件"});
        return false;
    }
    ++claimed;
    player.gain(step.reward);
    return true;
}

bool claimGoal(Player& player, std::int32_t type, std::int64_t count, std::int32_t& claimed)
{
    const auto* goal = DailyGoal(player.tables, type, static_cast<std::int32_t>(yl::getActivityWeekID(player.time())));
    return claimStep(player, goal ? &goal->content : nullptr, count, claimed);
}

void claimCheckIn(Player& player, const c2s_check_achieved&)
{
    s2c_check_state& month = player.own.checkIn;
    const int signedDays = std::popcount(static_cast<std::uint32_t>(month.state));
    if (claimGoal(player, ENUM::REWARDTYPE::LEIJIQIANDAO, signedDays, month.progress))
        player.send(month);
}

s2c_daily_state dailyState(const Player& player)
{
    s2c_daily_state state = player.own.daily;
    for (const auto& [goal, row] : player.tables.prop_active.rows())
        if (state.active_state.at(static_cast<std::size_t>(goal - 1)) >= row.reach)
            state.active += row.reward;
    return state;
}

void claimDaily(Player& player, const c2s_daily_accomplish& request)
{
    const s2c_daily_state today = dailyState(player);
    s2c_daily_state& kept = player.own.daily;
    s2c_role_info& info = player.own.info;
    const auto claim = [&](std::int64_t count, std::int32_t& claimed) {
        if (claimGoal(player, request.dailiy_id, count, claimed))
            player.send(dailyState(player));
    };
    switch (request.dailiy_id) {
    case ENUM::REWARDTYPE::ACTIVE:
        return claim(today.active, kept.active_gift_progress);
    case ENUM::REWARDTYPE::DAILYCHARGE:
        return claim(today.charge, kept.charge_gift_progress);
    case ENUM::REWARDTYPE::DAILYXSCOST:
        return claim(today.xianshi_cost, kept.xianshi_gift_progress);
    case ENUM::REWARDTYPE::LEIJICHARGE:
        return claim(info.charge_sum, info.charge_reward_progress);
    default:
        player.send(s2c_error{ENUM::MESSAGECODE::DailyAccomplishError, "没有这个奖励"});
    }
}

// How far he is with a task, in the unit of its steps.
std::int32_t taskCount(const Progress& own, std::int32_t task)
{
    constexpr std::int32_t orange = 11, fairy = 9;
    const auto count = [&own](auto has) { return static_cast<std::int32_t>(std::ranges::count_if(own.heroes, has)); };
    const auto best = [&own](auto value) {
        std::int32_t most = 0;
        for (const s2c_role_hero& hero : own.heroes)
            most = std::max(most, value(hero));
        return most;
    };
    const auto campaign = [&own](std::int32_t kind, auto measure) {
        std::int32_t sum = 0;
        for (const auto& [id, stage] : own.stages)
            if (CampaignOf(id) == kind && stage.star > 0)
                sum = measure(sum, stage);
        return sum;
    };
    const auto last = [](std::int32_t, const s2c_battle_stage& stage) { return stage.stage_id; };
    const auto stars = [](std::int32_t sum, const s2c_battle_stage& stage) { return sum + stage.star; };
    using Hero = const s2c_role_hero&;
    switch (task) {
    case 101:
        return campaign(1, last);
    case 102:
        return campaign(2, last);
    case 103:
        return static_cast<std::int32_t>(own.heroes.size());
    case 104:
        return count([](Hero hero) { return hero.grade >= orange; });
    case 105:
        return best([](Hero hero) { return hero.grade * 10; });
    case 106:
        return count([](Hero hero) { return hero.star >= 3; });
    case 107:
        return best([](Hero hero) { return hero.star; });
    case 108:
        return count([](Hero hero) { return hero.jingjie >= fairy; });
    case 109:
        return best([](Hero hero) { return hero.jingjie; });
    case 110:
        return best([](Hero hero) { return hero.level; });
    case 111:
        return best([](Hero hero) { return std::ranges::max(hero.fabao_lv); });
    case 112:
        return best([](Hero hero) { return std::ranges::max(hero.fabao_grade); });
    case 113:
        return best([](Hero hero) { return std::ranges::max(hero.equip_lv); });
    case 114:
        return best([](Hero hero) { return hero.horse_lv; });
    case 115:
        return campaign(1, stars);
    case 116:
        return campaign(2, stars);
    case 118:
        return own.info.vip_lv;
    default: {
        const std::int32_t* kept = prop_data::find(own.taskCounts, task);
        return kept ? *kept : 0;
    }
    }
}

s2c_task_state taskState(const Progress& own, std::int32_t task)
{
    const std::int32_t* steps = prop_data::find(own.taskSteps, task);
    return {.task_id = task, .state = taskCount(own, task), .progress = steps ? *steps : 0};
}

void claimTask(Player& player, const c2s_task_accomplish& request)
{
    const prop_data::TaskRow* task = player.tables.prop_task.find(request.task_id);
    if (!task)
        return player.send(s2c_error{ENUM::MESSAGECODE::DailyAccomplishNoTask, "没有这个任务"});
    if (claimStep(player, &task->content, taskCount(player.own, request.task_id),
                  player.own.taskSteps[request.task_id]))
        player.send(taskState(player.own, request.task_id));
}

} // namespace

void sendDailyState(Player& player)
{
    player.send(dailyState(player));
}

void sendTasks(Player& player)
{
    std::vector<s2c_task_state> states;
    for (const auto& [id, task] : player.tables.prop_task.rows())
        states.push_back(taskState(player.own, id));
    player.send(states);
}

void answerActivities(Requests& requests)
{
    requests.eachDay(beginDay);
    requests.on<c2s_get_check_state>([](Player& player, const auto&) { player.send(player.own.checkIn); });
    requests.on<c2s_get_daily_state>([](Player& player, const auto&) { sendDailyState(player); });
    requests.on<c2s_get_task_state>([](Player& player, const auto&) { sendTasks(player); });
    requests.on(signDay);
    requests.on(claimCheckIn);
    requests.on(claimDaily);
    requests.on(claimTask);
}

} // namespace practice
