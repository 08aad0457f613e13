#pragma once

#include "platform/Storage.h"

#include <filesystem>

namespace platform {

// The packaged resources and the writable folder, on the disk.
class DiskFiles final : public Files {
public:
    DiskFiles(std::filesystem::path resources, std::filesystem::path writable);

    std::optional<std::string> readPackaged(std::string_view path) const override;
    std::string writablePath() const override;
    std::optional<std::string> read(std::string_view path) const override;
    bool exists(std::string_view path) const override;
    bool write(std::string_view path, std::string_view text) override;
    bool remove(std::string_view path) override;
    bool createFolder(std::string_view path) override;

    // Where such a file lies, or would lie, on the disk; nothing for a path that leaves the folder.
    std::optional<std::filesystem::path> writable(std::string_view path) const;

private:
    std::filesystem::path resourcesFolder;
    std::filesystem::path writableFolder;
};

} // namespace platform
