#include "base/src/app/Url.h"

#include <fmt/format.h>

std::string percentEncoded(std::string_view text, std::string_view plain)
{
    std::string result;
    for (const char letter : text) {
        const bool isPlain = (letter >= '0' && letter <= '9') || (letter >= 'A' && letter <= 'Z') ||
                             (letter >= 'a' && letter <= 'z') || plain.find(letter) != std::string_view::npos;
        if (isPlain)
            result += letter;
        else
            fmt::format_to(std::back_inserter(result), "%{:02X}", static_cast<unsigned char>(letter));
    }
    return result;
}
