#include "platform/desktop/SystemClock.h"

#include <ctime>

namespace platform {

Microseconds SystemClock::steady() const
{
    return std::chrono::duration_cast<Microseconds>(std::chrono::steady_clock::now() - start);
}

std::int64_t SystemClock::wall() const
{
    return std::time(nullptr);
}

std::int32_t SystemClock::zoneOffset(std::int64_t wall) const
{
    const std::time_t time = wall;
    std::tm local{};
    return localtime_r(&time, &local) == nullptr ? 0 : std::int32_t(local.tm_gmtoff);
}

} // namespace platform
