#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace platform {

// A text as the Mandarin voice must be given it to read it right: numbers in Chinese numerals, capitals one by one, and
// characters with several readings in pinyin.
std::string spokenText(std::string_view text);
// The same in pieces that the voice can take whole.
std::vector<std::string> spokenPieces(std::string_view text);

// A row of ASCII digits as a Chinese numeral; digit by digit where it is no quantity.
std::string chineseNumeral(std::string_view digits);

} // namespace platform
