#include "platform/Platform.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <array>

namespace platform {

std::string md5(std::string_view text)
{
    std::array<unsigned char, EVP_MAX_MD_SIZE> digest{};
    unsigned int length = 0;
    EVP_Digest(text.data(), text.size(), digest.data(), &length, EVP_md5(), nullptr);
    return fmt::format("{:02x}", fmt::join(digest.data(), digest.data() + length, ""));
}

} // namespace platform
