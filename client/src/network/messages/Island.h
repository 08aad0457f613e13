#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <optional>
#include <string>

// The battle of the teams on the island.

struct c2s_team_map_info {
    FIELDS()
};

struct s2c_team_map_info {
    std::int32_t opentime = 0;
    std::int32_t count = 0;
    bool signup = false;
    std::optional<std::int32_t> start;
    FIELDS(opentime, count, signup, start)
};

// One field of the record above: a count, or 0 and 1 for a flag.
struct s2c_team_map_info_change {
    std::string key;
    std::int32_t value = 0;
    FIELDS(key, value)
};

struct c2s_team_map_sign_up {
    FIELDS()
};

struct c2s_team_map_enter {
    FIELDS()
};

struct s2c_team_map_view {
    std::int32_t x = 0;
    std::int32_t y = 0;
    std::int32_t value = 0; // 0: the team itself; above 0: a chest
    FIELDS(x, y, value)
};

struct c2s_team_map_move {
    std::int32_t direction = 0; // 1 right, 2 left, 3 up, 4 down
    FIELDS(direction)
};

struct c2s_team_map_pick_up {
    FIELDS()
};

struct s2c_team_map_socre {
    std::int32_t socre1 = 0;
    std::int32_t socre2 = 0;
    std::int32_t socre = 0;
    FIELDS(socre1, socre2, socre)
};

struct s2c_team_map_point_change {
    FIELDS()
};

struct s2c_team_map_close {
    FIELDS()
};

struct c2s_team_map_list {
    FIELDS()
};

struct s2c_team_map_list {
    std::int32_t team_id = 0;
    std::string nickname;
    std::int32_t level = 0;
    double power = 0;
    std::int32_t gender = 0; // the points that can be taken from it
    FIELDS(team_id, nickname, level, power, gender)
};

struct c2s_team_map_battle {
    std::int32_t team_id = 0;
    FIELDS(team_id)
};
