#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// How long a hero practises in the tower. It lies over the list on which he was chosen.
class SelectTimeLayer final : public PlazaViewBase {
public:
    SelectTimeLayer(Game& game, std::int32_t Pos, std::int32_t hero_id)
        : PlazaViewBase(game), Pos(Pos), hero_id(hero_id)
    {
    }

    void onEnter() override;

private:
    void TouchButtonEvent(std::int32_t steps);
    void Practise(std::int32_t steps);

    const std::int32_t Pos;
    const std::int32_t hero_id;
};
