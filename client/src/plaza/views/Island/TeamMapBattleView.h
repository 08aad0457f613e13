#pragma once

#include "client/src/plaza/PlazaViewBase.h"

struct s2c_team_map_info_change;
struct s2c_team_map_socre;

// The battle of the teams on the island: the player's team, his line-up for it, and the way there once it has opened.
class TeamMapBattleView final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void ShowLayer();
    void TouchTeam();
    std::string StateText() const;
    void TouchState();
    void SignUp();
    void OnChange(const s2c_team_map_info_change& change);
    void OnPickedUp(const s2c_team_map_socre& gain);

    std::string news; // is told in place of the state for a moment
};
