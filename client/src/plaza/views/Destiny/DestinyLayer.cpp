/*
 * The menu of a daily arena: the stored state and the server's clock decide which entries the
 * player gets, and each leads to a request or to another screen. onEnter shows the menu and then
 * calls PrepareHeroes, which opens the selection of heroes if he has an entry but isn't ready. The
 * same check follows a purchase, a reroll and the closing of the hero screen, since each can leave
 * him with heroes to prepare. DestinyData is the state they all share; the methods here read it
 * and leave changes to the server's answers.
 */
#include "client/src/plaza/views/Destiny/DestinyLayer.h"

#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "base/src/packages/mvc/WhenClosed.h"
#include "client/src/plaza/AskEachDay.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/plaza/rules/yl/WeekWindow.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/DestinyData.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Arena/BannedHeroes.h"
#include "client/src/plaza/views/Battle/SelectArryLayer.h"
#include "client/src/plaza/views/Destiny/DestinyBanLayer.h"
#include "client/src/plaza/views/Destiny/DestinyHeroLayer.h"
#include "client/src/plaza/views/Destiny/DestinySelectHeroLayer.h"
#include "client/src/plaza/views/Destiny/DestinyTimeThing.h"

using namespace ENUM::MESSAGECODE;

namespace {

// A reroll costs this too. The prompts of both name the 100 in their text, so they have to change
// along with it.
constexpr Price entryPrice{ENUM::OPEARTTYPE::XIANSHI, 100};

constexpr std::int32_t evening = 22; // the day ends, and the next one's entry is on sale
// Two windows share these limits. Voting runs from Friday 22:00 to Sunday 22:00, and buying
// through the rest of the week, from a start that lies later in the week than its end.
constexpr yl::WeekTime fridayNight{5, evening}, sundayNight{7, evening};

const HeroSource arenaHeroes{
    .heroes =
        [](const Game& game) {
            std::vector<std::int64_t> ids;
            for (const HeroRecord& hero : game.DataCoreHandle.DestinyData.HeroList)
                ids.push_back(hero.ID);
            return ids;
        },
    .find =
        [](const Game& game, std::int64_t id) {
            // The result points into HeroList, so it holds only until that list changes.
            return yl::TableFindByID(std::as_const(game.DataCoreHandle.DestinyData.HeroList), id);
        },
};

// Neither limit belongs to the span: with 18 and 22, a purchase at 18:00:00 sharp is not yet
// inside it, and one second later it is.
bool isToday(const yl::ServerTime& time, std::int32_t after, std::int32_t before)
{
    return time.now > yl::getTodayTimeStamp(time, after) && time.now < yl::getTodayTimeStamp(time, before);
}

} // namespace

void DestinyLayer::onEnter()
{
    ArenaViewBase::onEnter();
    PlayMusic("sound/bmg/Destiny.ogg");
    HearOfNoMatch(LunKongWin, LunKong);
    AskEachDay(*this, c2s_arena_my_info{}, evening);
    // Has to be read before the menu is shown, as Entries puts it there. An unreadable file leaves
    // only the line break.
    rules = "\n" + game.appdf.readResource("client/res/words/tianming_rules.txt").value_or("");
    // The menu keeps silent if the selection is about to open over it, so the two don't speak at
    // once.
    ShowMenu({.Is_Speek = HasToPrepare() ? Speak::Silent : Speak::Now}, [this] { return Entries(); });
    PrepareHeroes();
}

Menu DestinyLayer::Entries()
{
    // A reference to the store, which signUp captures as well: it reads the formation as it is at
    // the touch, long after this method has returned.
    const DestinyData& arena = game.DataCoreHandle.DestinyData;
    const yl::ServerTime time = game.DataCoreHandle.time();
    const bool isIn = arena.state != DestinyData::NotBought;
    const bool isVoting = yl::IsWithin(time, fridayNight, sundayNight);
    const auto signUp = [this, &arena] {
        TouchSignUp<c2s_arena_sign_up, c2s_arena_sign_up_cancel>(arena.DestinyAtkArray, SignUpResult,
                                                                 CanSkipCues(game));
    };
    // Entries with a condition follow the state and the clock. The vote and the week's bans take
    // turns, so exactly one of them is offered.
    return {
        PrizeNotice(*this),
        {RecordText()},
        When(!isIn && yl::IsWithin(time, sundayNight, fridayNight), {"购买参赛资格", [this] { TouchBuyEntry(); }}),
        When(isIn, {"报名参赛", signUp}),
        When(isIn, {"设置阵容", [this] { TouchSetArray(); }}),
        When(isIn, {"查看英杰", [this] { WhenClosed(Open<DestinyHeroLayer>(), [this] { PrepareHeroes(); }); }}),
        {"天命事件簿", [this] { showToast(game, "掌控者，此功能暂未开放"); }},
        {"天命英雄榜", [this] { Open<DestinyTimeThing>(); }},
        When(isVoting, {"参与下周禁赛英杰投票", [this] { Open<DestinyBanLayer>(); }}),
        When(!isVoting, {"本周禁赛英杰", [this] { TouchBans(); }}),
        When(isIn, {"天命重塑", [this] { TouchReroll(); }}),
        CopyEntry(game, "天命竞技场玩法说明，上滑复制：", rules),
    };
}

