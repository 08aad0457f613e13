#pragma once

#include "client/src/network/messages/Contest.h"
#include "practice/src/game/Team.h"

#include <array>
#include <map>
#include <optional>

namespace practice {

// A hero on the board of a match. Whoever has placed him owns him.
struct ContestHero {
    ContestHeroPointRow row; // empty where nobody stands
    std::int32_t fabao_cur = 0;
    std::string owner_name;
};

// A match of a team, from its sign-up. The other team is of people alone.
struct ContestMatch {
    using Side = std::array<ContestHero, 6>;

    std::int32_t part = 0; // a state of the team, as its members' clients know them
    std::int64_t due = 0;  // when it goes on, whatever anybody does
    std::vector<std::int32_t> opponents{};
    bool isFirst = false;  // to place a hero
    std::int32_t turn = 0; // so many heroes have been placed
    Side own{}, other{};
    std::map<std::int32_t, std::int32_t> stages{}; // of the points, for each player who still spreads them
    bool isFighting = false;
};

// A team of the Saturday contest.
struct ContestTeam : Team {
    std::int32_t score = 0;
    std::int64_t day = 0;                         // of what follows
    std::map<std::int32_t, std::int32_t> battles; // by member
    std::int32_t left = 0;                        // so far it has come in the last knockout: to the last eight, say
    bool isOut = false;                           // of it
    FIELDS(id, leader, members, applicants, invited, score, day, battles, left, isOut)

    std::optional<ContestMatch> match; // isn't kept when the server stops
};

} // namespace practice
