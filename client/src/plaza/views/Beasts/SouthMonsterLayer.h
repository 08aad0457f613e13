#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The beasts of the south: the way to today's fights, how much damage others have done, and what the fights earn.
class SouthMonsterLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void ShowRankings();
};
