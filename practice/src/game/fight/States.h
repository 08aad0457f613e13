#pragma once

#include <cstdint>
#include <string_view>

namespace practice::fight {

// What a fighter may be under, by the number of its bit in `status`, and from 32 on in `status2`.
enum State : std::int32_t {
    Dead = 0,
    Charmed = 1,
    Confused = 3,
    Reflects = 7,
    Bleeding = 9,
    TiedUp = 11, // reaches only who did it to him
    Guards = 12,
    Poisoned = 19,
    Dismounted = 21,
    Burning = 22,
    Blind = 23,
    Unhealable = 25,
    Unerring = 26,
    Hidden = 29,
    ImmuneToBlows = 34,
    ImmuneToSpells = 35,
    RisesAgain = 42,
};

struct StateRule {
    std::int32_t state;
    std::string_view name;
    bool isGood = false; // removed by enemies, not by friends
    bool stopsAttack = false;
    bool stopsSkills = false;
    bool stopsWeapon = false;
};

const StateRule& ruleOf(std::int32_t state);

} // namespace practice::fight
