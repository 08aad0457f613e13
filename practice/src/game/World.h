#pragma once

#include "client/src/network/messages/Friends.h"
#include "platform/Clock.h"
#include "practice/src/Accounts.h"
#include "practice/src/SmsCodes.h"
#include "practice/src/game/Battle.h"
#include "practice/src/game/Line.h"
#include "practice/src/game/Tables.h"
#include "practice/src/game/War.h"

#include <boost/json.hpp>

#include <set>

namespace practice {

// What a client knows of its player: a row for the role, and one for each hero and item, by the name and value of its
// id.
using KnownRows = std::map<std::pair<std::string, std::int32_t>, boost::json::object>;

// A client that is connected.
struct Presence {
    Line line;
    std::int32_t role_id = 0;       // 0 until he has logged in
    std::set<std::int32_t> feeds{}; // of the market, whose changes he hears
    KnownRows known{};
};

// Somebody whom a player has asked to spar.
struct Invited {
    std::int32_t role_id = 0;
    std::int32_t since = 0;
};

// Where all players live, and the people beside them. It goes on while nobody asks for anything.
struct World {
    Accounts& accounts;
    Shared& shared;
    const Tables tables;
    const platform::Clock& clock; // in UTC+8
    SmsCodes codes;
    std::map<std::int32_t, RunningBattle> battles{}; // by role
    std::map<std::int32_t, Invited> invited{};       // by the player's role; they have yet to answer
    std::vector<Presence*> present{};
    War war{};
    std::int64_t step = clock.wall(); // people act step by step: the time of this one, and of the one before
    std::int64_t lastStep = step;
    bool isClosed = false; // to everybody but the master

    std::int32_t now() const { return static_cast<std::int32_t>(clock.wall()); }

    // Any player, whoever's request is being answered. If he isn't here, what is sent to him is lost, and what his
    // record keeps waits for him.
    std::optional<Player> player(std::int32_t role_id);
    std::vector<Player> players(); // those who are here

    // A player or one of the people, as every list has him.
    std::optional<FriendEntry> find(std::int32_t role_id);

    // In a step: each has his turn once in so many seconds, not all at once, wherever the clock began or has leapt to.
    bool isTurnOf(std::int32_t role_id, std::int32_t seconds) const;
};

} // namespace practice
