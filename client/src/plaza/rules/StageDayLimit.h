#pragma once

#include "client/src/plaza/rules/yl/ServerTime.h"
#include "client/src/prop_data/szCurList.h"

// Days on which the stages of the campaigns may be fought more often, whatever the week brings. Each begins at a date
// ("YYYY-MM-DD") that the deployment sets, or never.
struct StageLimitWindow {
    std::string doubled; // one day with twice as many fights
    std::string extra;   // seven days with more fights in the story and the fortune contest
};

// How often a player may fight each stage of a chapter today.
std::int32_t StageDayLimit(const szCurList& tables, std::int32_t chapter_id, std::int32_t vip,
                           const yl::ServerTime& time, const StageLimitWindow& window = {});
