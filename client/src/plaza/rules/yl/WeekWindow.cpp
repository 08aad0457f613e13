#include "client/src/plaza/rules/yl/WeekWindow.h"

#include "client/src/common/Math.h"
#include "platform/Clock.h"

namespace yl {
namespace {

constexpr std::int64_t hour = 3600, day = 24 * hour, week = 7 * day;

constexpr std::int64_t sinceMonday(WeekTime moment)
{
    return (moment.day - 1) * day + moment.hour * hour + moment.minute * 60;
}

} // namespace

bool IsWithin(const ServerTime& time, WeekTime from, WeekTime to)
{
    constexpr std::int64_t firstMonday = 4 * day; // 1970 began on a Thursday
    const std::int64_t wall = time.now + time.device.zoneOffset(time.now);
    const std::int64_t since = math::mod(wall - firstMonday - sinceMonday(from), week);
    return since > 0 && since < math::mod(sinceMonday(to) - sinceMonday(from), week);
}

} // namespace yl
