#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <string>

namespace prop_data {

// One topic of the help. `bind` is the topic that it stands under, 0 for the top level.
struct HelpCatalogRow {
    std::int32_t bind = 0;
    std::int32_t level = 0;
    std::string name;
    FIELDS(bind, level, name)
};

} // namespace prop_data
