#pragma once

#include "client/src/prop_data/SharedRows.h"

#include <string>

namespace prop_data {

// What a recharge brings on top for some days.
struct ShopExtraRow {
    std::int32_t goods_id = 0;
    std::string start_time;
    std::int32_t duration = 0;
    std::int32_t times = 0; // -1: every purchase
    std::vector<RewardEntry> extra_item;
    FIELDS(goods_id, start_time, duration, times, extra_item)
};

} // namespace prop_data
