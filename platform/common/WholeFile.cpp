#include "platform/common/WholeFile.h"

#include <unistd.h>

#include <cstdio>
#include <fstream>
#include <iterator>

namespace platform {

std::optional<std::string> readWhole(const std::filesystem::path& path)
{
    std::error_code error;
    if (!std::filesystem::is_regular_file(path, error)) // a folder opens, too
        return std::nullopt;
    std::ifstream file(path, std::ios::binary);
    if (!file)
        return std::nullopt;
    return std::string(std::istreambuf_iterator<char>(file), {});
}

bool writeWhole(const std::filesystem::path& path, std::string_view text)
{
    std::error_code error;
    std::filesystem::create_directories(path.parent_path(), error);
    std::filesystem::path beside = path;
    beside += "." + std::to_string(getpid()) + ".new"; // two clients may save at once
    std::FILE* file = std::fopen(beside.c_str(), "wb");
    if (!file)
        return false;
    const bool written = std::fwrite(text.data(), 1, text.size(), file) == text.size() && std::fflush(file) == 0 &&
                         fsync(fileno(file)) == 0;
    if (std::fclose(file) == 0 && written)
        std::filesystem::rename(beside, path, error);
    else
        error = std::make_error_code(std::errc::io_error);
    if (error) {
        std::error_code ignored;
        std::filesystem::remove(beside, ignored);
    }
    return !error;
}

} // namespace platform
