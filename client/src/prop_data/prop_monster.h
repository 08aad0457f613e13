#pragma once

#include "client/src/prop_data/SharedRows.h"

#include <string>

namespace prop_data {

// A southern beast, and the weekdays on which it is out: 0 is Sunday.
struct MonsterRow {
    std::int32_t stage_id = 0;
    std::string stage_name;
    std::int32_t limit_round = 0;
    std::vector<std::int32_t> weeks;
    EnemyWave wave_group_1;
    FIELDS(stage_id, stage_name, limit_round, weeks, wave_group_1)
};

} // namespace prop_data
