#include "platform/common/Folders.h"

#include <cstdlib>
#include <sstream>
#include <string>

namespace platform::folders {

namespace {

constexpr const char* ownName = "zhuolan";

std::string environment(const char* name, const std::string& otherwise)
{
    const char* value = std::getenv(name);
    return value && *value ? value : otherwise;
}

std::filesystem::path home(const char* name, const char* otherwise)
{
    return environment(name, environment("HOME", ".") + otherwise);
}

} // namespace

std::filesystem::path data()
{
    return home("XDG_DATA_HOME", "/.local/share") / ownName;
}

std::vector<std::filesystem::path> configuration()
{
    std::vector<std::filesystem::path> found{home("XDG_CONFIG_HOME", "/.config") / ownName};
    std::istringstream shared(environment("XDG_CONFIG_DIRS", "/etc/xdg"));
    for (std::string folder; std::getline(shared, folder, ':');)
        found.push_back(std::filesystem::path(folder) / ownName);
    return found;
}

std::filesystem::path resources()
{
    std::error_code error;
    const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe", error);
    const std::filesystem::path above = program.parent_path().parent_path();
    return std::filesystem::is_directory(above / "client/res", error) ? above : above / "share" / ownName;
}

} // namespace platform::folders
