#include "client/src/plaza/views/Activity/ActivityLayer.h"

#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/ENUM.h"

namespace {

constexpr RewardGoal charged{
    .type = ENUM::REWARDTYPE::DAILYCHARGE,
    .header = "您今天的累计充值:{}元",
    .claim = "领取充值{}元奖励",
    .step = "当日累计充值{}元，奖励{}",
    .wait = "正在领取累计充值奖励，请稍后...",
    .success = "您领取了累计充值{}元的奖励，获得{}",
};

constexpr RewardGoal spent{
    .type = ENUM::REWARDTYPE::DAILYXSCOST,
    .header = "您今天的累计消费：{}仙石",
    .claim = "领取消费{}仙石奖励",
    .step = "当日累计消费{}仙石，奖励{}",
    .wait = "正在领取累计消费奖励，请稍后...",
    .success = "您领取了累计消费{}仙石的奖励，获得{}",
};

} // namespace

void ActivityLayer::onEnter()
{
    PlazaViewBase::onEnter();
    if (reminder)
        ShowGoal(reminder == charged.type ? charged : spent, {.IsSetItem = claimEntry});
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
