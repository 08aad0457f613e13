#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The player's heroes of the Destiny arena, as they fight there. He chooses what they wield, or spreads their points
// anew.
class DestinyHeroLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    Menu Sheet(std::int32_t hero_id);
    void TouchWeapon(std::int32_t hero_id, std::int32_t place);
    void TouchReset();
    void Reset();
};
