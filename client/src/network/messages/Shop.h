#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>

struct c2s_shop_state {
    FIELDS()
};

struct s2c_shop_state {
    std::int32_t goods_id = 0;
    std::int32_t times = 0;
    FIELDS(goods_id, times)
};
