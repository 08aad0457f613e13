#pragma once

#include "client/src/plaza/views/Friends/TeamMembersLayer.h"

// The teams that go to the Saturday contest.
extern const TeamKind contestTeam;

// What the player can do with his team of the Saturday contest. Without one he founds it here, or joins another.
Menu ZuDuiTeamEntries(PlazaViewBase& screen);
