#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// A ranking that was just asked for. A player's row tells how his seven-star items have earned his place.
class WanXianTopListLayer final : public PlazaViewBase {
public:
    enum class Kind { Plain, SevenStars }; // the second tells the player his own place first
    WanXianTopListLayer(Game& game, Kind kind) : PlazaViewBase(game), kind(kind) {}

    void onEnter() override;

private:
    void ShowLayer(Speak IsSpeak);
    void TouchRow(std::int32_t role_id);

    Kind kind;
};
