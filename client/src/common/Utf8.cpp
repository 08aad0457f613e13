#include "client/src/common/Utf8.h"

namespace {

std::size_t Length(unsigned char first)
{
    if (first < 0xC0 || first >= 0xFC)
        return 1;
    if (first < 0xE0)
        return 2;
    if (first < 0xF0)
        return 3;
    return first < 0xF8 ? 4 : 5;
}

} // namespace

std::vector<std::string_view> Characters(std::string_view text)
{
    std::vector<std::string_view> characters;
    while (!text.empty()) {
        characters.push_back(text.substr(0, Length(static_cast<unsigned char>(text.front()))));
        text.remove_prefix(characters.back().size());
    }
    return characters;
}
