#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Util {

// A typed name without white space and punctuation, ASCII or full-width. May be empty.
std::string checkNickName(std::string_view name);

// True during the first second of a game day.
bool IsZero(std::int64_t server_time);

// The entries of several lists as one list, list after list in the order of their keys.
template <class Key, class Entry>
std::vector<Entry> transfMoreToOneArray(const std::map<Key, std::vector<Entry>>& lists)
{
    std::vector<Entry> all;
    for (const auto& [key, list] : lists)
        all.insert(all.end(), list.begin(), list.end());
    return all;
}

} // namespace Util
