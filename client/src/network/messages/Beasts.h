#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <optional>

// The beasts of the south.

struct c2s_battle_monster_info {
    FIELDS()
};

struct s2c_battle_monster_info {
    std::int32_t type = 0;
    std::int32_t times = 0;
    std::int32_t freetimes = 0;
    double score = 0;
    FIELDS(type, times, freetimes, score)
};

struct c2s_battle_monster {
    std::int32_t type = 0;
    FIELDS(type)
};

// What the player has done to a beast, among the changes that come with the end of the fight.
struct MonsterDamage {
    std::optional<double> recv_dmg;
    bool new_max_dmg = false; // more than ever before
    FIELDS(recv_dmg, new_max_dmg)
};
