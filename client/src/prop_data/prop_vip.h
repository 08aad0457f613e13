#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>

namespace prop_data {

// What a VIP level is worth, and the total charge in yuan that reaches it.
struct VipRow {
    std::int32_t chargeSum = 0;
    std::int32_t canSkip = 0;
    std::int32_t canClear = 0;
    std::int32_t freeFindExtraTimes = 0;
    std::int32_t zlStageExtraTimes = 0;
    std::int32_t qyStageExtraTimes = 0;
    std::int32_t jjNoWaitTimes = 0;
    std::int32_t jjBugTimes = 0;
    std::int32_t extraSsSwitchTimes = 0;
    std::int32_t arenaRerollTimes = 0;
    FIELDS(chargeSum, canSkip, canClear, freeFindExtraTimes, zlStageExtraTimes, qyStageExtraTimes, jjNoWaitTimes,
           jjBugTimes, extraSsSwitchTimes, arenaRerollTimes)
};

} // namespace prop_data
