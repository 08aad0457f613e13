#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <optional>

struct c2s_get_my_dongtian {
    FIELDS()
};

struct s2c_single_dongtian_state {
    std::int32_t dt_id = 0; // 0 or less: in no cave
    std::int32_t enter_time = 0;
    std::optional<std::int32_t> allow_fight_time;
    FIELDS(dt_id, enter_time, allow_fight_time)
};
