#pragma once

#include "client/src/prop_data/SharedRows.h"

#include <string>

namespace prop_data {

// A hero that a player can own, or from 100001 up an enemy fighter.
struct HeroRow : AttributeSet {
    struct Skills {
        std::int32_t s1 = 0;
        std::int32_t s2 = 0;
        std::int32_t sP = 0;
        FIELDS(s1, s2, sP)
    };

    std::int32_t id = 0;
    std::string name;
    std::int32_t gender = 1;
    std::int32_t type = 0; // 0 strikes, 1 casts
    std::string h_name;
    std::vector<std::int32_t> fabao;
    Skills skill;
    std::map<std::int32_t, std::int32_t> equip; // by slot, 0 to 5
    FIELDS(id, name, gender, type, h_name, hp, atkP, atkM, defP, defM, speed, fabao, skill, equip)
};

} // namespace prop_data
