#pragma once

#include <string_view>

namespace ExternalFun {

// True when every character is a common Chinese one; also for the empty text.
bool GetStringA_Z_Chinese(std::string_view text);

} // namespace ExternalFun
