#pragma once

#include "client/src/plaza/PlazaViewBase.h"

#include <optional>

// A field that the player walks: a slide is one step, and a finger that stays down after it walks on, wherever it
// points by then.
class WalkViewBase : public PlazaViewBase {
public:
    // A finger that has gone so far from where it came down, in square units, drags.
    WalkViewBase(Game& game, double dragDistance2) : PlazaViewBase(game), dragDistance2(dragDistance2) {}

    void onTouch(platform::TouchPhase phase, std::span<const platform::Touch> touches) override;
    void onCovered() override;

    void OnSlidedLeft(double, double, int) override { Walk(Way::Left); }
    void OnSlidedRight(double, double, int) override { Walk(Way::Right); }
    void OnSlidedUp(double, double, int) override { Walk(Way::Up); }
    void OnSlidedDown(double, double, int) override { Walk(Way::Down); }

protected:
    enum class Way { Right = 1, Left, Up, Down }; // as the server knows them

    virtual void Walk(Way way) = 0;
    bool WalksOn() const { return hasWalkedOn; } // this step is one of those that go on by themselves

    bool mayExplore() const override { return false; }

private:
    void Drag();
    void WalkOn();
    void LetGo();

    const double dragDistance2;
    std::optional<platform::Touch> begin; // of a touch that may walk
    platform::Touch now, walkedFrom;
    std::optional<Gesture> way;
    int fingers = 0;
    bool hasWalkedOn = false;
    Scheduler::Handle walk;
};
