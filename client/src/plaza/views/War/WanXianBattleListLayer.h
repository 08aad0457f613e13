#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The heroes of one of the sect's teams for the war.
class WanXianBattleListLayer final : public PlazaViewBase {
public:
    enum class May { Look, Dissolve, ChangePositions }; // the last one only if it is the player's own team

    // `changed` is called when its heroes have changed places.
    WanXianBattleListLayer(Game& game, std::int32_t team_id, May may, std::function<void()> changed = {})
        : PlazaViewBase(game), team_id(team_id), may(may), changed(std::move(changed))
    {
    }

    void onEnter() override;

private:
    void TouchDissolve();
    void TouchPositions();

    const std::int32_t team_id;
    const May may;
    const std::function<void()> changed;
};
