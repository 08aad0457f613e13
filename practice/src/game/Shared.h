#pragma once

#include "client/src/network/messages/Chat.h"
#include "client/src/network/messages/Market.h"
#include "client/src/network/messages/Possessions.h"
#include "practice/src/game/ContestTeam.h"
#include "practice/src/game/Sect.h"

#include <map>
#include <vector>

namespace practice {

// What is traded among players and the people beside them. Whoever has bid or staked has paid for it, and gets it back
// if another one wins.
struct Market {
    struct Lot {
        s2c_auction_info info;
        std::int64_t end = 0;
        std::int32_t bidder = 0; // 0: nobody yet
        std::int32_t rivals = 0; // who will still outbid a player
        FIELDS(info, end, bidder, rivals)
    };
    struct Draw {
        std::int32_t item_id = 0;
        std::int32_t num = 0;
        std::vector<std::int32_t> stakes; // by role
        FIELDS(item_id, num, stakes)
    };
    struct Offer {
        std::int32_t seller = 0;
        s2c_role_rune rune;         // as the seller has it
        s2c_auction_trade_info row; // as others see it, under a number of its own
        FIELDS(seller, rune, row)
    };

    std::int32_t lastId = 0;
    std::vector<Lot> lots;
    std::vector<Draw> draws;
    std::int64_t drawsEnd = 0;
    std::vector<Offer> offers;
    std::vector<s2c_auction_log> lotResults;
    std::vector<s2c_auction_fate_log> drawResults;
    std::map<std::int32_t, std::vector<s2c_auction_role_log>> trades; // by role
    FIELDS(lastId, lots, draws, drawsEnd, offers, lotResults, drawResults, trades)
};

// The island, while teams are on it.
struct Island {
    using Place = std::pair<std::int32_t, std::int32_t>;
    struct Visit {
        Place place;
        std::int32_t kept = 0; // points that nobody can take
        std::int32_t loot = 0; // and those that another team can win
        std::int32_t score() const { return kept + loot; }
    };

    std::int64_t opened = 0;              // 0: nobody has gathered
    std::map<std::int32_t, Visit> visits; // by team
    std::map<Place, std::int32_t> chests; // what is in each
};

// All that the game server keeps of what isn't one role's own.
struct Shared {
    std::vector<s2c_im_message_body> chat;                              // what was said to all
    std::map<std::int32_t, std::map<std::int32_t, std::int32_t>> votes; // against heroes of the arena, by week and hero
    std::vector<Sect> sects;
    std::int32_t lastSect = 0;
    Market market;
    std::map<std::int32_t, std::int32_t> barred; // from the chat, by role, until then
    std::vector<ContestTeam> contestTeams;
    std::map<std::int32_t, Team> islandTeams; // by id
    FIELDS(chat, votes, sects, lastSect, market, barred, contestTeams, islandTeams)

    Island island; // isn't kept when the server stops
};

} // namespace practice
