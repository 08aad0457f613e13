#pragma once

#include "practice/src/game/Player.h"

namespace practice {

class Requests;
struct Person;

// Null if there is no such team. People lead some as well, which bear their leaders' ids.
Team* findIslandTeam(World& world, std::int32_t id);
Team* islandTeamOf(World& world, std::int32_t role_id);
Team* ledBy(Player& player); // refused unless he leads one

void fill(World& world, Team& team);                       // whoever is missing comes along
std::vector<std::int32_t> leadersNear(std::int32_t level); // people, the nearest ones first

double islandScore(const Player& player); // of his team, while the island is open
void inviteToIsland(Player& player, const Person& leader);
void answerIslandTeams(Requests& requests);

} // namespace practice
