#pragma once

#include "base/src/Game.h"
#include "base/src/app/Tutorial.h"
#include "base/src/packages/mvc/Slot.h"
#include "base/src/packages/mvc/ViewBase.h"

#include <string>

class PlazaViewBase;

// The spoken tutorial. The server keeps the player's progress as one number, the guide id; while a step of it runs,
// the tutorial judges every gesture on the list screens. Here no step ever runs: the guide id alone is kept, which
// opens the entries of the hub one after another.
class GuideHandle final : public Tutorial {
public:
    explicit GuideHandle(Game& game) : game(game) {}

    void OnInitData();
    void LoadData(); // hears how far the server has moved the player on

    bool JudgeGuide() const override { return CurGuideState == running; }
    void StopTimer() override {}
    void StartCountTime() override {}
    void OnNextStep() override {}
    void OnPauseGuide() override {}
    void OnErrorOperat(ViewBase* = nullptr) override {}
    Node* GuideLayer() override { return nullptr; }
    bool acceptsNumber(std::int64_t) const override { return true; }
    std::unique_ptr<ViewBase> makeDialogView() override;
    std::unique_ptr<NumberKeyboard> makeNumberKeyboard(std::function<void(std::int64_t)> callback,
                                                       std::int64_t largest) override;

    // While a step runs it handles every gesture of a screen itself, and this is true.
    bool takeGesture(ViewBase&, double, double, int, Gesture) { return false; }
    // While a step runs it also selects the entries itself.
    bool takeSelection(PlazaViewBase&, const std::shared_ptr<MenuCell>&, const SelectOptions&) { return false; }
    // For screens with a gesture handler of their own: true when the gesture was wrong and is swallowed.
    bool OnHandleOperationType(PlazaViewBase&, double, double, int, Gesture) { return false; }

    void OnStartGuide(PlazaViewBase&) {}  // the step begins, or begins again, on this screen
    void OnHandleGuideData(int guide_id); // the server's progress
    void PlayNewGuideTipByLevel(int) {}   // the player has this level

    // Guide 28 comes after the fifteenth.
    bool IsStartTip() const { return GuideId > 23 && GuideId != 28; } // he is reminded of what he could do
    bool EndShop() const { return GuideId > 20; }                     // he has learnt to trade
    std::string SplicingIdAndStep() const;                            // such as "0305" for the fifth step of guide 3

    static constexpr int noGuide = -1;
    static constexpr int running = 1;

    int GuideId = 0;
    int GuideStep = 0;
    int CurGuideState = noGuide;
    Slot<> StartGuideCallBack; // the hub's, once all that a session starts with has come

private:
    Game& game;
};
