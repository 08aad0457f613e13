#include "platform/scripted/Settings.h"

#include "platform/scripted/Journal.h"

#include <fmt/format.h>

#include <charconv>
#include <utility>

namespace scripted {

std::int64_t UserDefault::getInteger(std::string_view key, std::int64_t otherwise) const
{
    const auto found = values.find(key);
    if (found != values.end())
        std::from_chars(found->second.data(), found->second.data() + found->second.size(), otherwise);
    return otherwise;
}

std::string UserDefault::getString(std::string_view key, std::string_view otherwise) const
{
    const auto found = values.find(key);
    return found == values.end() ? std::string(otherwise) : found->second;
}

void UserDefault::setString(std::string_view key, std::string_view value)
{
    journal.add("save", fmt::format("{} {}", key, value));
    put(key, value);
}

void Secrets::lookup(const std::string& account, std::function<void(std::optional<std::string>)> found)
{
    lookups.emplace_back(account, std::move(found));
}

void Secrets::answerLookups()
{
    for (const auto& [account, found] : std::exchange(lookups, {})) {
        const auto secret = secrets.find(account);
        found(secret == secrets.end() ? std::nullopt : std::optional(secret->second));
    }
}

} // namespace scripted
