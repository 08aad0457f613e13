#pragma once

#include "client/src/network/messages/Battle.h"
#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/views/Battle/BattleKind.h"
#include "client/src/plaza/views/Battle/BattleReport.h"
#include "client/src/plaza/views/Battle/BattleSides.h"
#include "client/src/plaza/views/Battle/PushedBattles.h"
#include "client/src/plaza/views/Battle/StepSounds.h"

// A battle, which the server decides and the player hears, step by step. Meanwhile he finds the fighters of both sides
// on the field, hears what has just happened, releases magic weapons, lets his heroes fight alone, or skips the rest.
class BattleLayer final : public PlazaViewBase {
public:
    // `start` answered the opener's launch. A battle to which the player comes back goes on from a later step.
    BattleLayer(Game& game, BattleOpening opening, const s2c_battle_start& start, std::int32_t firstStep = 1);

    void onEnter() override;
    void onActive() override;
    bool isTaught() const override { return !isPushed(opening.type); }
    bool isFighting(BattleType type) const { return opening.type == type && !result; }

    void OnSignleClick(double focusX, double focusY, int fingers) override;
    void OnDoubleClick(double focusX, double focusY, int fingers) override;
    void OnSignleLongPressed(double focusX, double focusY, int fingers) override;
    void OnSlidedLeft(double focusX, double focusY, int fingers) override;
    void OnSlidedRight(double focusX, double focusY, int fingers) override;
    void OnSlidedUp(double focusX, double focusY, int fingers) override;
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

private:
    void PassOn(const std::function<void(BattleLayer&)>& news); // to the battle that it is about

    // The field
    void ShowLayer();
    int Position() const; // of the selected fighter, 1 to 6 on either side
    void ReturnToFront();
    void ShowInFront(BattleSides::Side& side, std::string_view name, const char* sound);
    void Slide(int step, double focusX, double focusY);
    bool KnowsWeapons() const;
    bool HearsWeapons() const;
    bool isFirst() const; // of all his battles, which the tutorial begins
    bool isLesson() const { return game.Teacher.TeachesWeapons(opening.CheckpointID); }
    BattleFighter* FighterToRelease(); // the selected one, if his magic weapon waits for the player
    void onAutoBattleChanged();

    // The steps
    void onHandleBattleInfo(const Received<s2c_battle_info>& received);
    void onHandleBattleAction(const s2c_battle_info& step);
    void AtkCallBack(const StepSounds& sounds);
    void DefCallBack(std::vector<std::string> cries);
    void PlayThen(const std::string& sound, std::function<void()> next);
    std::function<void()> WhileFighting(std::function<void()> next);
    void onStartNextAction();
    void SendEffectClose();

    // The end
    void AskToSkip();
    void OnSkipBattle();
    void onSkipped();
    void onHandleBattleEnd(const s2c_battle_end& end);
    void GoToBattleResultLayer();
    void onHandleEndStory();
    void SendEndStoryClose();
    void Leave(); // a battle of which the server says nothing more

    const BattleOpening opening;
    const BattleKind& kind;
    BattleSides sides;
    BattleSides::Side* inFront = &sides.mine; // in the lower half of the field
    BattleReport report;

    std::vector<std::int32_t> steps; // by which the server knows them
    std::size_t acknowledged = 0;
    bool hasStarted = false;    // the first step may come
    bool isPlaying = false;     // a step has come and not been acknowledged
    bool isSkipped = false;     // no further step is heard
    bool isPlayingSkip = false; // what comes now waits for the end of its sound
    bool isStoryDue = false;    // the server waits for the closing story to be told
    std::optional<s2c_battle_end> result;
    std::function<void(BattleLayer&)> missed; // came while another battle lay over this one
    // Neither the client nor the server has had a word. Empty while the tutorial holds the battle.
    std::optional<platform::Microseconds> quietSince;
};

// Asks the server for a battle, and plays it over this screen.
template <class Message>
void LaunchBattle(PlazaViewBase& screen, const Message& launch, const BattleOpening& opening,
                  std::string_view wait = "正在加载战斗信息，请稍后...")
{
    screen.Request<s2c_battle_start>(launch, wait, [&screen, opening](const s2c_battle_start& start) {
        if (isPushed(start)) // while he waits for his own
            return false;
        screen.Open<BattleLayer>(opening, start);
        screen.ReturnToMenu(); // where he is after the battle
        return true;
    });
}
