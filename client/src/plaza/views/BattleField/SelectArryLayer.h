#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/datas/BattleDataHandle.h"

// The line-up of one kind of battle (ENUM.ARRAYTYPE): six positions for five heroes. What the player changes here holds
// once he has saved it.
class SelectArryLayer final : public PlazaViewBase {
public:
    SelectArryLayer(Game& game, std::int32_t ArrayType);

    void onEnter() override;

private:
    std::string PositionText(std::size_t position) const;
    void TouchPosition(std::size_t position);
    void TouchChoose(std::size_t position);
    void Place(std::size_t position, std::int32_t hero_id);
    void TouchSave();

    const std::int32_t ArrayType;
    FormationRecord _CurList{};
};
