#pragma once

#include "client/src/prop_data/SharedRows.h"

#include <string>

namespace prop_data {

// A hall of a sect. `name` also names its level in the sect's record; each stone of `item_id` is one construction.
struct HallRow {
    std::string name;
    std::int32_t item_id = 0;
    std::map<std::int32_t, std::int32_t> num; // constructions that each level needs; -1 at the top
    FIELDS(name, item_id, num)
};

struct DonationRow {
    std::vector<RewardEntry> cost;
    std::vector<RewardEntry> get;
    FIELDS(cost, get)
};

struct ClubTable {
    std::map<std::int32_t, HallRow> building; // 1 is the main hall
    std::map<std::int32_t, DonationRow> donation;
    FIELDS(building, donation)
};

} // namespace prop_data
