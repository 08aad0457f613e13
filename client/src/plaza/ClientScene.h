#pragma once

#include "base/src/packages/mvc/ViewBase.h"

// The hub, from which a player who has logged in reaches the whole game.
class ClientScene final : public ViewBase {
public:
    using ViewBase::ViewBase;

    void onEnter() override;
};
