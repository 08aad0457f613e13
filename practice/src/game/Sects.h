#pragma once

#include "practice/src/game/Player.h"
#include "practice/src/game/Rankings.h"

namespace practice {

// Somebody in his sect. Both are null if he has none.
struct Membership {
    Sect* sect = nullptr;
    SectMember* member = nullptr;
};
std::vector<Sect>& allSects(World& world);
Membership membershipOf(World& world, std::int32_t role_id);
Membership mySect(Player& player); // refuses who has none

std::string nameOf(World& world, std::int32_t role_id); // of a player or one of the people

// The sects by the damage that their members have done to a sacred beast on a day.
std::vector<Standing> saintStandings(World& world, std::int32_t beast, std::int64_t day);

void gatherSects(World& world); // those that are there from the beginning

} // namespace practice
