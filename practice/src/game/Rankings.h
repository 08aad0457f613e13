#pragma once

#include "practice/src/game/Player.h"

namespace practice {

struct Standing {
    std::int32_t role_id = 0;
    std::string nickname;
    double value = 0;
};

// Everybody who has a place in a ranking (ENUM.RANKTYPE), the best first: the player and his rivals.
std::vector<Standing> standings(const Player& player, std::int32_t type);
std::vector<Standing> warStandings(const World& world, std::int32_t type); // of the last sect war

} // namespace practice
