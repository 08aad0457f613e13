#pragma once

#include "client/src/plaza/PlazaViewBase.h"

struct HeroRecord;

// The menu of one hero, who greets the player: what he is like, and every way to make him stronger.
class YingjieOperationLayer final : public PlazaViewBase {
public:
    YingjieOperationLayer(Game& game, std::int32_t YingjieId) : PlazaViewBase(game), YingjieId(YingjieId) {}

    void onEnter() override;

private:
    const HeroRecord& Yingjie() const;
    void TouchEnterAttribute();

    const std::int32_t YingjieId;
};

// It may go on when the player has left the menu.
std::string ArrivalSound(std::int32_t hero_id);
