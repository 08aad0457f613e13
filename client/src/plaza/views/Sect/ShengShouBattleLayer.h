#pragma once

#include "base/src/app/appdf.h"
#include "client/src/plaza/PlazaViewBase.h"

// The sacred beasts, with what they can do. After his first fight of the day the player can only better his result
// against the same one, and pays for it.
class ShengShouBattleLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;
    void onActive() override { game.appdf.scheduler.stop(challenge); }
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

private:
    void TouchBeast(std::int32_t type);
    void Challenge(std::int32_t type, std::string_view wait);

    Scheduler::Handle challenge; // lasts while his first fight is about to begin, for a second one has its price
};
