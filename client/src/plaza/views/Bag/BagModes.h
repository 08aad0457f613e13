#pragma once

#include "client/src/plaza/store/BagDataHandle.h"
#include "client/src/plaza/views/Bag/GoodsItemsLayer.h"

// What the player owns of one kind. A slide up leads to all that he can do with an item, a double tap tells of it.
GoodsMode OwnItems(BagDataHandle::List BagDataHandle::*items, std::string whenEmpty);

// Some of what he has for his homeland, of which he picks one.
GoodsMode ItemsToPlant(std::vector<std::int32_t> offered, std::string prompt,
                       std::function<void(GoodsItemsLayer& list, std::int32_t item_id)> choose);

// Of these he has less than nothing.
GoodsMode Debts();
