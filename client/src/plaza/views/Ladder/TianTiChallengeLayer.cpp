#include "client/src/plaza/views/Ladder/TianTiChallengeLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskEachDay.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/plaza/store/BattleDataHandle.h"
#include "client/src/plaza/store/ChallengeDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/views/Battle/PlayerBattles.h"

using namespace ENUM;

const ChallengeDataHandle& TianTiChallengeLayer::Ladder() const
{
    return game.DataCoreHandle.ChallengeData;
}

void TianTiChallengeLayer::onEnter()
{
    PlazaViewBase::onEnter();
    AskEachDay(*this, c2s_battle_rank_info{});
    ShowMenu({}, [this] { return Entries(); });
}

std::string TianTiChallengeLayer::GetChallengeInfo() const
{
    const auto& own = Ladder().SelfChallengeInfo;
    const std::string info = FormatText("你的当前排名是%d，今日还可以免费挑战%d次", own.rank, own.FreeCount);
    const std::int64_t wait = Ladder().GetChallengeCoolTime() - 1; // a second has gone once he has heard it
    return wait > 0 ? info + "，" + yl::secondsToMinutes(wait) : info;
}

Menu TianTiChallengeLayer::Entries()
{
    constexpr std::int64_t infoKey = -1; // the others have the ids of players
    Menu menu{{GetChallengeInfo(), {}, infoKey}};
    if (Ladder().SelfChallengeInfo.rank <= 0) {
        menu.push_back({"请先设置防守阵容哦"});
    } else {
        for (const auto& row : Ladder().ChallengeRankItems) {
            if (row.rank <= 0)
                menu.push_back({"竞技榜上目前只有您一位掌控者哦"});
            else
                menu.push_back(
                    {FormatText("第%d名：%s，当前阵容战力：%s", row.rank, row.name, row.power),
                     [this, id = row.ID] { ShowSubMenu({.Num_H = 7}, [this, id] { return ChallengeMenu(id); }); },
                     row.ID});
        }
    }
    menu.push_back(
        {"战斗记录", [this] {
             Request<s2c_rank_record_list>(c2s_get_rank_record_list{}, "正在加载战斗记录，请稍后...", [this] {
                 ShowRecords<c2s_battle_rank_record>(*this, Ladder().RecordItems, BattleType::ChallengeRecord);
             });
         }});
    return menu;
}

Menu TianTiChallengeLayer::ChallengeMenu(std::int32_t opponent)
{
    return {When(yl::TableFindByID(Ladder().ChallengeRankItems, opponent),
                 {"挑战", [this, opponent] { TouchStartChallengeEvent(opponent); }})};
}

void TianTiChallengeLayer::TouchStartChallengeEvent(std::int32_t opponent)
{
    const auto& own = Ladder().SelfChallengeInfo;
    if (own.FreeCount <= 0 && own.XSCount <= 0) {
        LeaveMenu();
        return showToast(game, "今日挑战次数已用完，请明日再来挑战");
    }
    if (Ladder().GetChallengeCoolTime() > 0)
        return AskToSkipTime(opponent);
    if (own.FreeCount <= 0)
        return AskToBuyCount(opponent);
    if (!hasHeroes(game.DataCoreHandle.Battles.MyArrayData(ARRAYTYPE::CHALLENGEATK)))
        return showToast(game, "请选择出战英杰");
    StartChallenge(opponent);
}

void TianTiChallengeLayer::AskToSkipTime(std::int32_t opponent)
{
    const auto skip = [this, opponent] {
        if (Ladder().GetChallengeCoolTime() <= 0)
            return TouchStartChallengeEvent(opponent); // it has passed while he was asked
        const bool mustBuy = Ladder().SelfChallengeInfo.FreeCount <= 0;
        const auto start = [this, opponent, mustBuy] {
            if (!mustBuy && Ladder().SelfChallengeInfo.FreeCount > 0)
                StartChallenge(opponent);
        };
        Request<s2c_battle_rank_info>(c2s_battle_rank_operate{CHALLENGEOPERAT::SKIPTIME}, "正在跳过冷却时间，请稍后...",
                                      start);
        if (mustBuy)
            AskToBuyCount(opponent);
    };
    AskToSpend(*this, "当前处于挑战冷却时间内，是否使用20仙石跳过冷却时间？", {OPEARTTYPE::XIANSHI, 20}, skip,
               [this] { TellEntry(); });
}

void TianTiChallengeLayer::AskToBuyCount(std::int32_t opponent)
{
    const auto buy = [this, opponent] {
        if (Ladder().SelfChallengeInfo.FreeCount > 0)
            return TouchStartChallengeEvent(opponent); // a new day has begun while he was asked
        // The waiting time may have been paid for just before, and that is answered in the same words.
        RequestChange(
            c2s_battle_rank_operate{CHALLENGEOPERAT::BUYCOUNT}, "正在购买1次挑战，请稍后...",
            [this] { return Ladder().SelfChallengeInfo.FreeCount > 0; },
            [this, opponent] { StartChallenge(opponent); });
    };
    AskToSpend(*this, "今日免费挑战次数已用完，是否使用50仙石购买1次挑战次数？", {OPEARTTYPE::XIANSHI, 50}, buy,
               [this] { TellEntry(); });
}

void TianTiChallengeLayer::StartChallenge(std::int32_t opponent)
{
    if (const auto* row = yl::TableFindByID(Ladder().ChallengeRankItems, opponent))
        LaunchBattle(*this, c2s_battle_rank_launch{c2s_battle_rank_launch::Ladder, opponent},
                     {.type = BattleType::Challenge, .EnemyName = row->name, .EnemyRank = row->rank});
}
