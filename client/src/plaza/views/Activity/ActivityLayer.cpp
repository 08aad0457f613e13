#include "client/src/plaza/views/Activity/ActivityLayer.h"

#include "client/src/plaza/rules/ENUM.h"

namespace {

constexpr RewardGoal charged{
    .type = ENUM::REWARDTYPE::DAILYCHARGE,
    .header = "您今天的累计充值:%d元",
    .claim = "领取充值%d元奖励",
    .step = "当日累计充值%d元，奖励%s",
    .wait = "正在领取累计充值奖励，请稍后...",
    .success =
        [](const RewardTier& step) {
            return FormatText("您领取了累计充值%d元的奖励，获得%s", step.reach, step.RewardString);
        },
};

constexpr RewardGoal spent{
    .type = ENUM::REWARDTYPE::DAILYXSCOST,
    .header = "您今天的累计消费：%d仙石",
    .claim = "领取消费%d仙石奖励",
    .step = "当日累计消费%d仙石，奖励%s",
    .wait = "正在领取累计消费奖励，请稍后...",
    .success =
        [](const RewardTier& step) {
            return FormatText("您领取了累计消费%d仙石的奖励，获得%s", step.reach, step.RewardString);
        },
};

} // namespace

void ActivityLayer::onEnter()
{
    PlazaViewBase::onEnter();
    if (reminder)
        ShowGoal(reminder == charged.type ? charged : spent);
    else
        ShowLayer();
}

void ActivityLayer::ShowLayer()
{
    ShowMenu({.Num_H = 7}, [this] {
        return Menu{
            {},
            {"每日累积充值", [this] { ShowGoal(charged); }},
            {"每日累计消费", [this] { ShowGoal(spent); }},
        };
    });
}
