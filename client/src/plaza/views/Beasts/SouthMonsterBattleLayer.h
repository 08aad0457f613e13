#pragma once

#include "client/src/plaza/PlazaViewBase.h"

struct s2c_battle_monster_info;

// The southern beasts that are out today, with what they can do. The player fights each as often as he likes, and pays
// for it when his free fights are over.
class SouthMonsterBattleLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void ShowLayer();
    void TouchBeast(const s2c_battle_monster_info& beast);
    void TouchButtonEvent(std::int32_t type);
};
