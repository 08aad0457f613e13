#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <string>

namespace prop_data {

// A cave in which players gather fragments of magic treasures, and how many find room in it.
struct DongtianRow {
    std::string name;
    std::int32_t limit = 0;
    std::int32_t rewardSpeed = 0; // fragments a minute
    std::string describe;
    FIELDS(name, limit, rewardSpeed, describe)
};

} // namespace prop_data
