#pragma once

#include <cstdint>
#include <string_view>

// How long a fighter's sound lasts, and when in it the cries of those begin whom it fells; both in milliseconds.
struct BattleSoundRow {
    std::string_view file; // below the folder of the fighters' sounds: "1034/Attack_1.ogg"
    std::int32_t duration;
    std::int32_t tick;
};

// Null when there is no such sound.
const BattleSoundRow* BattleSound(std::string_view file);
