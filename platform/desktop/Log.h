#pragma once

#include <functional>
#include <string_view>

namespace platform {

// Through it a part of the desktop says what did not work.
using Log = std::function<void(std::string_view line)>;

} // namespace platform
