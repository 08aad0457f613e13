#pragma once

#include "client/src/prop_data/SharedRows.h"

#include <string>

namespace prop_data {

// One fight of a chapter: who is met in up to three waves, and what the victory may pay.
struct StageRow {
    std::int32_t stage_id = 0;
    std::string stage_name;
    std::int32_t limit_level = 0;
    std::int32_t limit_round = 0;
    std::int32_t story_id_start = 0; // numbers of the sounds before the first fight and after the first victory
    std::int32_t story_id_end = 0;
    EnemyWave wave_group_1;
    EnemyWave wave_group_2;
    EnemyWave wave_group_3;
    std::vector<DropEntry> clear_raward_group;
    FIELDS(stage_id, stage_name, limit_level, limit_round, story_id_start, story_id_end, wave_group_1, wave_group_2,
           wave_group_3, clear_raward_group)
};

} // namespace prop_data
