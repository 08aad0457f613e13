#include "practice/src/game/Trade.h"

#include "client/src/plaza/rules/ENUM.h"
#include "practice/src/game/Requests.h"

#include <algorithm>

namespace practice {

void note(Player& player, Trade trade, std::int32_t rune_type, std::int64_t yuanbao)
{
    constexpr std::size_t most = 50;
    std::vector<s2c_auction_role_log>& trades = player.world.shared.market.trades[player.role.role_id];
    if (trades.size() == most)
        trades.erase(trades.begin());
    trades.push_back({static_cast<std::int32_t>(trade), rune_type, static_cast<std::int32_t>(yuanbao), player.now()});
}

void subscribe(Player& player, std::int32_t feed)
{
    for (Presence* each : player.world.present)
        if (each->role_id == player.role.role_id)
            each->feeds.insert(feed);
}

void payOut(World& world, std::int32_t role_id, std::int64_t yuanbao)
{
    if (std::optional<Player> player = world.player(role_id)) {
        player->gain(ENUM::OPEARTTYPE::YUANBAO, yuanbao);
        player->tellChanges();
    }
}

} // namespace practice
