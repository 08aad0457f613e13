#pragma once

#include <string>

namespace platform {

// The calls that led here; while an exception is handled, those that led to where it was thrown.
std::string stackTrace();

} // namespace platform
