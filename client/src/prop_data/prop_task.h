#pragma once

#include "client/src/prop_data/SharedRows.h"

#include <string>

namespace prop_data {

// A long task. `description` is a template for what the next step needs.
struct TaskRow {
    std::string name;
    std::string description;
    std::vector<RewardTierRow> content;
    FIELDS(name, description, content)
};

} // namespace prop_data
