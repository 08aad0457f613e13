#include "platform/desktop/DiskFiles.h"

#include "platform/common/WholeFile.h"
#include "platform/common/Within.h"

namespace platform {

DiskFiles::DiskFiles(std::filesystem::path resources, std::filesystem::path writable)
    : resourcesFolder(std::move(resources)), writableFolder(std::filesystem::absolute(writable).lexically_normal())
{
}

std::optional<std::filesystem::path> DiskFiles::writable(std::string_view path) const
{
    const auto place = within(path);
    return place ? std::optional(writableFolder / *place) : std::nullopt;
}

std::optional<std::string> DiskFiles::readPackaged(std::string_view path) const
{
    const auto place = within(path);
    return place ? readWhole(resourcesFolder / *place) : std::nullopt;
}

std::string DiskFiles::writablePath() const
{
    return (writableFolder / "").string();
}

std::optional<std::string> DiskFiles::read(std::string_view path) const
{
    const auto place = writable(path);
    return place ? readWhole(*place) : std::nullopt;
}

bool DiskFiles::exists(std::string_view path) const
{
    const auto place = writable(path);
    std::error_code error;
    return place && std::filesystem::exists(*place, error);
}

bool DiskFiles::write(std::string_view path, std::string_view text)
{
    const auto place = writable(path);
    return place && writeWhole(*place, text);
}

bool DiskFiles::remove(std::string_view path)
{
    const auto place = writable(path);
    std::error_code error;
    return place && std::filesystem::remove(*place, error);
}

bool DiskFiles::createFolder(std::string_view path)
{
    const auto place = writable(path);
    std::error_code error;
    if (place)
        std::filesystem::create_directories(*place, error);
    return place && std::filesystem::is_directory(*place, error);
}

} // namespace platform
