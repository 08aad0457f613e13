#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The menu of the star soul exchange: how many the player may still exchange today, and which he wants and gives.
class StarSoulExchangeLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;
};
