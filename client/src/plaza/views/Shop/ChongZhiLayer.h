#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/ShopDataHandle.h"

// What the player can buy with real money, and what he gets for having done so.
class ChongZhiLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void ShowGiftPacks();
    void ShowPrices(ShopDataHandle::List ShopDataHandle::Catalogue::*goods);
    void TouchGiftPack(const ShopItemRecord& pack);

    std::string GiftPackText(const ShopItemRecord& pack) const;
    std::string PriceText(const ShopItemRecord& goods) const;
};
