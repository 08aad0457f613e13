#pragma once

#include "client/src/plaza/views/Friends/TeamMembersLayer.h"

// The teams that go to the island.
extern const TeamKind islandTeam;

// The player's team for the island: who is in it and who may come; or, while he has none, how he gets into one.
class TeamMainLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;
    void onActive() override;

private:
    void ShowLayer();
    bool IsOutdated() const; // he has got into a team, or out of it, and hasn't heard of it

    bool hadTeam = islandTeam.team(game); // as he heard it last
};
