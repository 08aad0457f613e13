#pragma once

#include "client/src/plaza/rules/yl/ServerTime.h"

#include <string>

// The Saturday contest begins a match every few minutes. In the afternoon all teams play for points, in the evening
// the best ones knock each other out.

// Seconds until the next match.
std::int64_t getNextStartTime(const yl::ServerTime& time);
// What the leader hears where he signs up. `BattleState` as the store has it.
std::string getButtonTitle(const yl::ServerTime& time, std::int32_t BattleState);
