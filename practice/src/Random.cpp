#include "practice/src/Random.h"

#include <fmt/format.h>
#include <openssl/rand.h>

#include <array>
#include <random>

namespace practice {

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
    std::random_device source;
    return fmt::format("{:06}", std::uniform_int_distribution(0, 999'999)(source));
}

} // namespace practice
