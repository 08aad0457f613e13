#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/HomelandDataHandle.h"

// A homeland and what belongs to it: three lands, and at home also the workshop, the shop and the way to the homelands
// of friends.
class HomelandEventLayer final : public PlazaViewBase {
public:
    explicit HomelandEventLayer(Game& game, HomelandOf owner = HomelandOf::Player) : PlazaViewBase(game), owner(owner)
    {
    }

    void onEnter() override;

    const HomelandOf owner;

private:
    Menu OwnEntries();
    Menu VisitedEntries();
    void TouchUpgrade();
    void TouchLand(std::int32_t farmType);
    void TouchVisit();
};

// The player's own, as it is now.
void OpenHomeland(PlazaViewBase& screen);

// From anywhere in a friend's homeland back to the player's own.
void ReturnHome(ViewBase& guest);
