#pragma once

#include "base/src/records/Fields.h"
#include "client/src/network/PersonCodes.h"

#include <cstdint>

struct c2s_rune_equip {
    std::int32_t hero_id = nobody; // takes it off
    std::int32_t rune_id = 0;
    std::int32_t pos = 0;
    FIELDS(hero_id, rune_id, pos)
};

struct c2s_rune_transform {
    std::int32_t rune_id = 0;
    FIELDS(rune_id)
};

struct c2s_rune_sanctified {
    std::int32_t rune_id = 0;
    FIELDS(rune_id)
};

struct c2s_rune_strengthen_holy {
    std::int32_t type = 0;
    std::int32_t rune_id = 0;
    FIELDS(type, rune_id)
};

struct s2c_rune_strengthen_holy_result {
    std::int32_t level = 0;
    FIELDS(level)
};

// The type is that of the stone, and `Protected` more with items that keep the rune from falling. One of the three
// attributes, or one of the three ways in which they grow, can be kept out.
struct c2s_rune_strengthen {
    enum Ban : std::int32_t { Nothing, Attribute, Way };
    static constexpr std::int32_t Protected = 2;

    std::int32_t banId = 0;
    std::int32_t banType = Nothing;
    std::int32_t type = 0;
    std::int32_t rune_id = 0;
    FIELDS(banId, banType, type, rune_id)
};

// Above 0 the type is the line that was added to; below 0 the levels that essences have saved.
struct s2c_rune_strengthen_result {
    static constexpr std::int32_t essencesForLevel = 5;

    std::int32_t type = 0;
    std::int32_t level = 0;
    FIELDS(type, level)
};

struct c2s_rune_lock {
    std::int32_t rune_id = 0;
    std::uint8_t locked = 0;
    FIELDS(rune_id, locked)
};

struct c2s_rune_extract {
    std::int32_t rune_id = 0;
    FIELDS(rune_id)
};

struct c2s_rune_clean {
    std::int32_t rune_id = 0;
    std::int32_t type = 0;
    FIELDS(rune_id, type)
};

struct c2s_rune_combine {
    std::int32_t rune_id = 0;
    std::int32_t rune_id_2 = 0; // the one that is used up
    FIELDS(rune_id, rune_id_2)
};
