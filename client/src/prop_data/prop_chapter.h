#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <string>

namespace prop_data {

// A chapter of the story campaign, of the fortune contest or of an event, with what each of its fights costs.
struct ChapterRow {
    std::string chapter_name;
    std::string description;
    std::int32_t story_id_start = 0; // number of the preface's sound
    std::int32_t times_limit = 0;    // fights of a stage and day
    std::int32_t vitality = 0;
    std::string start_time; // event chapters only, as is the duration in days
    std::int32_t duration = 0;
    FIELDS(chapter_name, description, story_id_start, times_limit, vitality, start_time, duration)
};

} // namespace prop_data
