#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <string>
#include <vector>

namespace prop_data {

// Anything that a player can hold. `value` pairs one parameter with each code in `effect`.
struct ItemRow {
    std::int32_t id = 0;
    std::string name;
    std::string description;
    std::int32_t level = 0;
    std::int32_t price = 0; // spirit stones for selling one
    std::string quantifier;
    std::int32_t type = 0;
    std::string wav_dir;
    std::vector<std::int32_t> effect;
    std::vector<std::int32_t> value;
    FIELDS(id, name, description, level, price, quantifier, type, wav_dir, effect, value)
};

} // namespace prop_data
