#pragma once

#include <chrono>
#include <cstdint>

namespace platform {

using Microseconds = std::chrono::microseconds;

// All time that the client knows of. Tests move it by hand.
class Clock {
public:
    virtual ~Clock() = default;
    // Runs evenly from the start of the program and never jumps.
    virtual Microseconds steady() const = 0;
    // Seconds since 1970-01-01 00:00 UTC, as the machine's owner has set them.
    virtual std::int64_t wall() const = 0;
    // What the local time is ahead of UTC at that wall time, in seconds.
    virtual std::int32_t zoneOffset(std::int64_t wall) const = 0;
};

} // namespace platform
