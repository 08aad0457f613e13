/*
 * Follows a team through the contest: sign-up, countdown, finger guessing, heroes and points. The
 * server leads: OnMessage and OnAction open the part that it names, and ShowState opens the one
 * that the store holds. Both handlers call NextStep first, which raises `steps`, and by that
 * Submit sees that the match has gone on. A single timer serves the countdown, the limits and the
 * wait for the battle, so each use stops the one before. `part` decides whether a menu is made
 * anew or just renewed.
 */
#include "client/src/plaza/views/Contest/ZuDuiMainLayer.h"

#include "base/src/app/appdf.h"
#include "base/src/app/views/PlayingAndWaiting.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/LangData.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/views/Chat/SocialLayer.h"
#include "client/src/plaza/views/Contest/ContestSchedule.h"
#include "client/src/plaza/views/Contest/ZuDuiTeams.h"

namespace {

constexpr const char* rules = "\n1：掌控者每周六中午12.00到16.00，晚上8.30到9.00可以参与真命竞技场的匹配与战斗。";

} // namespace

ZuDuiData& ZuDuiMainLayer::contest() const
{
    return game.DataCoreHandle.ZuDuiData;
}

void ZuDuiMainLayer::onEnter()
{
    PlazaViewBase::onEnter();
    Hear<s2c_arena_t_my_info>([this] { OnTeam(); });
    // Opened from the friends, the layer hears of changes to the team but of nothing that happens
    // in a match.
    if (showType == ShowType::FriendEventLayer)
        return ShowLayer(Speak::Now);
    PlayMusic("sound/bmg/BattleField.mp3"); // the battles leave another one behind
    Hear<s2c_arena_t_message>([this](const s2c_arena_t_message& message) { OnMessage(message); });
    Hear<s2c_arena_t_action>([this](const s2c_arena_t_action& order) { OnAction(order); });
    Hear<s2c_arena_t_enter_battle>([this](const s2c_arena_t_enter_battle& reply) {
        if (reply.state < 0)
            ShowLayer(Spoken());
    });
    Hear<s2c_arena_t_hero_pos>([this] { OnBoard(); });
    Hear<s2c_arena_t_hero_point>([this] { OnPoints(); });
    ShowState();
}

// The player's team, or the contest's menu.
void ZuDuiMainLayer::ShowLayer(Speak speak)
{
    StopTimer();
    waitForStatues = IsSelectHero = false;
    // `part` is empty at first, which differs from Idle, so the first call makes the menu. If the
    // menu is there already, only its entry is told.
    if (std::exchange(part, ZuDuiData::Idle) != ZuDuiData::Idle)
        ShowMenu({.Is_Speek = speak}, [this] {
            return showType == ShowType::FriendEventLayer ? ZuDuiTeamEntries(*this) : ContestEntries();
        });
    else if (speak != Speak::Silent) // else he hears what has changed before he does anything there
        TellEntry(speak);
}

void ZuDuiMainLayer::OnTeam()
{
    const bool hasTeam = contest().team_id > 0;
    // The lists belong to the old state, so they close when he has joined or left a team, not at
    // other news of it.
    if (std::exchange(hadTeam, hasTeam) != hasTeam)
        CloseTeamLists(*this);
    if (!hasTeam || contest().state == ZuDuiData::Idle) {
        NextStep();
        // During a match, news of the team changes nothing on the screen unless EnterBattle has
        // asked for it. The flag is used up by the first answer.
        ShowLayer(hasTeam ? Spoken() : Told());
    } else if (std::exchange(waitForStatues, false)) {
        ShowState();
    }
}

Menu ZuDuiMainLayer::ContestEntries()
{
    const ZuDuiData& team = contest();
    const bool hasTeam = contestTeam.team(game);
    return {
        When(hasTeam,
             {FormatText("掌控者今日已参与%d场战斗，当前队伍累计获得%d真命积分", team.BattleCount, team.Score)}),
        When(contestTeam.isLeader(game), {getButtonTitle(game.DataCoreHandle.time(), team.BattleState),
                                          [this] { game.NetMgr.send(c2s_arena_t_sign_up{}); }}),
        When(!hasTeam, CopyEntry(game, "天命竞赛玩法说明，上滑复制：", rules)),
    };
}

