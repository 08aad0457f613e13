#include "client/src/plaza/views/Ladder/JingJiTianTiLayer.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/ChallengeDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/RankReward.h"
#include "client/src/plaza/views/Battle/PlayerBattles.h"
#include "client/src/plaza/views/Ladder/TianTiChallengeLayer.h"
#include "client/src/plaza/views/Shop/ShopBaseLayer.h"

namespace {

constexpr std::string_view loading = "正在获取竞技天梯信息，请稍后...";

constexpr ShopKind shop{
    .goods = &ShopDataHandle::Catalogue::JingJiShop,
    .coin = ENUM::OPEARTTYPE::JINGJIJIFEN,
    .balance = "当前竞技积分：%d",
    .text =
        [](const Game&, const ShopItemRecord& goods) {
            return FormatText("%s：%d，售价%d竞技积分", goods.Name, goods.Num, goods.NeedXianShi);
        },
    .usedUp = [](const ShopItemRecord& goods) -> std::string_view {
        return goods.BuyTimes == 1 ? "今日购买次数已用完" : "";
    },
    .amount = "",
    .tooLittle = "%s不足",
    .question =
        [](const ShopItemRecord& goods, std::int32_t, std::int64_t price, const std::string&) {
            return FormatText("确认消耗%d竞技积分购买%d%s%s么？", price, goods.Num, goods.Quantifier, goods.Name);
        },
};

} // namespace

void JingJiTianTiLayer::onEnter()
{
    PlazaViewBase::onEnter();
    PlayMusic("sound/bmg/JingJiTianTiBg.mp3");
    Request<s2c_battle_rank_info>(
        c2s_battle_rank_info{}, loading, [this] { ShowMainMenu(); }, [this] { ReturnToOpener(); });
}

void JingJiTianTiLayer::ShowMainMenu()
{
    ShowMenu({.Num_W = 2, .Num_H = 7}, [this] {
        using namespace ENUM::ARRAYTYPE;
        return Menu{
            {},
            {},
            {"天梯挑战", [this] { TouchTianTiChallengeEvent(); }},
            LineUps(*this, CHALLENGEATK, CHALLENGEDEF),
            {"排名奖励", [this] { TouchRankRewardEvent(); }},
            {"竞技商店", [this] { Open<ShopBaseLayer>(shop); }},
        };
    });
}

void JingJiTianTiLayer::TouchTianTiChallengeEvent()
{
    Request<s2c_battle_rank_list>(c2s_battle_rank_list{}, loading, [this] {
        Request<s2c_battle_rank_info>(c2s_battle_rank_info{}, loading, [this] { Open<TianTiChallengeLayer>(); });
    });
}

void JingJiTianTiLayer::TouchRankRewardEvent()
{
    const auto rewards = [this] {
        Menu menu{{FormatText("每天晚上九点结算排名奖励，你当前的排名：%d",
                              game.DataCoreHandle.ChallengeData.SelfChallengeInfo.rank)}};
        for (const RankRewardRow& band : RankRewardJsonHandle(game, ladderRewards))
            menu.push_back({band.description});
        return menu;
    };
    Request<s2c_battle_rank_info>(c2s_battle_rank_info{}, "正在刷新数据，请稍后...",
                                  [this, rewards] { ShowSubMenu({}, rewards); });
}
