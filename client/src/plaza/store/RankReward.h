#pragma once

#include "base/src/Game.h"

#include <cstdint>
#include <string>
#include <vector>

// What some places of a ranking are paid.
struct RankRewardRow {
    std::int32_t StartRank = 0;
    std::int32_t EndRank = 0;
    std::string RewardString; // each reward with a comma after it
    std::string description;  // the same with the places, as the player hears it
};

// The rewards of a ranking that pays any, best places first, by its key in the table.
inline constexpr std::int32_t ladderRewards = 1;
std::vector<RankRewardRow> RankRewardJsonHandle(Game& game, std::int32_t kind);
