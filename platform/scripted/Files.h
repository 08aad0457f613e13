#pragma once

#include "platform/Storage.h"

#include <boost/json/fwd.hpp>

#include <filesystem>
#include <map>
#include <set>

namespace scripted {

class Gives;
class Journal;

std::filesystem::path projectFolder();
std::string shippedTable(std::string_view table); // empty if there is none

// The project's own resources, with changes laid over their tables, and a writable folder that exists in memory alone.
class Files final : public platform::Files {
public:
    Files(Journal& journal, const Gives& gives) : journal(journal), gives(gives) {}

    std::optional<std::string> readPackaged(std::string_view path) const override;
    std::string writablePath() const override { return "/writable/"; }
    std::optional<std::string> read(std::string_view path) const override;
    bool exists(std::string_view path) const override;
    bool write(std::string_view path, std::string_view text) override;
    bool remove(std::string_view path) override;
    bool createFolder(std::string_view path) override;

    // A file that was there before the client started. False if it would lie outside.
    bool put(std::string_view path, std::string_view text);
    // False if there is no such table.
    bool changeTable(std::string_view table, const boost::json::value& rows);

private:
    Journal& journal;
    const Gives& gives;
    std::map<std::string, std::string> files;
    std::set<std::string> folders;
    std::map<std::string, std::string> changedTables;
};

} // namespace scripted
