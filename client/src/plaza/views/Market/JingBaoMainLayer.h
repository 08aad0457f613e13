#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The auction of runes, each with its highest bid and the time left.
class JingBaoMainLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;
    void onActive() override { RenewMenu(); } // what he has looked at may have gone
    void onExit() override;
};
