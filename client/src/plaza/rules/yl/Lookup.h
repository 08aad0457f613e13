#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <random>
#include <utility>
#include <vector>

// Finding records in lists by their `ID`, and drawing from them.
namespace yl {

// The first such record, or null.
template <class List>
auto* TableFindByID(List& list, std::int64_t id)
{
    const auto found = std::ranges::find_if(list, [id](const auto& record) { return record.ID == id; });
    return found == list.end() ? nullptr : &*found;
}

template <class List>
auto* TableFindByID1(List& list, std::int64_t id, std::int64_t role_id)
{
    const auto found = std::ranges::find_if(
        list, [id, role_id](const auto& record) { return record.ID == id && record.role_id == role_id; });
    return found == list.end() ? nullptr : &*found;
}

// The place of the first such record, counted from 1 as the player hears it; -1 when there is none.
template <class List>
std::int32_t GetTableIndexByID(const List& list, std::int64_t id)
{
    const auto found = std::ranges::find_if(list, [id](const auto& record) { return record.ID == id; });
    return found == list.end() ? -1 : static_cast<std::int32_t>(found - list.begin()) + 1;
}

// Appends some entries of the pool in random order, none of them twice. The pool's own order changes.
template <class Entry, class Random>
void RandFetch(std::vector<Entry>& output, std::size_t count, std::vector<Entry>& pool, Random& random)
{
    for (std::size_t next = 0; next < std::min(count, pool.size()); ++next) {
        std::uniform_int_distribution<std::size_t> rest(next, pool.size() - 1);
        std::swap(pool[next], pool[rest(random)]);
        output.push_back(pool[next]);
    }
}

} // namespace yl
