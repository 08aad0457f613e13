#pragma once

#include "client/src/plaza/views/Battle/BattleSides.h"

#include <optional>
#include <string>
#include <vector>

// What is heard of one step of a battle, one after the other: a blow, and the cries of those who fall by it.
struct StepSounds {
    StepSounds(const szCurList& tables, const BattleSides& sides, const s2c_battle_info& step);

    std::string attack;            // empty for a blow without a sound
    std::optional<double> criesAt; // seconds into it; otherwise they wait for its end
    std::vector<std::string> cries;
};

// The sound that is played once a hero has the rage for his magic weapon.
std::string NuQiSound(std::int32_t hero_id);
