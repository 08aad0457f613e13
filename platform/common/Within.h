#pragma once

#include <filesystem>
#include <optional>
#include <string_view>

namespace platform {

// A path relative to a folder in its shortest form, or nothing if it would leave that folder.
std::optional<std::filesystem::path> within(std::string_view path);

} // namespace platform
