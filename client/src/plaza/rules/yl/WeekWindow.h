#pragma once

#include "client/src/plaza/rules/yl/ServerTime.h"

namespace yl {

struct WeekTime {
    std::int32_t day; // 1 is Monday, 7 is Sunday
    std::int32_t hour;
    std::int32_t minute = 0;
};

// Whether it is after the one moment of the week and before the other, by the clock on the player's wall. A window may
// go on past Sunday.
bool IsWithin(const ServerTime& time, WeekTime from, WeekTime to);

} // namespace yl
