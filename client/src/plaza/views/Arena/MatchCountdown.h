#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/views/Arena/TimeCues.h"

// The wait for the next match of an arena, one of which begins every five minutes. The player hears how long it lasts;
// a slide down withdraws him. It ends by itself when the match is due.
class MatchCountdown final : public PlazaViewBase {
public:
    MatchCountdown(Game& game, std::function<void()> withdraw);

    void onEnter() override;
    void OnSignleClick(double focusX, double focusY, int fingers) override;
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

private:
    std::int64_t TimeLeft() const;
    std::string TimeText() const;
    void PassTime();

    const std::function<void()> withdraw;
    const std::int64_t ends;
    TimeCues cues;
};
