#pragma once

#include "client/src/prop_data/SharedRows.h"
#include "client/src/prop_data/prop_skill.h"

#include <algorithm>
#include <array>
#include <optional>
#include <string>
#include <vector>

namespace practice::fight {

struct Learned {
    const prop_data::SkillRow* skill = nullptr;
    std::int32_t level = 0;
};

// What somebody brings into a fight.
struct Fighter {
    std::int32_t hero_id = 0;
    std::string name;
    std::int32_t jingjie = 0;
    double power = 0;
    AttributeSet attributes;
    double speedOnFoot = 0;
    Learned attack;
    std::vector<Learned> skills; // the best first
    std::optional<Learned> passive;
    std::int32_t fabao_cur = 0;
    std::optional<Learned> weapon;
    double rage = 0;
    bool isSacred = false; // nothing holds him back, and his life is refilled whenever it has gone
};

// By position: front left, middle and right, then the back row.
using LineUp = std::array<std::optional<Fighter>, 6>;

inline bool isSet(const LineUp& lineUp)
{
    return std::ranges::any_of(lineUp, &std::optional<Fighter>::has_value);
}

} // namespace practice::fight
