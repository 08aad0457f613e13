#include "platform/scripted/Files.h"

#include "platform/common/WholeFile.h"
#include "platform/common/Within.h"
#include "platform/scripted/Gives.h"
#include "platform/scripted/Journal.h"
#include "platform/scripted/LayOver.h"

#include <boost/json.hpp>
#include <fmt/format.h>

namespace scripted {

namespace {

std::string pathOf(std::string_view table)
{
    return fmt::format("client/res/prop_data/{}.json", table);
}

// The name under which a file or folder is known here.
std::optional<std::string> nameOf(std::string_view path)
{
    const auto place = platform::within(path);
    if (!place)
        return std::nullopt;
    std::string name = place->string();
    if (name.ends_with('/'))
        name.pop_back();
    return name;
}

} // namespace

std::optional<std::string> Files::readPackaged(std::string_view path) const
{
    const auto place = nameOf(path);
    if (!place)
        return std::nullopt;
    if (const auto changed = changedTables.find(*place); changed != changedTables.end())
        return changed->second;
    return platform::readWhole(projectFolder() / *place);
}

std::optional<std::string> Files::read(std::string_view path) const
{
    const auto place = nameOf(path);
    const auto found = place ? files.find(*place) : files.end();
    return found == files.end() ? std::nullopt : std::optional(found->second);
}

bool Files::exists(std::string_view path) const
{
    const auto place = nameOf(path);
    if (!place)
        return false;
    const auto inside = files.lower_bound(*place + "/");
    return files.contains(*place) || folders.contains(*place) ||
           (inside != files.end() && inside->first.starts_with(*place + "/"));
}

bool Files::write(std::string_view path, std::string_view text)
{
    const auto place = nameOf(path);
    if (!place || gives.get("write", "true") == "false")
        return false;
    files.insert_or_assign(*place, text);
    journal.add("write", fmt::format("{} {}", *place, text));
    return true;
}

bool Files::remove(std::string_view path)
{
    const auto place = nameOf(path);
    if (!place || files.erase(*place) + folders.erase(*place) == 0)
        return false;
    journal.add("delete", *place);
    return true;
}

bool Files::createFolder(std::string_view path)
{
    const auto place = nameOf(path);
    if (!place || gives.get("createFolder", "true") == "false")
        return false;
    folders.insert(*place);
    return true;
}

bool Files::put(std::string_view path, std::string_view text)
{
    const auto place = nameOf(path);
    if (place)
        files.insert_or_assign(*place, text);
    return place.has_value();
}

bool Files::changeTable(std::string_view table, const boost::json::value& rows)
{
    const std::string path = pathOf(table);
    const std::optional<std::string> text = readPackaged(path);
    if (!text)
        return false;
    boost::json::value content = boost::json::parse(*text);
    if (rows.is_null())
        content.emplace_object();
    else
        layOver(content, rows);
    changedTables[path] = boost::json::serialize(content);
    return true;
}

std::filesystem::path projectFolder()
{
    return SOURCE_FOLDER;
}

std::string shippedTable(std::string_view table)
{
    return platform::readWhole(projectFolder() / pathOf(table)).value_or("");
}

} // namespace scripted
