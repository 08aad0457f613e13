#pragma once

#include "platform/Clock.h"

namespace scripted {

// A clock that stands still until it is moved.
class Clock final : public platform::Clock {
public:
    platform::Microseconds steady() const override { return now; }
    std::int64_t wall() const override
    {
        return wallWhenSet + std::chrono::duration_cast<std::chrono::seconds>(now - setAt).count();
    }
    std::int32_t zoneOffset(std::int64_t) const override { return zone; }

    void move(platform::Microseconds time) { now += time; }
    // The machine's owner sets the wall clock: a jump that no timer notices.
    void set(std::int64_t wall, std::int32_t zoneOffset)
    {
        wallWhenSet = wall;
        setAt = now;
        zone = zoneOffset;
    }

private:
    platform::Microseconds now{0};
    platform::Microseconds setAt{0};
    std::int64_t wallWhenSet = 1'686'803'400; // 2023-06-15 12:30:00 in that zone
    std::int32_t zone = 8 * 3600;
};

} // namespace scripted
