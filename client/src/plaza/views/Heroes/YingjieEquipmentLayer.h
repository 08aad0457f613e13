#pragma once

#include "client/src/plaza/views/Heroes/YingjieViewBase.h"

#include <optional>

// The six pieces that a hero wears. Each goes through ten stages, and then rises to the next grade.
class YingjieEquipmentLayer final : public YingjieViewBase {
public:
    // A reminder opens it on the piece that can rise, which requests count from 0.
    YingjieEquipmentLayer(Game& game, std::int32_t YingjieId, std::optional<std::int32_t> reminder = {})
        : YingjieViewBase(game, YingjieId), reminder(reminder)
    {
    }

    void onEnter() override;

private:
    const HeroEquipmentEntry& PieceAt(std::int32_t piece) const;
    Menu PieceMenu(std::int32_t piece);
    void TouchShowAttribute(std::int32_t piece);
    void TouchUp(std::int32_t piece, std::int32_t stage);

    const std::optional<std::int32_t> reminder;
};
