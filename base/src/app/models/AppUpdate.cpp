#include "base/src/app/models/AppUpdate.h"

#include "base/src/app/HttpJson.h"
#include "base/src/app/Url.h"
#include "platform/Http.h"
#include "platform/Storage.h"
#include "platform/common/Within.h"

#include <fmt/format.h>

#include <algorithm>
#include <numeric>
#include <set>

namespace {

constexpr std::string_view listPath = "client/res/filemd5List.json";

// An `md5` of another form only tells one version of a file from another.
bool isDigest(std::string_view text)
{
    return text.size() == 32 && text.find_first_not_of("0123456789abcdefABCDEF") == std::string_view::npos;
}

bool isDigestOf(std::string_view digest, std::string_view content)
{
    return std::ranges::equal(digest, platform::md5(content), {}, [](char letter) {
        return letter >= 'A' && letter <= 'F' ? static_cast<char>(letter - 'A' + 'a') : letter;
    });
}

} // namespace

AppUpdate::AppUpdate(const Node& owner, std::string updateUrl, Listener listener)
    : owner(owner), game(owner.game), updateUrl(std::move(updateUrl)), listener(std::move(listener))
{
}

void AppUpdate::upDateClient(Retry retry)
{
    if (retry == Retry::FailedFiles)
        return download(std::exchange(failedFiles, {}));
    if (!game.platform.files().createFolder(""))
        return listener.failed("创建文件夹失败！", Retry::Whole);
    readLocalList();
    game.appdf.onHttpRequest(
        fmt::format("{}/{}", updateUrl, listPath), "GET", "",
        owner.whileHere([this](const std::optional<std::string>& text) { compare(text.value_or("")); }));
}

void AppUpdate::readLocalList()
{
    const std::string text = game.appdf.readResource(listPath).value_or("");
    const std::optional<ResourceFileList> list = records::fromJson<ResourceFileList>(text);
    if (!list && !text.empty())
        game.platform.log("the local list of files is no JSON: every file is loaded again");
    local = list ? list->listdata.value_or(std::vector<ResourceFileEntry>()) : std::vector<ResourceFileEntry>();
    localByPlace.clear();
    for (std::size_t index = 0; index < local.size(); ++index)
        localByPlace[local[index].place()] = index;
}

void AppUpdate::compare(const std::string& text)
{
    const std::optional<ResourceFileList> list = records::fromJson<ResourceFileList>(text);
    if (!list || !list->listdata)
        return listener.failed("获取资源列表失败！", Retry::Whole);
    serverList = text;

    std::set<std::string> wanted;
    std::vector<ResourceFileEntry> changed;
    for (const ResourceFileEntry& file : *list->listdata) {
        wanted.insert(file.place());
        const auto here = localByPlace.find(file.place());
        const bool isHere = here != localByPlace.end() && local[here->second].md5 == file.md5;
        if (!file.path.empty() && !isHere && isInside(file))
            changed.push_back(file);
    }
    for (const ResourceFileEntry& file : local) {
        if (!file.path.empty() && !wanted.contains(file.place()) && isInside(file))
            game.platform.files().remove(file.place());
    }
    if (changed.empty())
        finish();
    else
        download(std::move(changed));
}

bool AppUpdate::isInside(const ResourceFileEntry& file) const
{
    if (platform::within(file.place()))
        return true;
    game.platform.log(fmt::format("a listed file lies outside the writable folder: {}", file.place()));
    return false;
}

void AppUpdate::download(std::vector<ResourceFileEntry> files)
{
    listener.progress(0);
    percents.assign(files.size(), 0);
    unanswered = files.size();
    sinceWritten = 0;
    for (std::size_t index = 0; index < files.size(); ++index) {
        const ResourceFileEntry& file = files[index];
        game.platform.http().start({.url = fmt::format("{}/{}", updateUrl, percentEncoded(file.place(), "-_.~/")),
                                    .longest = 0}, // all of them wait in one line
                                   owner.whileHere([this, index, file](const platform::HttpReply& reply) {
                                       tellProgress(index, 100);
                                       fileAnswered(file, reply.status == 200 && keep(file, reply.body));
                                   }),
                                   owner.whileHere([this, index](int percent) { tellProgress(index, percent); }));
    }
}

void AppUpdate::tellProgress(std::size_t file, int percent)
{
    percents[file] = percent;
    listener.progress(std::accumulate(percents.begin(), percents.end(), 0) / static_cast<int>(percents.size()));
}

bool AppUpdate::keep(const ResourceFileEntry& file, const std::string& content)
{
    if (isDigest(file.md5) && !isDigestOf(file.md5, content)) {
        game.platform.log(fmt::format("{} has come damaged", file.place()));
        return false;
    }
    return game.platform.files().write(file.place(), content);
}

void AppUpdate::fileAnswered(const ResourceFileEntry& file, bool isWhole)
{
    constexpr int filesBetweenWrites = 11;
    if (!isWhole) {
        failedFiles.push_back(file);
    } else {
        const auto [known, isNew] = localByPlace.try_emplace(file.place(), local.size());
        if (isNew)
            local.push_back(file);
        else
            local[known->second].md5 = file.md5;
        if (++sinceWritten == filesBetweenWrites) {
            sinceWritten = 0;
            writeLocalList();
        }
    }
    if (--unanswered > 0)
        return;
    if (failedFiles.empty())
        finish();
    else
        listener.failed("文件下载失败", Retry::FailedFiles);
}

void AppUpdate::writeLocalList()
{
    game.platform.files().write(listPath, records::toJson(ResourceFileList{.listdata = local}));
}

void AppUpdate::finish()
{
    game.platform.files().write(listPath, serverList);
    listener.succeeded();
}
