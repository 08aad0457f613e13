#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace prop_data {

// A group of heroes whose common progress strengthens all heroes.
struct HeroCombination {
    std::string name;
    std::vector<std::int32_t> heros;
    FIELDS(name, heros)
};

struct HaloStep {
    std::int32_t reach = 0;
    double add = 0;
    FIELDS(reach, add)
};

// The steps of the nine measures that a combination is judged by.
struct HaloSteps {
    std::vector<HaloStep> level;
    std::vector<HaloStep> grade;
    std::vector<HaloStep> equip;
    std::vector<HaloStep> star;
    std::vector<HaloStep> skill;
    std::vector<HaloStep> jingjie;
    std::vector<HaloStep> fabao_lv;
    std::vector<HaloStep> fabao_grade;
    std::vector<HaloStep> horse;
    FIELDS(level, grade, equip, star, skill, jingjie, fabao_lv, fabao_grade, horse)
};

struct AchieveTable {
    std::map<std::int32_t, HeroCombination> combination;
    HaloSteps addition;
    FIELDS(combination, addition)
};

} // namespace prop_data
