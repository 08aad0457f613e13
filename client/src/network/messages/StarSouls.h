#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <string>

// Star souls that friends exchange. The lists are JSON maps of item ids to counts; an empty text changes nothing.

struct c2s_get_switch_starsoul_info {
    std::int32_t role_id = 0;
    FIELDS(role_id)
};

struct s2c_switch_starsoul_info {
    std::string daily;
    std::string wanna;
    std::string shelves;
    std::int32_t totalTimes = 0;
    FIELDS(daily, wanna, shelves, totalTimes)
};

struct c2s_set_switch_starsoul {
    std::int32_t type = 0; // 1 offered, 2 wanted
    std::int32_t item_id = 0;
    std::int32_t num = 0;
    FIELDS(type, item_id, num)
};

struct s2c_set_starsoul_result {
    std::int32_t result = 0;
    std::string refresh;
    FIELDS(result, refresh)
};

struct c2s_query_switch_starsoul {
    std::int32_t num = 0;
    std::int32_t role_id = 0;
    std::int32_t item_id_m = 0;
    std::int32_t item_id_t = 0;
    FIELDS(num, role_id, item_id_m, item_id_t)
};

struct s2c_switch_starsoul_result {
    std::int32_t result = 0;
    std::string refresh;
    FIELDS(result, refresh)
};
