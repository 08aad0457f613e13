#pragma once

#include "client/src/plaza/PlazaPagesViewBase.h"

// A ranking that was just asked for. A player's row tells how his seven-star items have earned his place.
class WanXianTopListLayer final : public PlazaPagesViewBase {
public:
    enum class Kind { Plain, SevenStars }; // the second tells the player his own place first
    WanXianTopListLayer(Game& game, Kind kind) : PlazaPagesViewBase(game), kind(kind) {}

    void onEnter() override;

private:
    void ShowLayer(Speak IsSpeak = Speak::Now, std::optional<SetItem> IsSelect = {}) override;
    void TouchRow(std::int32_t role_id);

    Kind kind;
};
