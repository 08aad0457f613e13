#pragma once

#include "base/src/Game.h"
#include "base/src/app/Tutorial.h"
#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/plaza/rules/GuideSteps.h"
#include "platform/Clock.h"

#include <string>
#include <string_view>

class PlazaViewBase;

// The voice of the tutorial. It tells each step of a guide on whatever screen the player is, and from then on every
// gesture is held to what the step asks for. What he has brought about is heard to its end before the next step comes.
class Teacher final : public Tutorial {
public:
    explicit Teacher(Game& game) : game(game) {}

    void OnStartGame();    // the session has begun, on the hub
    void TellGoal() const; // what the player does until the voice goes on, if it has nothing to tell now

    bool JudgeGuide() const { return CurGuideState == running; } // a step is asked for
    void OnNextStep();                                           // begins once the player has heard what is being told
    // Tells the server that the player has done all of this guide, and goes on with what it answers.
    void OnEndGuide(PlazaViewBase& place, std::function<void()> next);

    bool isObeyed() const override { return JudgeGuide() && hasObeyed(); }
    void OnErrorOperat() override;
    void OnPauseGuide() override { CurGuideState = waiting; }
    bool acceptsNumber(std::int64_t number) const override;
    std::string AskedNumber() const; // to be typed
    std::unique_ptr<ViewBase> makeDialogView() override;
    std::unique_ptr<NumberKeyboard> makeNumberKeyboard(std::function<void(std::int64_t)> callback,
                                                       std::int64_t largest) override;

    // True when the gesture is not what the step asks for, and nothing else comes of it.
    bool takesGesture(const ViewBase& view, Gesture event, int fingers);
    bool mayExplore() const;             // else a finger that stays down still makes a slide
    void OnHeard(const MenuCell& entry); // the player has come to this entry
    void StartCountTime();               // the hint comes after as long a silence again

    // A battle in which he learns to fight stands still while a step is told, and goes on afterwards. True if it waits.
    bool HoldsBattle(int battleStep, std::function<void()> goOn);
    bool TeachesWeapons(int checkpoint) const; // there, as soon as one is ready
    bool TeachWeapons();                       // true when the lesson begins with it

    const GuideStep* step() const; // null after the last one

    static constexpr int noGuide = -1;
    static constexpr int pending = 0; // begins on the hub
    static constexpr int running = 1;
    static constexpr int waiting = 2; // for the server

    int CurGuideState = noGuide;

private:
    enum class Phase { // of a step
        Returning,     // the player has yet to come back to the screen on which it goes on
        Due,
        Told,
        Obeyed // and nothing has come of it yet
    };

    void follow();
    void moveOn();
    void lead(PlazaViewBase& screen);
    void begin(int step, Phase first = Phase::Due);
    void leave();
    void tellStep(PlazaViewBase& place);
    void play(std::string_view text);

    bool startsOnHub() const;
    bool isHarmless(const ViewBase& view, Gesture event, int fingers) const;
    bool isHere(const ViewBase& view) const;
    bool isClosed(const ViewBase& view) const;
    bool hasObeyed() const { return phase == Phase::Obeyed; }
    bool isDone() const;
    bool hasLedTo(const ViewBase& view) const;
    bool isTyping() const;        // on the keypad
    PlazaViewBase* place() const; // where the player is; null where the tutorial has no say
    bool isSilent() const;
    bool isSilentFor(platform::Microseconds time) const;

    Game& game;
    const Guide* guide = nullptr; // which he learns; null after the last one
    int stepNumber = 0;
    std::function<void()> goOnWithBattle;
    std::string news;                      // told at the next silence
    bool hasCue = false;                   // a guide awaits the player on the hub
    bool hasLeft = false;                  // he goes on at the next login
    NodePointer<const ViewBase> lastPlace; // on which he has obeyed, or where the guide has ended
    Phase phase = Phase::Due;
    bool isFutile = false; // nothing has come of it before
    int hints = 0;
    platform::Microseconds silentSince{0};
};
