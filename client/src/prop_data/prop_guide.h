#pragma once

#include "client/src/prop_data/SharedRows.h"

namespace prop_data {

// What the completion of a tutorial guide pays.
struct GuideRow {
    std::int32_t guide_id = 0;
    std::vector<RewardEntry> reward;
    FIELDS(guide_id, reward)
};

} // namespace prop_data
