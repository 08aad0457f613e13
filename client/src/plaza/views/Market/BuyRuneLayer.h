#pragma once

#include "client/src/plaza/PlazaViewBase.h"

struct RuneListing;

// A rune that another player sells, with all that it would add.
class BuyRuneLayer final : public PlazaViewBase {
public:
    // `hasTried` is done when the server has answered a purchase, however it went.
    BuyRuneLayer(Game& game, std::int32_t rune_id, std::function<void()> hasTried)
        : PlazaViewBase(game), rune_id(rune_id), hasTried(std::move(hasTried))
    {
    }

    void onEnter() override;

private:
    void TouchBuy(const RuneListing& heard);
    void Buy(const RuneListing& heard);

    const std::int32_t rune_id;
    const std::function<void()> hasTried;
};
