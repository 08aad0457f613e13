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

struct c2s_exquisite_upgarde {
    FIELDS()
};

struct c2s_exquisite_practice {
    std::int32_t pos = 0;
    std::int32_t hero_id = 0;
    std::int32_t time = 0;
    FIELDS(pos, hero_id, time)
};

struct c2s_exquisite_quit {
    std::uint8_t force = 0;
    std::int32_t pos = 0;
    FIELDS(force, pos)
};

struct s2c_exquisite_quit {
    std::int32_t yuanqi = 0;
    FIELDS(yuanqi)
};

struct c2s_exquisite_expend {
    std::int32_t opType = 0;
    std::int32_t type = 0;
    FIELDS(opType, type)
};
