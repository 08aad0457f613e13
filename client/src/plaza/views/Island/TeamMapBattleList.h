#pragma once

#include "client/src/network/messages/Island.h"
#include "client/src/plaza/PlazaViewBase.h"

#include <vector>

// The teams on the island, the one with the most points first. Who leads one can challenge another.
class TeamMapBattleList final : public PlazaViewBase {
public:
    TeamMapBattleList(Game& game, std::vector<s2c_team_map_list> teams);

    void onEnter() override;

private:
    MenuEntry Entry(const s2c_team_map_list& team);
    void TouchChallenge(const s2c_team_map_list& team);

    std::vector<s2c_team_map_list> teams;
};
