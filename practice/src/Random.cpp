#include "practice/src/Random.h"

#include <fmt/format.h>
#include <openssl/rand.h>

#include <array>
#include <optional>
#include <random>

namespace practice {

namespace {

std::optional<std::mt19937> repeated;

} // namespace

std::string hexadecimal(std::span<const unsigned char> bytes)
{
    return fmt::format("{:02x}", fmt::join(bytes, ""));
}

std::string randomText()
{
    std::array<unsigned char, 16> bytes{};
    RAND_bytes(bytes.data(), static_cast<int>(bytes.size()));
    return hexadecimal(bytes);
}

std::string randomCode()
{
    return fmt::format("{:06}", randomNumber(0, 999'999));
}

std::int64_t randomNumber(std::int64_t from, std::int64_t to)
{
    std::uniform_int_distribution numbers(from, to);
    if (repeated)
        return numbers(*repeated);
    std::random_device source;
    return numbers(source);
}

bool happens(std::int32_t percent)
{
    return randomNumber(1, 100) <= percent;
}

void repeatRandomNumbers()
{
    repeated.emplace();
}

} // namespace practice
