#pragma once

#include "base/src/records/Fields.h"
#include "practice/src/game/Members.h"

#include <functional>

namespace practice {

class Player;

// Players and people who go to the Saturday contest together, or to the island.
struct Team {
    static constexpr std::size_t size = 3;

    std::int32_t id = 0;
    std::int32_t leader = 0;
    Ids members;
    Ids applicants;
    Ids invited;
    FIELDS(id, leader, members, applicants, invited)
};

std::vector<Player> playersOf(World& world, const Team& team); // who are here
bool hasPlayers(World& world, const Team& team);               // here or elsewhere
void dismiss(Team& team, const Ids& leaving);                  // one of the others leads it then

void tellJoined(Player& player, bool hasJoined); // to whom a team has invited

// Who has been invited joins it, and others ask for what is free: true if somebody does.
bool comeToTeam(World& world, Team& team, const std::function<void(std::int32_t role_id)>& join,
                const std::function<bool(std::int32_t role_id)>& isFree);

} // namespace practice
