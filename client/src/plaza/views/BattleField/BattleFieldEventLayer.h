#pragma once

#include "client/src/plaza/PlazaViewBase.h"

#include <optional>

// The battle field: every kind of battle that the player has learnt, and the way to each.
class BattleFieldEventLayer final : public PlazaViewBase {
public:
    // A reminder names the entry that is heard first.
    explicit BattleFieldEventLayer(Game& game, std::optional<int> FocusIndex = {})
        : PlazaViewBase(game), FocusIndex(FocusIndex)
    {
    }

    void onEnter() override;
    void OnSlidedDown(double focusX, double focusY, int fingers) override;

private:
    struct Entry;
    static const Entry entries[];

    void TouchCampaign(std::int32_t campaign, std::string_view wait);

    const std::optional<int> FocusIndex;
};
