#include "client/src/plaza/views/Bag/GoodsItemsLayer.h"

#include "base/src/app/views/ShowDialog.h"

void GoodsItemsLayer::onEnter()
{
    PlazaViewBase::onEnter();
    showToast(game, mode.prompt);
    ShowMenu({.Num_W = 3,
              .Num_H = 7,
              .Is_Speek = mode.prompt.empty() ? Speak::Now : Speak::Append,
              .IsSetKey = item_id,
              .whenEmpty = mode.whenEmpty},
             [this] { return mode.entries(*this); });
}

void GoodsItemsLayer::onActive()
{
    RenewMenu(); // what he has used up above is no longer here
}
