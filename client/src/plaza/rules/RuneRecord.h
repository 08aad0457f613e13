#pragma once

#include <array>
#include <cstdint>
#include <string>

// A rune of the player, in a hero's slot or in store.
struct RuneRecord {
    std::int32_t ID = 0;
    std::int32_t type = 0; // 1 to 3 strengthen attack, 4 to 6 defence; also the slot that takes it
    std::int32_t grade = 0;
    std::array<std::int16_t, 9> level{}; // how often each of its bonuses was strengthened
    std::int32_t TrueLever = 0;          // their sum
    std::int32_t hero_id = 0;            // -1: in no slot
    std::int32_t level_holy = 0;         // 0 or more makes it a holy rune
    std::int32_t on_sale = 0;
    std::int32_t locked = 0;
    std::string Name;

    bool IsFree() const { return hero_id == -1 && on_sale == 0; }
};
