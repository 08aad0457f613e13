#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace platform {

std::optional<std::string> readWhole(const std::filesystem::path& path);

// Written beside and renamed, so that whoever reads the file finds the old text or the new one, never a part. Nobody
// but its owner may read it. Makes the folder when it is missing.
bool writeWhole(const std::filesystem::path& path, std::string_view text);

} // namespace platform
