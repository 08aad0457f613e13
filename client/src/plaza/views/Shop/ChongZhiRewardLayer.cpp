#include "client/src/plaza/views/Shop/ChongZhiRewardLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Activity.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"

RewardSteps ChongZhiRewardLayer::Steps() const
{
    return game.DataCoreHandle.ActivityData.Steps(ENUM::REWARDTYPE::LEIJICHARGE);
}

void ChongZhiRewardLayer::onEnter()
{
    PlazaViewBase::onEnter();
    showToast(game, FormatText("当前累计充值%d元", Steps().value));
    ShowLayer();
}

// He stands on the next reward, and each reward has two entries. Once he has them all, he is where it would be.
void ChongZhiRewardLayer::ShowLayer()
{
    constexpr std::int32_t onPage = 10;
    const RewardSteps steps = Steps();
    const std::int32_t next = 2 * (steps.progress + 1);
    const BindOptions options{.Num_H = onPage,
                              .Is_Speek = steps.Next() ? Speak::Append : Speak::Silent,
                              .IsSetKey = steps.Next() ? next : (next - 1) / onPage * onPage + 1,
                              .isTurnedForwards = true};
    ShowMenu(options, [this] {
        constexpr std::int32_t atLeast = 5;
        constexpr std::int32_t ahead = 2;
        const RewardSteps now = Steps();
        Menu entries{{FormatText("当前累计充值%d元", now.value)}};
        for (std::int32_t tier = 1; tier <= std::max(atLeast, now.progress + ahead) && now.Step(tier); ++tier) {
            const RewardTier& step = *now.Step(tier);
            entries.push_back({FormatText("累计充值%d元，可获得:%s", step.reach, step.RewardString), {}, 2 * tier});
            entries.push_back(When(now.value >= step.reach, ClaimEntry(tier)));
        }
        return entries;
    });
}

MenuEntry ChongZhiRewardLayer::ClaimEntry(std::int32_t tier)
{
    const std::int32_t claimed = Steps().progress;
    const std::int32_t key = 2 * tier + 1;
    if (tier <= claimed)
        return {"已领取", {}, key};
    if (tier > claimed + 1)
        return {"未领取", {}, key};
    return {"领取", [this] { TouchLingQu(); }, key};
}

void ChongZhiRewardLayer::TouchLingQu()
{
    const auto isClaimed = [this, before = Steps().progress] { return Steps().progress > before; };
    RequestChange(c2s_daily_accomplish{.dailiy_id = ENUM::REWARDTYPE::LEIJICHARGE}, "正在领取累充奖励，请稍后...",
                  isClaimed, [this] {
                      if (const RewardTier* step = Steps().Step(Steps().progress))
                          TellResult(FormatText("领取成功，获得了：%s。", step->RewardString));
                      ShowLayer();
                  });
}
