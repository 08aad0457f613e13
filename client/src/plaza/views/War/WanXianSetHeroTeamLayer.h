#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The teams that the sect sends to the war. Its leaders make them up here, or choose one for a member.
class WanXianSetHeroTeamLayer final : public PlazaViewBase {
public:
    // `choose` hears which team has been chosen; without it they are made up.
    using Choose = std::function<void(PlazaViewBase& teams, std::int32_t team_id)>;
    explicit WanXianSetHeroTeamLayer(Game& game, Choose choose = {}) : PlazaViewBase(game), choose(std::move(choose)) {}

    void onEnter() override;

private:
    void TouchTeam(std::int32_t team_id);
    void TouchAdd();

    const Choose choose;
};
