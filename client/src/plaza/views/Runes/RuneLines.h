#pragma once

#include "client/src/plaza/rules/HeroRecord.h"

#include <array>
#include <string>

// The order in which the lines of a rune are heard.
inline constexpr std::array spokenLines{3, 2, 1, 6, 5, 4, 9, 8, 7};

struct RuneLine {
    std::int32_t type = 0; // of the rune
    std::int32_t line = 0;
    std::int32_t times = 0; // added
    double holy = 1;        // what a holy rune makes of it
};

// What it adds, and what that makes of the hero, if there is one.
std::string LineText(const RuneLine& added, const HeroRecord* hero = nullptr);
