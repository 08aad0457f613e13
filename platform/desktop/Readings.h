#pragma once

#include <string>
#include <string_view>

namespace platform {

struct Reading {
    std::string_view word; // as it stands in the text
    std::string spoken;    // with pinyin for the characters that the voice would misread
};

// The longest known word that the text begins with; null when there is none.
const Reading* findReading(std::string_view text);

} // namespace platform
