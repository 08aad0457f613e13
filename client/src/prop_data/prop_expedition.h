#pragma once

#include "client/src/prop_data/SharedRows.h"

namespace prop_data {

// A rebel of the northern expedition, at its lowest difficulty. The first row is the first step.
struct ExpeditionRow {
    std::int64_t power = 0;
    std::vector<DropEntry> reward;
    FIELDS(power, reward)
};

} // namespace prop_data
