#pragma once

#include <string>

namespace platform {

// While an exception is handled, the calls that led to where it was thrown. To name them takes a quarter of a second.
std::string stackTrace();

} // namespace platform
