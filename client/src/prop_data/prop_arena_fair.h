#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <string>
#include <vector>

namespace prop_data {

// A period of the Destiny arena. The notice of its prizes, for weeks only, has its lines separated by ";".
struct FairRow {
    std::int32_t ID = 0;
    std::string title;
    std::string content;
    FIELDS(ID, title, content)
};

struct ArenaFairTable {
    std::vector<FairRow> week;
    std::vector<FairRow> month;
    std::vector<FairRow> quarter;
    std::vector<FairRow> year;
    FIELDS(week, month, quarter, year)
};

} // namespace prop_data
