#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <string>
#include <vector>

namespace prop_data {

struct SkillEffect {
    std::int32_t id = 0;
    std::int32_t type = 0;
    std::vector<double> value;
    std::vector<double> growth; // by which the values rise with each skill level
    FIELDS(id, type, value, growth)
};

struct SkillAct {
    std::int32_t target_type = 0;
    std::int32_t target_way = 0;
    std::vector<SkillEffect> effect;
    FIELDS(target_type, target_way, effect)
};

// A skill of a hero, an enemy or a magic weapon. The description carries placeholders for the numbers of its level.
struct SkillRow {
    std::int32_t id = 0;
    std::string name;
    std::string description;
    std::int32_t type = 0; // 0 active, 1 rage, 2 passive
    std::int32_t priority = 0;
    std::int32_t cooldown = 0; // in turns, or the rage that a rage skill needs
    std::int32_t loopstart = 0;
    std::vector<SkillAct> act;
    FIELDS(id, name, description, type, priority, cooldown, loopstart, act)
};

} // namespace prop_data
