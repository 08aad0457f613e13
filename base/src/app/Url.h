#pragma once

#include <string>
#include <string_view>

// A value as it may stand in an address: whatever is neither a letter or digit of ASCII nor among the plain marks
// becomes %XX, byte by byte.
std::string percentEncoded(std::string_view text, std::string_view plain = "-_.~");
