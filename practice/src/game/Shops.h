#pragma once

#include "client/src/plaza/store/ShopDataHandle.h"
#include "practice/src/game/Player.h"

namespace practice {

// Some goods as they are on sale for this player now; nothing if they are not.
std::optional<ShopItemRecord> findGoods(const Player& player, std::int32_t goods_id);
void countPurchase(Player& player, const ShopItemRecord& goods, std::int32_t num);

} // namespace practice
