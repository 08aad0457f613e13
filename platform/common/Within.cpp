#include "platform/common/Within.h"

namespace platform {

std::optional<std::filesystem::path> within(std::string_view path)
{
    std::filesystem::path normal = std::filesystem::path(path).lexically_normal();
    if (normal.is_absolute() || (!normal.empty() && *normal.begin() == "..") ||
        path.find('\0') != std::string_view::npos)
        return std::nullopt;
    return normal;
}

} // namespace platform
