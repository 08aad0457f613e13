#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// Where players sell runes to each other, at a price that the seller names.
class JiMaiMainLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void TouchSellers();
    void TouchSell();
    void TouchOwnListings();
};
