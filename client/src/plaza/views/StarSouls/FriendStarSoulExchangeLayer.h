#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// The player gives a friend one of the star souls that he wants, and takes one from his shelf.
class FriendStarSoulExchangeLayer final : public PlazaViewBase {
public:
    FriendStarSoulExchangeLayer(Game& game, std::int32_t role_id) : PlazaViewBase(game), role_id(role_id) {}

    void onEnter() override;

private:
    void ShowShelves(std::int32_t given);
    void Exchange(std::int32_t given, std::int32_t taken);

    const std::int32_t role_id; // the friend's
};
