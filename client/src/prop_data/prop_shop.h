#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <string>

namespace prop_data {

// Something on sale in one of the shops. `currency` is a currency, or above 100 an item of the bag.
struct ShopRow {
    static constexpr std::int32_t yuan = 9;         // real money
    enum : std::int32_t { Day, Ever, Week, Month }; // the cycles in which it can be bought so often

    std::int32_t goods_id = 0;
    std::int32_t store_id = 0;
    std::int32_t shop_id = 0;
    std::int32_t item_id = 0;
    std::int32_t num = 0;
    std::int32_t price = 0;
    std::int32_t currency = 0;
    std::int32_t vip_limit = 0;
    std::int32_t times_limit = 0; // 0: as often as wished
    std::int32_t cycle = 0;
    std::string start_time; // YYYY-MM-DD, or empty for always
    std::int32_t duration = 0;
    FIELDS(goods_id, store_id, shop_id, item_id, num, price, currency, vip_limit, times_limit, cycle, start_time,
           duration)
};

} // namespace prop_data
