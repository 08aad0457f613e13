#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <string>

struct c2s_homeland_my_info {
    FIELDS()
};

// The lands and the workshop are JSON texts.
struct s2c_homeland_my_info {
    std::int32_t level = 0;
    std::int32_t fame = 0;
    std::int32_t fatigue = 0;
    std::string farm;
    std::string pasture;
    std::string vein;
    std::string process_info;
    FIELDS(level, fame, fatigue, farm, pasture, vein, process_info)
};
