#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace prop_data {

// One step of what is heard in place of a sound clip.
struct StoryStep {
    std::int32_t type = 0; // 0 plays music, 1 an effect, 2 speaks
    std::string value;     // a file below sound/story/, or the text
    std::int32_t time = 0; // milliseconds after which an effect lets the next step begin; 0 waits for its end
    FIELDS(type, value, time)
};

using StoryTable = std::map<std::string, std::vector<StoryStep>>; // by the path of the clip

} // namespace prop_data
