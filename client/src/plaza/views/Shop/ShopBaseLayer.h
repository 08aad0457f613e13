#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/views/Shop/ShopKind.h"

// A shop. The player hears what it sells; a slide up buys: he says how many, hears the price, confirms, and hears that
// they are his. A double tap tells what the goods are for.
class ShopBaseLayer final : public PlazaViewBase {
public:
    ShopBaseLayer(Game& game, const ShopKind& kind) : PlazaViewBase(game), kind(kind) {}

    void onEnter() override;

private:
    void TouchSellItemsEvent(std::int32_t id);
    void AskToBuy(const ShopItemRecord& goods, std::int32_t num);
    void BuyCallback(const ShopItemRecord& goods, std::int32_t num, std::int32_t currency);

    const ShopDataHandle::List& Goods() const;

    const ShopKind kind;
};
