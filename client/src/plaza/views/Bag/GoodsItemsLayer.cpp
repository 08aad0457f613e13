#include "client/src/plaza/views/Bag/GoodsItemsLayer.h"

void GoodsItemsLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_W = 3, .Num_H = 7, .IsSetKey = item_id, .prompt = mode.prompt, .whenEmpty = mode.whenEmpty},
             [this] { return mode.entries(*this); });
}

void GoodsItemsLayer::onActive()
{
    RenewMenu(); // what he has used up above is no longer here
}
