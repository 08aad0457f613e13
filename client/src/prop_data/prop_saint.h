#pragma once

#include "client/src/prop_data/SharedRows.h"

#include <string>

namespace prop_data {

// One of the four holy beasts that a sect's members fight. `name` is the beast's hall, `stage_name` is spoken.
struct SaintRow {
    std::string name;
    std::int32_t stage_id = 0;
    std::string stage_name;
    std::int32_t limit_round = 0;
    EnemyWave wave_group_1;
    FIELDS(name, stage_id, stage_name, limit_round, wave_group_1)
};

} // namespace prop_data
