#pragma once

#include "base/src/records/Fields.h"

#include <string>

namespace prop_data {

// What the player hears in a topic without topics below it, paragraph by paragraph, divided by ";".
struct HelpContentRow {
    std::string content;
    FIELDS(content)
};

} // namespace prop_data
