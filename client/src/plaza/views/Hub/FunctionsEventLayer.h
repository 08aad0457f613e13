#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// A menu of the hub: what else a player who is past the tutorial can do for his heroes.
class FunctionsEventLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void TouchFangShiEvent();
    void TouchBuffEvent();
};
