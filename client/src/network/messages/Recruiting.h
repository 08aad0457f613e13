#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>

struct c2s_xunxian_info {
    FIELDS()
};

struct s2c_xunxian_info {
    std::int32_t allow_visit_time = 0;
    std::int32_t visit_times = 0;
    std::int32_t buy_times = 0;
    std::int32_t allow_gacha_time = 0;
    FIELDS(allow_visit_time, visit_times, buy_times, allow_gacha_time)
};
