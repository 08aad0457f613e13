#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <vector>

namespace prop_data {

struct TesterRow {
    std::int64_t phone = 0;
    FIELDS(phone)
};

// The testers, who are offered the servers of the desktop on their phones too. Read once by the login screen.
struct WhiteListTable {
    std::vector<TesterRow> white_list;
    FIELDS(white_list)
};

} // namespace prop_data
