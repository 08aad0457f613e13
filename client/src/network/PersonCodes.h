#pragma once

#include <cstdint>

// What messages say in place of the id of a player or a hero who isn't there.
inline constexpr std::int32_t nobody = -1;

// A player's member `online`.
inline constexpr std::int32_t offline = 1;
inline constexpr std::int32_t online = 2;