void ZuDuiMainLayer::ShowState()
{
    switch (contest().state) {
    case ZuDuiData::SignedUp:
        return ShowPopWaitLayer(Spoken());
    case ZuDuiData::FingerGuessing:
        return showFingerGuessing();
    case ZuDuiData::PickHero:
        return contest().isOwnTurn ? BeginTurn() : showTeamSelectArryLayer();
    case ZuDuiData::AddPoint:
        // The points have been shown already, and showing the menu here would take him away from
        // them.
        if (CurProgress)
            return;
        ShowLayer(Speak::Silent); // until they have come
        return AskForPoints();
    default:
        ShowLayer(Spoken());
    }
}

void ZuDuiMainLayer::OnMessage(const s2c_arena_t_message& message)
{
    NextStep();
    switch (message.action) {
    case s2c_arena_t_message::SignedUp:
        // Shown without a word, because the text, the cue and then the entry are to be heard one
        // after another.
        ShowPopWaitLayer(Speak::Silent);
        return speakCallFunc(
            *this, "报名成功，请等待战斗开始",
            [this] {
                PlayCue(
                    *this, "sound/destiny/SignUpSuccess.ogg", [this] { TellEntry(Spoken()); }, CanSkipCues(game));
            },
            CanSkipCues(game));
    case s2c_arena_t_message::Matched:
        endPlaying(game); // who has just signed up has no time to hear it to its end
        if (contest().opponent_nickname.empty())
            return showFingerGuessing();
        showToast(game, "本轮匹配的对手为" + contest().opponent_nickname + "，" + GuessPrompt());
        // The message above holds the prompt already, and the menu's first entry would repeat it.
        return showFingerGuessing(Speak::Silent);
    case s2c_arena_t_message::PicksHeroes:
        IsSelectHero = false;
        // Heroes of the last match would otherwise be overlooked by PlacedForHim in this one.
        placed.clear();
        return showTeamSelectArryLayer();
    default:
        break; // the store has logged it
    }
}

void ZuDuiMainLayer::OnAction(const s2c_arena_t_action& order)
{
    using namespace ENUM::ArenaTActionType;
    constexpr double longest = 60;
    NextStep();
    // Must come before StopTimer, since showFingerGuessing tells by the timer whether this is a
    // new round.
    if (order.action == FingerGuessing)
        return showFingerGuessing();
    StopTimer();
    if (order.action == PickHero)
        return BeginTurn();
    if (order.action != AddPoint)
        return;
    AskForPoints();
    Limit(longest);
}

void ZuDuiMainLayer::NextStep()
{
    ++steps;
    dismissPopWait();
}

void ZuDuiMainLayer::ShowPart(ZuDuiData::State next, BindOptions options, std::function<Menu()> entries)
{
    // The same part again only renews its entries and says nothing, so `options` count only when
    // the part changes.
    if (std::exchange(part, next) == next)
        return RenewMenu();
    // Of the caller's wish only silence is kept. Anything else becomes Told(), so it follows what
    // is being said.
    if (options.Is_Speek != Speak::Silent)
        options.Is_Speek = Told();
    ShowMenu(options, std::move(entries));
}

void ZuDuiMainLayer::Limit(double seconds)
{
    // Without this the old timer would run on with no handle left to stop it, and end a later turn
    // too early.
    StopTimer();
    timer = after(seconds, [this] { TellTimeout(); });
}

void ZuDuiMainLayer::StopTimer()
{
    game.appdf.scheduler.stop(timer);
}

void ZuDuiMainLayer::TellTimeout()
{
    constexpr const char* text = "操作超时，系统将自动为您提交...";
    // He can't choose any more from here on. The wait opened below also lets OnBoard know that the
    // next hero under his name may be the server's choice.
    IsSelectHero = false;
    ReturnToMenu();
    showToast(game, text);
    showPopWait(text);
}

