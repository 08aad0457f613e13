#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// By how much the player raises the highest bid for a lot.
class PaiMaiPriceList final : public PlazaViewBase {
public:
    PaiMaiPriceList(Game& game, std::int32_t rune_id) : PlazaViewBase(game), rune_id(rune_id) {}

    void onEnter() override;

private:
    void TypePrice();
    void SendPrice(std::int64_t AddPrice);
    void Offer(std::int32_t price);

    const std::int32_t rune_id;
    bool Test = false; // the amounts are seconds, by which the server's auctions go on
};
