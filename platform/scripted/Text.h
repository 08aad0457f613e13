#pragma once

#include "platform/common/Trimmed.h"

#include <string>
#include <string_view>

namespace scripted {

using platform::trimmed;

// A line break is written \n.
std::string onOneLine(std::string_view text);
std::string withLineBreaks(std::string_view text);

// Bytes as pairs of hexadecimal digits. Read back, blanks don't count, and what is no such pair throws.
std::string toDigits(std::string_view bytes);
std::string toBytes(std::string_view digits);

enum class End { MayFollow, Whole };

// Whether a text fits a pattern in which "..." stands for any text. More may follow it unless the whole is meant.
bool fits(std::string_view text, std::string_view pattern, End end);

} // namespace scripted
