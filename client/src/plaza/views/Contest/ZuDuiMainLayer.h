#pragma once

#include "base/src/app/Scheduler.h"
#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/ZuDuiData.h"
#include "client/src/plaza/views/Arena/PointsLayer.h"
#include "client/src/plaza/views/Arena/TimeCues.h"

#include <set>

// The player's team of the Saturday contest. From the friends he comes to manage it; from the battle field he follows
// its day: the sign-up, the wait, and then the match, of which the server opens each part by itself. Two fingers open
// the team's chat.
class ZuDuiMainLayer final : public PlazaViewBase {
public:
    enum class ShowType { FriendEventLayer, BattleFieldEventLayer }; // who has opened it

    ZuDuiMainLayer(Game& game, ShowType showType) : PlazaViewBase(game), showType(showType) {}

    void onEnter() override;
    void OnSlidedUp(double focusX, double focusY, int fingers) override;
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

private:
    ZuDuiData& contest() const;
    void ShowLayer(Speak speak);
    void OnTeam();
    Menu ContestEntries();

    // The parts of a match.
    void ShowState();
    void OnMessage(const s2c_arena_t_message& message);
    void OnAction(const s2c_arena_t_action& order);
    // He hears where he is when a part begins, after what has led to it; all that changes later comes without a word.
    void ShowPart(ZuDuiData::State next, BindOptions options, std::function<Menu()> entries);
    Speak Spoken() const { return isHearing() ? Speak::Now : Speak::Silent; }
    Speak Told() const { return isHearing() ? Speak::Append : Speak::Silent; }

    // Whoever has something to do has so much time for it; then the server does it for him.
    void Limit(double seconds);
    void TellTimeout();
    void StopTimer();
    // The server answers with whatever comes next in the match.
    template <class Message>
    void Submit(const Message& message, std::string_view wait, std::function<void()> refused = {})
    {
        StopTimer();
        const auto hasGoneOn = [this, before = steps] { return steps != before; };
        RequestChange(
            message, wait, hasGoneOn, [] {}, std::move(refused));
    }
    void NextStep(); // the server has gone on, and nobody waits for it any more

    void ShowPopWaitLayer(Speak speak);
    void PassTime();
    void EnterBattle();

    void showFingerGuessing(Speak speak = Speak::Append);
    std::string GuessPrompt() const;
    Menu Guesses();

    // The members of both teams place their heroes in turns.
    struct Pick {
        std::size_t place = 0;
        std::int32_t hero_id = 0;
        std::int32_t fabao_cur = 0; // one of his weapons, from 0
    };
    void showTeamSelectArryLayer(std::optional<std::size_t> place = {}); // he hears this one
    void OnBoard();
    std::optional<std::size_t> PlacedForHim() const;
    void BeginTurn();
    bool HasPick() const;
    Menu BoardEntries();
    std::string PlaceText(std::size_t place) const;
    void TouchTeamSelectArryLayerEvent(std::size_t place);
    void ShowHeroes(std::size_t place);
    void Place(const Pick& chosen);
    void showSelectFabao();
    void TouchSave();

    void AskForPoints();
    void OnPoints();
    Menu PointEntries();
    void TouchHero(const ContestHeroPointRow& hero);
    void TouchFinish();

    const ShowType showType;
    bool hadTeam = contest().team_id > 0;
    std::optional<ZuDuiData::State> part; // that is shown
    std::int32_t steps = 0;               // that the server has taken meanwhile
    Scheduler::Handle timer;

    std::int64_t begins = 0; // the match that he waits for
    std::int64_t lastTick = 0;
    bool waitForStatues = false; // it should have begun
    TimeCues cues;

    bool IsSelectHero = false; // it is his turn
    static constexpr double longestTurn = 25;
    Pick _MyList;
    std::set<std::int32_t> placed; // heroes that the server can't have placed for him in this turn

    std::optional<std::int32_t> CurProgress; // the stage of the points that he has been told of
    NodePointer<PointsLayer> pointsLayer;
};
