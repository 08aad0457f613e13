#pragma once

#include "client/src/plaza/views/Heroes/YingjieViewBase.h"

// The three souls of a hero who has nothing else left to learn. Each goes up layer by layer: the player pays for a
// layer, and then lights its seven palaces.
class YingjieShenHun final : public YingjieViewBase {
public:
    using YingjieViewBase::YingjieViewBase;

    void onEnter() override;

private:
    MenuEntry SoulEntry(std::int32_t soul);
    void ShowPalaces(std::int32_t soul);
    void LeavePalaces(std::int32_t soul);
};
