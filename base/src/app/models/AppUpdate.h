#pragma once

#include "base/src/packages/mvc/Node.h"
#include "base/src/records/Fields.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

// One file of the update server, and of the list of those that are here.
struct ResourceFileEntry {
    std::string path; // ends in "/"
    std::string name;
    std::string md5;
    FIELDS(path, name, md5)

    std::string place() const { return path + name; }
};

struct ResourceFileList {
    std::optional<std::vector<ResourceFileEntry>> listdata;
    FIELDS(listdata)
};

// Brings the resource files in the writable folder up to date: what the server no longer lists is deleted, what is new
// or has changed is downloaded. It reports to the view that owns it, and ends with it.
class AppUpdate {
public:
    enum class Retry { Whole, FailedFiles };
    struct Listener {
        std::function<void(int percent)> progress;
        std::function<void()> succeeded;
        std::function<void(const std::string& message, Retry retry)> failed;
    };

    AppUpdate(const Node& owner, std::string updateUrl, Listener listener);

    void upDateClient(Retry retry = Retry::Whole);

private:
    void readLocalList();
    void compare(const std::string& text);
    void download(std::vector<ResourceFileEntry> files);
    void tellProgress(std::size_t file, int percent);
    void fileAnswered(const ResourceFileEntry& file, bool isWhole);
    bool keep(const ResourceFileEntry& file, const std::string& content);
    void writeLocalList();
    void finish();
    bool isInside(const ResourceFileEntry& file) const;

    const Node& owner;
    Game& game;
    const std::string updateUrl;
    const Listener listener;

    std::string serverList; // as it came
    std::vector<ResourceFileEntry> local;
    std::map<std::string, std::size_t> localByPlace;
    std::vector<ResourceFileEntry> failedFiles;
    std::vector<int> percents; // of the files of this batch
    std::size_t unanswered = 0;
    int sinceWritten = 0;
};
