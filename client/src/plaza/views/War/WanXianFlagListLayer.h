#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// Who carries the banner and the charts of the sect war, where they are, and what each of them does.
class WanXianFlagListLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;
};
