#include "platform/scripted/LayOver.h"

#include <boost/json.hpp>

#include <charconv>

namespace scripted {

namespace json = boost::json;

namespace {

void layOverList(json::array& list, const json::object& above)
{
    for (const auto& [name, member] : above) {
        std::size_t place = 0;
        std::from_chars(name.data(), name.data() + name.size(), place);
        if (place > list.size())
            list.resize(place);
        if (place > 0) {
            layOver(list[place - 1], member);
            continue;
        }
        if (list.empty())
            list.emplace_back(nullptr);
        for (json::value& record : list)
            layOver(record, json::object{{name, member}});
    }
}

} // namespace

void layOver(json::value& below, const json::value& above)
{
    const json::object* changes = above.if_object();
    if (!changes) {
        below = above;
        return;
    }
    if (json::array* list = below.if_array())
        return layOverList(*list, *changes);
    if (!below.is_object())
        below.emplace_object();
    json::object& record = below.get_object();
    for (const auto& [name, member] : *changes) {
        if (member.is_null())
            record.erase(name);
        else
            layOver(record[name], member);
    }
}

} // namespace scripted
