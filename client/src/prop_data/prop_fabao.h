#pragma once

#include "client/src/prop_data/SharedRows.h"

#include <string>

namespace prop_data {

// A magic weapon, with its bonus in hundredths of the hero's own attributes. Its skill has the weapon's own id.
struct FabaoRow : GrowingAttributes {
    std::int32_t id = 0;
    std::string name;
    std::int32_t skill = 0;
    std::string wav_dir;
    FIELDS(id, name, skill, wav_dir, hp, hp_g, atkP, atkP_g, atkM, atkM_g, defP, defP_g, defM, defM_g, speed, speed_g)
};

} // namespace prop_data
