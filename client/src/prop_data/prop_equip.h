#pragma once

#include "client/src/prop_data/SharedRows.h"

#include <string>

namespace prop_data {

// A piece of equipment at one of its ten grades, with its bonus in percentage points.
struct EquipGrade : GrowingAttributes {
    std::string name;
    FIELDS(name, hp, hp_g, atkP, atkP_g, atkM, atkM_g, defP, defP_g, defM, defM_g, speed, speed_g)
};

struct EquipRow {
    std::int32_t id = 0;
    std::int32_t type = 0; // slot
    std::string wav_dir;
    std::map<std::int32_t, EquipGrade> rows; // by grade, 0 to 9
    static constexpr bool numberedRows = true;
    FIELDS(id, type, wav_dir)
};

} // namespace prop_data