void ZuDuiMainLayer::ShowPopWaitLayer(Speak speak)
{
    const yl::ServerTime time = game.DataCoreHandle.time();
    // Kept as a moment and not as a length, so that the menu and PassTime can each work out what
    // is left.
    begins = time.now + getNextStartTime(time);
    // Set here, or the first tick would see a gap since 0 and leave at once.
    lastTick = time.now;
    CurProgress.reset(); // the next match has points of its own
    part = ZuDuiData::SignedUp;
    ShowMenu({.Is_Speek = speak}, [this] {
        const std::int64_t left = begins - game.DataCoreHandle.time().now;
        return Menu{{left > 1 ? yl::secondsToTime(left) + "后开始战斗， 请稍后" : " 正在匹配战场玩家，请稍后"}};
    });
    constexpr double often = 0.2;
    StopTimer();
    timer = every(often, [this] { PassTime(); });
}

void ZuDuiMainLayer::PassTime()
{
    constexpr std::int64_t longestGap = 30, skippable = 30;
    const std::int64_t now = game.DataCoreHandle.time().now, left = begins - now;
    // Ticks come every 0.2 seconds, so a large gap means that they stood still. A gap of 30
    // seconds is still allowed, one of 31 leaves.
    if (now - std::exchange(lastTick, now) > longestGap) // he was away, and the match is none of his any more
        return ReturnToOpener();
    if (left <= 1)
        return EnterBattle();
    cues.Tell(*this, left, left == skippable ? CanSkipCues(game) : Abort::No);
}

void ZuDuiMainLayer::EnterBattle()
{
    constexpr double patience = 20;
    const auto ask = [this] {
        waitForStatues = true;
        game.NetMgr.send(c2s_arena_t_my_info{});
    };
    StopTimer();
    // If no part has begun after 20 seconds, he asks for the state himself, and OnTeam shows it. A
    // part that begins earlier replaces or stops this timer.
    timer = after(patience, ask);
    game.NetMgr.send(c2s_arena_t_enter_battle{});
    TellEntry(Told());
}

void ZuDuiMainLayer::showFingerGuessing(Speak speak)
{
    constexpr double longest = 8;
    const bool isLeader = contestTeam.isLeader(game);
    // A running limit means that he is still being asked, and the menu is just renewed. With none
    // left, his guess is sent or his time is over, so the part is forgotten and told again.
    if (isLeader && timer.expired())
        part.reset(); // after a draw he is asked once more
    ShowPart(ZuDuiData::FingerGuessing, {.Num_H = 4, .Is_Speek = speak}, [this] { return Guesses(); });
    StopTimer();
    // The others only watch, so no limit runs for them.
    if (isLeader)
        Limit(longest);
}

std::string ZuDuiMainLayer::GuessPrompt() const
{
    return std::string("现在进入猜拳环节，") + (contestTeam.isLeader(game) ? "请选择：" : "请等待队长猜拳结果");
}

Menu ZuDuiMainLayer::Guesses()
{
    const bool isLeader = contestTeam.isLeader(game);
    Menu menu{{FormatText("本轮你的对手是%s的队伍，%s", contest().opponent_nickname, GuessPrompt())}};
    using namespace LangData;
    std::int32_t action = 0;
    for (const std::string_view name : {FingerGuessingName_1, FingerGuessingName_2, FingerGuessingName_3}) {
        // The three names are sent as 0, 1 and 2, so their order is part of the message.
        const c2s_arena_t_action guess{.action = action++, .action_type = c2s_arena_t_action::Guess};
        menu.push_back(
            When(isLeader, {std::string(name), [this, guess] { Submit(guess, "正在等待结果，请稍后..."); }}));
    }
    return menu;
}

void ZuDuiMainLayer::OnSlidedUp(double focusX, double focusY, int fingers)
{
    if (fingers == 2)
        OpenChat(*this, ChatTab::Team);
    else
        PlazaViewBase::OnSlidedUp(focusX, focusY, fingers);
}

void ZuDuiMainLayer::OnSlidedDown(double focusX, double focusY, int fingers)
{
    // In a submenu, or with no contest going on, the gesture does what it does elsewhere. Only
    // leaving a contest needs a confirmation.
    if (isInSubMenu() || contest().state == ZuDuiData::Idle)
        return PlazaViewBase::OnSlidedDown(focusX, focusY, fingers);
    AskToConfirm(*this, "确定要退出么？", [this] { RemoveSelfEx(); });
}
