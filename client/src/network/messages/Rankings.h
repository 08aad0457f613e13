#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <string>

struct c2s_get_rank {
    std::int32_t page = 0;
    std::int32_t type = 0;
    FIELDS(page, type)
};

// The first record tells the type of the ranking and the page, the second the player's own rank and value.
struct s2c_rank_info {
    std::int32_t role_id = 0;
    std::string nickname;
    double value = 0;
    FIELDS(role_id, nickname, value)
};

struct s2c_rank_hero {
    std::int32_t role_id = 0;
    std::string nickname;
    std::int32_t hero_id = 0;
    std::int32_t grade = 0;
    std::int32_t jingjie = 0;
    std::int32_t star = 0;
    std::int32_t level = 0;
    double power = 0;
    FIELDS(role_id, nickname, hero_id, grade, jingjie, star, level, power)
};
