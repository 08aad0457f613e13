#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The shops that are open to everybody, the way to recharge, and whom to turn to when something goes wrong.
class ShopLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void ShowXianShiShop();
    MenuEntry ContactEntry();
};
