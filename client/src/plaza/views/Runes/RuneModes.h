#pragma once

#include "client/src/plaza/views/Bag/GoodsItemsLayer.h"

// Lists the runes that lie in the bag, if there are any. A slide up leads to all that the player can do with one.
void OpenOwnRunes(ViewBase& screen);

// Those of them that fit into a slot.
using RuneAction = std::function<void(GoodsItemsLayer& list, std::int32_t rune_id)>;
GoodsMode RunesToInlay(std::int32_t type, RuneAction inlay);

// Those that the player may sell on the market, and those that he sells there, to take them back.
GoodsMode RunesToSell();
GoodsMode RunesOnSale();
