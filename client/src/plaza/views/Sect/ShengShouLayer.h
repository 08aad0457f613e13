#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The trial of the sects: each day a member fights one of the four sacred beasts, and his damage counts for his sect.
class ShengShouLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void ShowRankings();
};
