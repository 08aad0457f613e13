#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/views/Arena/PointsLayer.h"

// The way to the player's heroes of the Destiny arena, stage by stage: he picks five, and spreads their points. Each
// stage is announced. He can't leave before they are ready.
class DestinySelectHeroLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

private:
    void BeginStage();
    void AskHowFar();
    Menu Entries();
    void TouchHero(std::int32_t hero_id);
    void TouchFinish();

    std::int32_t shownStage = 0;
    NodePointer<PointsLayer> pointsLayer;
};
