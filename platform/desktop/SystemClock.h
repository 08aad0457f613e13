#pragma once

#include "platform/Clock.h"

namespace platform {

class SystemClock final : public Clock {
public:
    Microseconds steady() const override;
    std::int64_t wall() const override;
    std::int32_t zoneOffset(std::int64_t wall) const override;

private:
    const std::chrono::steady_clock::time_point start = std::chrono::steady_clock::now();
};

} // namespace platform
