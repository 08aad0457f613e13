#include "client/src/plaza/views/Rankings/RankLayer.h"

#include "base/src/app/SoundEngine.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/RankData.h"
#include "client/src/plaza/views/Rankings/RankPagesLayer.h"
#include "client/src/prop_data/prop_two_week.h"

#include <algorithm>

using namespace ENUM::RANKTYPE;

void RankLayer::onEnter()
{
    PlazaViewBase::onEnter();
    game.SoundEngine.playEffect("sound/operation/Rank/Enter.ogg");
    PlayMusic("sound/bmg/RankBg.mp3");
    ShowMainMenu();
}

void RankLayer::ShowMainMenu()
{
    ShowMenu({.Num_W = 2, .Num_H = 7}, [this] {
        using namespace ENUM::ActivityConfig;
        const std::int64_t now = game.DataCoreHandle.time().now;
        const bool hasStarted = now > yl::dateChangeSecond(Charge_Week_KF_Start);
        const bool isOfDay = hasStarted && now < yl::dateChangeSecond(Charge_Week_KF_End, 1);
        const bool isOfWeek = hasStarted && now <= yl::dateChangeSecond(Charge_Week_KF_End, 2);
        const prop_data::TwoWeekRow* event = ChargeEvent(game);
        const auto ranking = [this](const std::string& name, std::int32_t type) {
            const auto show = [this](const RankKind& kind) { ShowRanking(kind); };
            return MenuEntry{name, [this, type, show] { AskForRanking(*this, type, show); }};
        };
        return Menu{
            {},
            {},
            ranking("最强战队排行", TOPTEAM),
            ranking("最强英杰排行", TOPYINGJIE),
            ranking("个人等级排行", PERSONLEVEL),
            When(event, ranking(event ? event->name : "", CHONG_ZHI)),
            When(event || isOfDay, ranking("跨服单日充值排行", KF_TODAY_CHONG_ZHI)),
            When(isOfWeek, ranking("国庆跨服累充排行", KF_WEEK_CHONG_ZHI)),
            ranking("竞技天梯排行", JING_JI),
            ranking("气运星级排行", QI_YUN_STAR),
            ranking("家园名气排行", MING_QI),
            ranking("气运排行", QIYUN),
            ranking("仙石排行", XIANSHI),
            ranking("灵石排行", LINGSHI),
            {"天命竞赛排行", [this] { TouchTeamRank(); }},
        };
    });
}

void RankLayer::TouchTeamRank()
{
    ShowSubMenu({.Num_W = 2, .Num_H = 7}, [this] {
        return Menu{
            {"积分排行", [this] { OpenRanking(*this, ZUDUI_ARENA); }},
            {"晋级排行", [this] { OpenRanking(*this, ZUDUI_ARENA_PROMOTION); }},
        };
    });
}

void RankLayer::ShowRanking(const RankKind& kind)
{
    if (!kind.rewards) {
        Open<RankPagesLayer>(kind);
        return;
    }
    ShowSubMenu({.Num_W = 2, .Num_H = 7}, [this, &kind] {
        return Menu{
            {},
            {},
            {"查看排名", [this, &kind] { Open<RankPagesLayer>(kind); }},
            {"查看奖励", [this, &kind] { TouchViewReward(kind); }},
        };
    });
}

void RankLayer::TouchViewReward(const RankKind& kind)
{
    const std::vector<RankRewardRow> rewards = kind.rewards(game);
    const std::int32_t rank = game.DataCoreHandle.RankData.Of(kind.type).SelfRank;
    std::string own;
    if (!kind.ownReward.empty()) {
        const auto next = std::ranges::upper_bound(rewards, rank, {}, &RankRewardRow::StartRank);
        own = rank == Ranking::notRanked || next == rewards.begin()
                  ? "默默无闻，你还未上榜，提高英杰后有机会上榜"
                  : FormatText(kind.ownReward, rank, std::prev(next)->RewardString);
    }
    const BindOptions options{
        .Num_H = 10, .prompt = own, .whenEmpty = std::string(kind.whenEmpty), .tellsWayBack = kind.tellsWayBack};
    ShowSubMenu(options, [rewards] {
        Menu bands;
        for (const RankRewardRow& reward : rewards)
            bands.push_back(When(!reward.description.empty(), {reward.description}));
        return bands;
    });
}
