#include "platform/common/WholeFile.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <charconv>
#include <csignal>
#include <cstdio>
#include <fstream>
#include <iterator>
#include <vector>

namespace platform {

namespace {

// What programs that were killed while they wrote it have left beside the file.
void removeLeftovers(const std::filesystem::path& path)
{
    const std::string start = path.filename().string() + ".";
    std::vector<std::filesystem::path> left;
    std::error_code error;
    for (std::filesystem::directory_iterator entry(path.parent_path(), error), end; entry != end;
         entry.increment(error)) {
        const std::string name = entry->path().filename().string();
        pid_t writer = 0;
        if (!name.starts_with(start) || !name.ends_with(".new"))
            continue;
        const bool isOurs =
            std::from_chars(name.data() + start.size(), name.data() + name.size(), writer).ec == std::errc{};
        if (isOurs && writer > 0 && kill(writer, 0) != 0 && errno == ESRCH)
            left.push_back(entry->path());
    }
    for (const std::filesystem::path& file : left)
        std::filesystem::remove(file, error);
}

} // namespace

std::optional<std::string> readWhole(const std::filesystem::path& path)
{
    std::error_code error;
    const auto size = std::filesystem::file_size(path, error); // a folder has none
    std::ifstream file(path, std::ios::binary);
    if (error || !file)
        return std::nullopt;
    std::string text(size, '\0');
    file.read(text.data(), std::streamsize(size));
    text.resize(std::size_t(file.gcount()));
    return text;
}

bool writeWhole(const std::filesystem::path& path, std::string_view text)
{
    std::error_code error;
    std::filesystem::create_directories(path.parent_path(), error);
    removeLeftovers(path);
    std::filesystem::path beside = path;
    beside += "." + std::to_string(getpid()) + ".new"; // two clients may save at once
    // Some of these files let whoever reads them log in as the player.
    std::FILE* file = fdopen(open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600), "wb");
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
