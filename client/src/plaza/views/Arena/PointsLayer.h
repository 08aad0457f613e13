#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/HeroPoints.h"

// The points of one hero. The player raises his values as far as they go, and takes them back.
class PointsLayer final : public PlazaViewBase {
public:
    // Where the points are kept, and whose they are.
    PointsLayer(Game& game, HeroPoints& points, std::int32_t hero_id)
        : PlazaViewBase(game), points(points), hero_id(hero_id)
    {
    }

    void onEnter() override;

private:
    Menu Entries();
    std::string LeftText(const HeroPointConfig& hero) const;
    void Change(std::int32_t type, std::int32_t steps);

    HeroPoints& points;
    const std::int32_t hero_id;
};

// How far the points of this stage have brought a hero.
std::string PointsText(const Game& game, const HeroPoints& points, const HeroPointConfig& hero);
