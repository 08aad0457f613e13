#include "platform/desktop/JsonUserDefault.h"

#include "platform/common/WholeFile.h"

#include <boost/json.hpp>
#include <fmt/format.h>

namespace platform {

JsonUserDefault::JsonUserDefault(std::filesystem::path path, Log log)
    : file(std::move(path)), log(std::move(log)), writer(file)
{
    read();
}

JsonUserDefault::~JsonUserDefault()
{
    flush();
}

void JsonUserDefault::read()
{
    const std::optional<std::string> text = readWhole(file);
    if (!text)
        return;
    boost::system::error_code fault;
    const boost::json::value stored = boost::json::parse(*text, fault);
    if (fault || !stored.is_object()) {
        // Kept for whoever can mend it, since the next flush takes its place.
        std::filesystem::path aside = file;
        aside += ".damaged";
        std::error_code error;
        std::filesystem::rename(file, aside, error);
        log(fmt::format("{} is damaged; the settings begin anew", file.string()));
        return;
    }
    for (const auto& [key, value] : stored.get_object()) {
        if (value.is_string())
            values[std::string(key)] = std::string(value.get_string());
        else if (value.is_int64())
            values[std::string(key)] = value.get_int64();
    }
}

std::int64_t JsonUserDefault::getInteger(std::string_view key, std::int64_t otherwise) const
{
    const auto found = values.find(key);
    const auto* value = found == values.end() ? nullptr : std::get_if<std::int64_t>(&found->second);
    return value ? *value : otherwise;
}

std::string JsonUserDefault::getString(std::string_view key, std::string_view otherwise) const
{
    const auto found = values.find(key);
    const auto* value = found == values.end() ? nullptr : std::get_if<std::string>(&found->second);
    return value ? *value : std::string(otherwise);
}

void JsonUserDefault::set(std::string_view key, Value value)
{
    const auto found = values.find(key);
    if (found != values.end() && found->second == value)
        return;
    values.insert_or_assign(std::string(key), std::move(value));
    changed = true;
}

void JsonUserDefault::setInteger(std::string_view key, std::int64_t value)
{
    set(key, value);
}

void JsonUserDefault::setString(std::string_view key, std::string_view value)
{
    set(key, std::string(value));
}

void JsonUserDefault::flush()
{
    if (!changed && !writer.hasFailed())
        return;
    boost::json::object stored;
    for (const auto& entry : values)
        std::visit([&](const auto& plain) { stored[entry.first] = plain; }, entry.second);
    if (writer.hasFailed())
        log(fmt::format("{} could not be written", file.string()));
    writer.write(boost::json::serialize(stored));
    changed = false;
}

} // namespace platform
