#pragma once

#include "client/src/plaza/datas/BagDataHandle.h"
#include "client/src/plaza/views/Bag/GoodsItemsLayer.h"

// What the player owns of one kind. A slide up leads to all that he can do with an item, a double tap tells of it.
GoodsMode OwnItems(BagDataHandle::List BagDataHandle::*items, std::string whenEmpty);

// Of these he has less than nothing.
GoodsMode Debts();
