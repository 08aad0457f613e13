#pragma once

#include "practice/src/game/Player.h"

namespace practice {

// What was traded, as a player finds it in his record.
enum class Trade { Won = 1, Drawn, Bought, Listed, Withdrawn, Returned, Sold };
void note(Player& player, Trade trade, std::int32_t rune_type, std::int64_t yuanbao);

// A player who asks for a list of the market hears its changes from then on (c2s_auction_unsubscribe::Type).
void subscribe(Player& player, std::int32_t feed);
void tellFeed(World& world, std::int32_t feed, const auto& message)
{
    for (Presence* each : world.present)
        if (each->feeds.contains(feed))
            each->line.send(message);
}

// Ingots for somebody who may be elsewhere, or no player at all.
void payOut(World& world, std::int32_t role_id, std::int64_t yuanbao);

} // namespace practice
