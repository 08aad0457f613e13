#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <string>

// The expedition to the northern sea. `army` and `army_lock` are JSON maps of hero ids to powers.

struct c2s_expedition_my_info {
    FIELDS()
};

struct s2c_expedition_my_info {
    std::int32_t difficulty = 0; // below 0: not chosen yet
    std::int32_t process = 0;
    double dmg = 0;
    std::int32_t reset_times = 0;
    std::string nickname;
    std::string army;
    std::string army_lock;
    FIELDS(difficulty, process, dmg, reset_times, nickname, army, army_lock)
};

struct c2s_expedition_set_difficulty {
    std::int32_t difficulty = 0;
    FIELDS(difficulty)
};

struct c2s_expedition_challenge {
    static constexpr std::int32_t Super = -1; // all heroes, as often as they can be reset
    static constexpr std::int32_t All = -2;

    std::int32_t hero_id = 0; // or one of the above
    FIELDS(hero_id)
};

struct s2c_expedition_challenge_result {
    std::int32_t process = 0;
    std::string nickname;
    double dmg = 0;
    std::string reward; // JSON
    std::string army;
    FIELDS(process, nickname, dmg, reward, army)
};

struct c2s_expedition_reset {
    FIELDS()
};

struct s2c_expedition_reset_result {
    std::int32_t reset_times = 0;
    std::string nickname;
    std::string army;
    std::string army_lock;
    FIELDS(reset_times, nickname, army, army_lock)
};
