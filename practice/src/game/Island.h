#pragma once

#include "practice/src/game/Player.h"

namespace practice {

class Requests;
struct Person;

// Null if there is no such team. People lead some as well, which bear their leaders' ids.
IslandTeam* findIslandTeam(World& world, std::int32_t id);
IslandTeam* islandTeamOf(World& world, std::int32_t role_id);
IslandTeam* ledBy(Player& player); // refused unless he leads one

std::vector<Player> playersOf(World& world, const IslandTeam& team); // who are here
void fill(World& world, IslandTeam& team);                           // whoever is missing comes along
std::vector<std::int32_t> leadersNear(std::int32_t level);           // people, the nearest ones first

double islandScore(const Player& player); // of his team, while the island is open
void inviteToIsland(Player& player, const Person& leader);
void answerIslandTeams(Requests& requests);

} // namespace practice
