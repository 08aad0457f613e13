#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The battle field: every kind of battle that the player has learnt, and the way to each.
class BattleFieldEventLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    struct Entry;
    static const Entry entries[];

    void TouchCampaign(std::int32_t campaign, std::string_view wait);
};
