#pragma once

#include "client/src/prop_data/SharedRows.h"

#include <string>

namespace prop_data {

// A goal of the day, the month or of all time, such as the activity points of today, with its steps in rising order.
struct DailyRow {
    std::string name;
    std::string description;
    std::vector<RewardTierRow> content;
    FIELDS(name, description, content)
};

} // namespace prop_data
