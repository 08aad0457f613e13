#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <string>

struct c2s_exquisite_my_info {
    FIELDS()
};

// The three texts are JSON lists with an entry for each of the five positions.
struct s2c_exquisite_my_info {
    std::int32_t space = 0;
    std::int32_t floor = 0;
    std::string heros;
    std::string start;
    std::string time;
    FIELDS(space, floor, heros, start, time)
};
