#pragma once

#include <cstdint>

namespace platform {
class Clock;
}

namespace yl {

// What the game's days and hours go by: the server's time, and the device's clock for the player's time zone.
struct ServerTime {
    std::int64_t now; // seconds since 1970-01-01 00:00 UTC
    const platform::Clock& device;
};

} // namespace yl
