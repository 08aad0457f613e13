#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <vector>

namespace practice::fight {

// What makes a fight of the same sides go the same way again: its chances, and what the player ordered before which
// step.
struct Course {
    struct Order {
        static constexpr std::int32_t automatic = 0;
        static constexpr std::int32_t byHand = -1;

        std::int32_t step = 0;
        std::int32_t weapon = 0; // the id of who is to release his, or one of the above
        FIELDS(step, weapon)
    };

    std::uint32_t seed = 0;
    std::vector<Order> orders;
    FIELDS(seed, orders)
};

} // namespace practice::fight
