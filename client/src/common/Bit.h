#pragma once

#include <algorithm>
#include <array>
#include <cstddef>
#include <cstdint>

// A number as its 32 bits, the highest first: the server sends the days of a month that are signed as one number, and
// day d stands at the place 32 - d.
namespace bit {

using Table = std::array<std::uint8_t, 32>;

// What lies outside 32 bits counts as the nearest value that fits.
constexpr Table d2b(std::int64_t value)
{
    const auto bits = static_cast<std::uint32_t>(std::clamp<std::int64_t>(value, 0, UINT32_MAX));
    Table table{};
    for (std::size_t place = 0; place < table.size(); ++place)
        table[place] = bits >> (31 - place) & 1U;
    return table;
}

constexpr Table BitAnd(std::int64_t left, std::int64_t right)
{
    const Table other = d2b(right);
    Table table = d2b(left);
    for (std::size_t place = 0; place < table.size(); ++place)
        table[place] &= other[place];
    return table;
}

} // namespace bit
