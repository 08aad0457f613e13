#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>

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
