#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>

// The ZhenMing arena.

struct c2s_arena_r_my_info {
    FIELDS()
};

struct s2c_arena_r_my_info {
    std::int32_t times = 0;
    std::int32_t score = 0;
    std::int32_t score_d = 0;
    FIELDS(times, score, score_d)
};

struct c2s_arena_r_sign_up {
    FIELDS()
};

struct c2s_arena_r_sign_up_cancel {
    FIELDS()
};
