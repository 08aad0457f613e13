#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The auction house: treasures for the highest bid, and draws for a small stake.
class PaiMaiMainLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;
    void onExit() override;
};
