#pragma once

#include "client/src/plaza/views/Runes/FuWenViewBase.h"

class GoodsItemsLayer;
struct c2s_rune_strengthen;
struct s2c_rune_strengthen_result;

namespace FangShiData {
struct Stone;
}

// The slot for a rune on one piece of a hero's equipment: the player sets one in it, strengthens it and takes it off.
class FuWenQiangHuaMainLayer final : public FuWenViewBase {
public:
    // Pieces are counted from 0.
    FuWenQiangHuaMainLayer(Game& game, std::int32_t hero_id, std::int32_t piece);

    void onEnter() override;

private:
    const RuneRecord* FuWenItem() const; // null while the slot is empty
    void ShowLayer();
    Menu EmptySlot();
    Menu TakenSlot(const RuneRecord& rune);
    std::string PieceName() const;

    void TouchInlay();
    void Inlay(GoodsItemsLayer& list, std::int32_t rune_id);
    void TouchTakeOff();
    void TouchStrengthen(const FangShiData::Stone& stone);
    void Strengthen(const c2s_rune_strengthen& step);
    std::string TellStrengthened(const RuneRecord& rune, const s2c_rune_strengthen_result& result);
    void TouchSanctify();
    MenuEntry HolyEntry(const RuneRecord& rune);
    void TouchStrengthenHoly();

    const std::int32_t hero_id;
    const std::int32_t piece;
    const std::int32_t type; // of the runes that fit
};
