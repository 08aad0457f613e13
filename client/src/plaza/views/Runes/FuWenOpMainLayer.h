#pragma once

#include "client/src/plaza/views/Runes/FuWenViewBase.h"

// One rune: what it adds, to its hero too if one carries it, and all that the player can do with it but strengthen it.
class FuWenOpMainLayer final : public FuWenViewBase {
public:
    FuWenOpMainLayer(Game& game, std::int32_t rune_id) : FuWenViewBase(game), rune_id(rune_id) {}

    void onEnter() override;

private:
    const RuneRecord& Rune() const;
    Menu Entries();
    bool CanCombine(const RuneRecord& rune) const;

    void TouchLock();
    void TouchExtract();
    void TouchClean(std::int32_t line);
    void TouchCombine();
    void Combine(std::int32_t rune_id_2);

    const std::int32_t rune_id;
};
