#include "client/src/plaza/views/Activity/ActiveLayer.h"

#include "client/src/network/messages/Activity.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"

#include <utility>

namespace {

struct ActiveTask {
    std::string_view name;
    std::int32_t reach;
    std::string_view progress;
};

constexpr std::array<ActiveTask, 8> tasks{{
    {"每日登陆，完成获得5点活跃", 1, "，今日登陆%s次"},
    {"累计登陆5分钟，完成获得5点活跃", 300, "，当前累计登陆%s"},
    {"成功拜访一次，完成获得10点活跃", 1, "，今日已拜访%s次"},
    {"成功拜访三次，完成获得20点活跃", 3, "，今日已拜访%s次"},
    {"每日签到，完成获得10点活跃", 1, "，今日未签到"},
    {"通关三次灼澜剧情，完成获得10点活跃", 3, "，今日已通关%s次"},
    {"通关三次气运之争，完成获得20点活跃", 3, "，今日已通关%s次"},
    {"竞技天梯挑战三次，完成获得20点活跃", 3, "，今日已挑战%s次"},
}};
constexpr std::size_t playing = 1; // the task that counts seconds

} // namespace

RewardSteps ActiveLayer::Steps() const
{
    return game.DataCoreHandle.ActivityData.Steps(ENUM::REWARDTYPE::ACTIVE);
}

void ActiveLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowLayer();
}

void ActiveLayer::ShowLayer()
{
    ShowMenu({.Num_H = 7}, [this] {
        return Menu{{}, PointsEntry(), {"查看活跃任务", [this] { TouchShowActiveState(); }}};
    });
}

MenuEntry ActiveLayer::PointsEntry()
{
    const RewardSteps steps = Steps();
    const std::string points = FormatText("您的当前活跃值：%d点，", steps.value);
    if (!steps.Next())
        return {points + "今日活跃奖励已领完"};
    if (!steps.Claimable())
        return {points + FormatText("%d点可领取奖励", steps.Next()->reach)};
    return {points + FormatText("上滑领取%d点活跃奖励", steps.Next()->reach), [this] { TouchLingQu(); }};
}

void ActiveLayer::TouchLingQu()
{
    ClaimStep<s2c_daily_state>(
        c2s_daily_accomplish{.dailiy_id = ENUM::REWARDTYPE::ACTIVE}, "正在领取活跃奖励，请稍后...",
        [this] { return Steps(); },
        [this](const RewardTier& step) {
            return FormatText("你领取了%d点活跃的奖励，获得了：%s。%s", step.reach, step.RewardString,
                              std::exchange(game.DataCoreHandle.UserLeverChangeDescription, {}));
        });
}

void ActiveLayer::TouchShowActiveState()
{
    Request<s2c_daily_state>(c2s_get_daily_state{}, noWait, [this] { ShowActiveState(); });
}

void ActiveLayer::ShowActiveState()
{
    ShowSubMenu({}, [this] {
        Menu entries;
        for (std::size_t task = 0; task < tasks.size(); ++task)
            entries.push_back({TaskText(task)});
        return entries;
    });
}

std::string ActiveLayer::TaskText(std::size_t task) const
{
    const auto& [name, reach, progress] = tasks.at(task);
    const std::int32_t count = game.DataCoreHandle.ActivityData.ActiveItem.active_state.at(task);
    if (count >= reach)
        return FormatText("已完成，%s", name);
    return FormatText("未完成，%s%s", name,
                      FormatText(progress, task == playing ? yl::secondsToMinutes(count) : std::to_string(count)));
}
