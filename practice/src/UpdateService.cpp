#include "practice/src/UpdateService.h"

#include "base/src/records/Json.h"
#include "platform/Platform.h"
#include "platform/common/WholeFile.h"

#include <algorithm>

namespace practice {

namespace {

constexpr std::string_view listPath = "client/res/filemd5List.json";

struct Entry {
    std::string path, name, md5;
    FIELDS(path, name, md5)
};

struct List {
    std::vector<Entry> listdata;
    FIELDS(listdata)
};

} // namespace

std::string UpdateService::list() const
{
    List list;
    std::error_code error;
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder / "client/res", error)) {
        const std::filesystem::path path = std::filesystem::relative(file.path(), folder);
        if (file.is_regular_file() && path != listPath)
            list.listdata.push_back({.path = path.parent_path().string() + "/",
                                     .name = path.filename().string(),
                                     .md5 = platform::md5(platform::readWhole(file.path()).value_or(""))});
    }
    std::ranges::sort(list.listdata, {}, [](const Entry& entry) { return entry.path + entry.name; });
    return records::toJson(list);
}

std::optional<Answer> UpdateService::answer(const Request& request) const
{
    constexpr std::string_view prefix = "/update/";
    if (!request.path.starts_with(prefix))
        return std::nullopt;
    const std::string path = request.path.substr(prefix.size());
    if (path == listPath)
        return Answer{.body = list()};
    const bool isOffered = path.starts_with("client/res/") || path.starts_with("apps/");
    std::optional<std::string> text;
    if (isOffered && path.find("..") == std::string::npos)
        text = platform::readWhole(folder / path);
    if (!text)
        return std::nullopt;
    return Answer{.body = std::move(*text), .type = "application/octet-stream"};
}

} // namespace practice
