#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// How the sect war stands for the player, and the ways out of it.
class WanXianOtherLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void LeaveField();
};
