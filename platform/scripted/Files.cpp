#include "platform/scripted/Files.h"

#include "base/src/records/Json.h"
#include "platform/scripted/Gives.h"
#include "platform/scripted/Journal.h"
#include "platform/scripted/LayOver.h"

#include <fmt/format.h>

#include <fstream>

namespace scripted {

namespace {

// The path in its shortest form, or nothing if it leaves its folder.
std::optional<std::string> within(std::string_view path)
{
    std::string normal = std::filesystem::path(path).lexically_normal().string();
    if (normal.ends_with('/'))
        normal.pop_back();
    if (normal.starts_with('/') || normal == ".." || normal.starts_with("../"))
        return std::nullopt;
    return normal;
}

} // namespace

std::optional<std::string> Files::readPackaged(std::string_view path) const
{
    const auto place = within(path);
    if (!place)
        return std::nullopt;
    if (const auto changed = changedTables.find(*place); changed != changedTables.end())
        return changed->second;
    std::ifstream file(projectFolder() / *place, std::ios::binary);
    if (!file)
        return std::nullopt;
    return std::string(std::istreambuf_iterator<char>(file), {});
}

std::optional<std::string> Files::read(std::string_view path) const
{
    const auto place = within(path);
    const auto found = place ? files.find(*place) : files.end();
    return found == files.end() ? std::nullopt : std::optional(found->second);
}

bool Files::exists(std::string_view path) const
{
    const auto place = within(path);
    if (!place)
        return false;
    const auto inside = files.lower_bound(*place + "/");
    return files.contains(*place) || folders.contains(*place) ||
           (inside != files.end() && inside->first.starts_with(*place + "/"));
}

bool Files::write(std::string_view path, std::string_view text)
{
    const auto place = within(path);
    if (!place)
        return false;
    files.insert_or_assign(*place, text);
    journal.add("write", fmt::format("{} {}", *place, text));
    return true;
}

bool Files::rename(std::string_view from, std::string_view to)
{
    const auto source = within(from);
    const std::optional<std::string> text = read(from);
    if (!text || !write(to, *text))
        return false;
    files.erase(*source);
    return true;
}

bool Files::remove(std::string_view path)
{
    const auto place = within(path);
    if (!place || files.erase(*place) + folders.erase(*place) == 0)
        return false;
    journal.add("delete", *place);
    return true;
}

bool Files::createFolder(std::string_view path)
{
    const auto place = within(path);
    if (!place || gives.get("createFolder", "true") == "false")
        return false;
    folders.insert(*place);
    return true;
}

bool Files::put(std::string_view path, std::string_view text)
{
    const auto place = within(path);
    if (place)
        files.insert_or_assign(*place, text);
    return place.has_value();
}

bool Files::changeTable(std::string_view table, const boost::json::value& rows)
{
    const std::string path = fmt::format("client/res/prop_data/{}.json", table);
    const std::optional<std::string> text = readPackaged(path);
    if (!text)
        return false;
    boost::json::value content = records::parse(*text).value_or(nullptr);
    if (rows.is_null())
        content.emplace_object();
    else
        layOver(content, rows);
    changedTables[path] = records::print(content);
    return true;
}

std::filesystem::path projectFolder()
{
    return SOURCE_FOLDER;
}

} // namespace scripted