std::string DestinyLayer::RecordText() const
{
    const DestinyData& arena = game.DataCoreHandle.DestinyData;
    if (arena.state == DestinyData::NotBought)
        return "掌控者尚未参加今天的比赛";
    return FormatText("掌控者今天已累计获胜%d次，当前连胜%d次，累计获得%d天命积分，累计获胜12次后，圆满结束今天的赛事。"
                      "累计失败%d次，累计失败三次后，掌控者将无法参与今天的赛事。",
                      arena.WinCount, arena.LianWinCount, arena.Points, arena.LoseCount);
}

bool DestinyLayer::HasToPrepare() const
{
    const DestinyData& arena = game.DataCoreHandle.DestinyData;
    // Without an entry there is nothing to prepare, whatever the stage says.
    return arena.state != DestinyData::NotBought && arena.CurProgress() != DestinyData::ready;
}

void DestinyLayer::PrepareHeroes()
{
    if (HasToPrepare())
        Open<DestinySelectHeroLayer>();
}

// Only the server knows what has become of a purchase that it refuses or leaves unanswered.
void DestinyLayer::AskHowFar()
{
    Request<s2c_arena_my_info>(c2s_arena_my_info{}, loading, [this] { PrepareHeroes(); });
}

void DestinyLayer::TouchBuyEntry()
{
    AskToSpend(*this, "掌控者确认要消耗100仙石购买参赛资格吗？", entryPrice, [this] {
        // The menu checks only the days; this adds the daily gap. At 19:00 he is refused, at 23:00
        // and at 10:00 he can buy. It is checked when he agrees, since the question may have stood
        // open past a limit.
        if (isToday(game.DataCoreHandle.time(), 18, evening))
            return showToast(game, "购买失败，可购买参赛资格的时间段为晚上22点到次日18点");
        Request<s2c_arena_get_elig_success>(
            c2s_arena_get_elig{}, loading, [this] { PrepareHeroes(); }, [this] { AskHowFar(); });
    });
}

void DestinyLayer::TouchSetArray()
{
    // Runs in the editor and captures nothing of this layer: the request belongs to the editor,
    // which also tells the outcome.
    const auto save = [](SelectArryLayer& editor, const FormationRecord& heroes) {
        c2s_arena_set_team message;
        // Writes into the message's existing elements and adds none, so hero_ids needs room for
        // every place of the formation.
        std::ranges::transform(heroes, message.hero_ids.begin(), HeroOf);
        editor.Request<s2c_arena_set_team_result>(message, noWait, [&editor] { return editor.TellSaved(); });
    };
    Open<SelectArryLayer>(
        LineUp{.heroes = game.DataCoreHandle.DestinyData.DestinyAtkArray, .save = save, .source = arenaHeroes});
}

void DestinyLayer::TouchBans()
{
    const std::vector<HeroBanEntry>& bans = game.DataCoreHandle.DestinyData.ban_list_data;
    // A list whose first entry is nobody counts as empty too.
    if (bans.empty() || bans.front().hero_id == nobody)
        return showToast(game, "没有被禁赛的英杰");
    ShowSubMenu({.Num_H = 11}, [this] {
        Menu menu;
        // A ban without a text gets no line of its own.
        for (const HeroBanEntry& ban : game.DataCoreHandle.DestinyData.ban_list_data)
            menu.push_back(When(!BanText(game, ban).empty(), {BanText(game, ban)}));
        menu.push_back(VoteRanking(*this));
        menu.push_back(BanRules(game, "禁赛说明，上滑复制："));
        return menu;
    });
}

void DestinyLayer::TouchReroll()
{
    constexpr std::int32_t vipWhoMayTwice = 4, most = 2;
    const std::int32_t times = game.DataCoreHandle.DestinyData.init_times;
    // This comes before the general limit so that a player below vip 4 learns how to get a second
    // reroll. At vip 3 one reroll is the end; at vip 4 the second passes and a third is refused
    // below.
    if (times >= 1 && game.GlobalUserItem.vip < vipWhoMayTwice)
        return showToast(game, "今天已经重置过一次了，vip达到4级每天可重置两次");
    if (times >= most)
        return showToast(game, "今日重置次数已达上限。");
    AskToSpend(*this, "确认重置你的卡组吗？重置卡组需消耗100仙石。", entryPrice, [this] {
        const yl::ServerTime time = game.DataCoreHandle.time();
        // Here the limits themselves still count: 9:00:00 and 21:00:00 sharp both pass.
        if (time.now < yl::getTodayTimeStamp(time, 9) || time.now > yl::getTodayTimeStamp(time, 21))
            return showToast(game, "过了可报名的时间不可重置");
        // A reroll puts him back to an earlier stage, which only the fresh state shows; AskHowFar
        // fetches it and opens the selection.
        Request(c2s_arena_reroll{}, loading, {{ReSet, [this] { AskHowFar(); }}});
    });
}
