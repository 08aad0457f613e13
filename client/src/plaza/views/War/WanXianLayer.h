#pragma once

#include "client/src/plaza/WalkViewBase.h"
#include "client/src/plaza/views/War/WarSounds.h"

#include <optional>
#include <utility>

struct s2c_club_battle_notify;

// The field of the sect war, as the player walks it. He hears the ground under his steps and what comes near; taps tell
// where he is, and open the lists of what he can do here. While no war is on he walks alone, for practice.
class WanXianLayer final : public WalkViewBase {
public:
    enum class Begins { BeforeHim, WithHim };
    WanXianLayer(Game& game, Begins war);

    void onEnter() override;
    void onActive() override;

    void OnSignleClick(double focusX, double focusY, int fingers) override;
    void OnDoubleClick(double focusX, double focusY, int fingers) override;
    void OnSignleLongPressed(double focusX, double focusY, int fingers) override;
    void OnSlidedRight(double focusX, double focusY, int fingers) override;
    void OnSlidedUp(double focusX, double focusY, int fingers) override;
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

    void draw(platform::Canvas& canvas) const override;

protected:
    void Walk(Way way) override;
    void onExit() override;

private:
    void onNews(const WarNews& news);
    void onNotice(const s2c_club_battle_notify& notice);
    void Leave(const std::string& text);
    std::string PlaceText() const;
    std::string PositionText() const;

    WarField& field;
    const Begins war;
    WarSounds sounds;
    std::optional<std::pair<std::int32_t, std::int32_t>> foughtAt;
    bool isOver = false; // for him, once he has fought
    int step = 0;        // of those that go on by themselves
    platform::Microseconds mayStepFrom{0};
};
