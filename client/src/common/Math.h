#pragma once

#include <cstdint>

namespace math {

// The remainder with the sign of the divisor.
constexpr std::int64_t mod(std::int64_t value, std::int64_t divisor)
{
    const std::int64_t rest = value % divisor;
    return rest != 0 && (rest < 0) != (divisor < 0) ? rest + divisor : rest;
}

} // namespace math
