#pragma once

#include "base/src/records/Fields.h"

#include <boost/json.hpp>

#include <array>
#include <charconv>
#include <cmath>
#include <cstdint>
#include <limits>
#include <map>
#include <optional>
#include <string>
#include <vector>

// Records to JSON and back, by their FIELDS. Reading is lenient, since the texts come from outside: a member that is
// absent or does not fit keeps its default, a number may stand as a text, and members that nobody knows are ignored.
namespace records {

namespace json = boost::json;

std::optional<json::value> parse(std::string_view text);
std::string print(const json::value& value);
std::optional<double> toNumber(const json::value& value);
std::optional<std::string> toText(const json::value& value);

template <class Type>
bool read(const json::value& value, Type& result);

template <class Type>
struct IsVector : std::false_type {
};
template <class Item>
struct IsVector<std::vector<Item>> : std::true_type {
};
template <class Type>
struct IsArray : std::false_type {
};
template <class Item, std::size_t Count>
struct IsArray<std::array<Item, Count>> : std::true_type {
};
template <class Type>
struct IsMap : std::false_type {
};
template <class Key, class Item>
struct IsMap<std::map<Key, Item>> : std::true_type {
};
template <class Type>
struct IsOptional : std::false_type {
};
template <class Item>
struct IsOptional<std::optional<Item>> : std::true_type {
};

// A whole number, exactly as the key text of a table spells it: no sign, no leading zeros.
template <std::integral Key>
std::optional<Key> keyNumber(std::string_view text)
{
    Key key{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), key);
    if (error != std::errc{} || end != text.data() + text.size() || (text.size() > 1 && text.front() == '0'))
        return std::nullopt;
    return key;
}

template <class Type>
bool readNumber(const json::value& value, Type& result)
{
    if constexpr (std::is_integral_v<Type>) {
        if (const auto* whole = value.if_int64()) { // exact beyond 2^53, where a double is not
            if (!std::in_range<Type>(*whole))
                return false;
            result = static_cast<Type>(*whole);
            return true;
        }
    }
    const std::optional<double> number = toNumber(value);
    if (!number)
        return false;
    if constexpr (std::is_integral_v<Type>) {
        const double whole = std::trunc(*number);
        if (!(whole >= static_cast<double>(std::numeric_limits<Type>::min()) &&
              whole < static_cast<double>(std::numeric_limits<Type>::max()) + 1.0))
            return false;
        result = static_cast<Type>(whole);
    } else {
        result = static_cast<Type>(*number);
    }
    return true;
}

template <class Type>
bool readMap(const json::value& value, Type& result)
{
    const json::object* object = value.if_object();
    if (!object)
        return false;
    result.clear();
    for (const auto& [name, member] : *object) {
        typename Type::mapped_type item{};
        if (!read(member, item))
            continue;
        if constexpr (std::is_same_v<typename Type::key_type, std::string>)
            result.insert_or_assign(std::string(name), std::move(item));
        else if (const auto key = keyNumber<typename Type::key_type>(std::string_view(name.data(), name.size())))
            result.insert_or_assign(*key, std::move(item));
    }
    return true;
}

template <class Type>
bool readList(const json::value& value, Type& result)
{
    const json::array* list = value.if_array();
    if (!list) // an empty list is often written as an empty object
        return value.is_object() && value.get_object().empty();
    if constexpr (IsVector<Type>::value) {
        result.clear();
        result.reserve(list->size());
        for (const json::value& member : *list) {
            typename Type::value_type item{};
            if (read(member, item))
                result.push_back(std::move(item));
        }
    } else {
        for (std::size_t index = 0; index < std::min(result.size(), list->size()); ++index)
            read((*list)[index], result[index]);
    }
    return true;
}

// A record with numbered keys beside named ones has a member `rows`, a map, which its FIELDS do not list.
template <class Type>
concept HasNumberedRows = Type::numberedRows && requires(Type record)
{
    requires IsMap<std::remove_cvref_t<decltype(record.rows)>>::value;
};

template <class Type>
bool read(const json::value& value, Type& result)
{
    if constexpr (std::is_same_v<Type, json::value>) {
        result = value;
        return true;
    } else if constexpr (IsOptional<Type>::value) {
        if (value.is_null())
            return true;
        typename Type::value_type item{};
        if (!read(value, item))
            return false;
        result = std::move(item);
        return true;
    } else if constexpr (std::is_same_v<Type, bool>) {
        if (const bool* flag = value.if_bool()) {
            result = *flag;
            return true;
        }
        const std::optional<double> number = toNumber(value);
        if (number)
            result = *number != 0;
        return number.has_value();
    } else if constexpr (std::is_arithmetic_v<Type>) {
        return readNumber(value, result);
    } else if constexpr (std::is_same_v<Type, std::string>) {
        std::optional<std::string> text = toText(value);
        if (text)
            result = std::move(*text);
        return text.has_value();
    } else if constexpr (IsMap<Type>::value) {
        return readMap(value, result);
    } else if constexpr (IsVector<Type>::value || IsArray<Type>::value) {
        return readList(value, result);
    } else {
        static_assert(Record<Type>, "a record lists its members with FIELDS");
        const json::object* object = value.if_object();
        if (!object)
            return false;
        Type::visit(result, [object](std::string_view name, auto& member) {
            if (const json::value* found = object->if_contains(json::string_view(name.data(), name.size())))
                read(*found, member);
        });
        if constexpr (HasNumberedRows<Type>)
            readMap(value, result.rows);
        return true;
    }
}

template <class Type>
json::value write(const Type& value)
{
    if constexpr (std::is_same_v<Type, json::value>) {
        return value;
    } else if constexpr (IsOptional<Type>::value) {
        return value ? write(*value) : json::value(nullptr);
    } else if constexpr (std::is_same_v<Type, bool>) {
        return json::value(value);
    } else if constexpr (std::is_integral_v<Type>) {
        return json::value(static_cast<std::int64_t>(value));
    } else if constexpr (std::is_floating_point_v<Type>) {
        if (value == std::trunc(value) && std::abs(value) < 9e15) // 100, not 1E2
            return json::value(static_cast<std::int64_t>(value));
        return json::value(static_cast<double>(value));
    } else if constexpr (std::is_same_v<Type, std::string>) {
        return json::value(json::string_view(value.data(), value.size()));
    } else if constexpr (IsMap<Type>::value) {
        json::object object;
        for (const auto& [key, item] : value) {
            if constexpr (std::is_same_v<typename Type::key_type, std::string>)
                object[key] = write(item);
            else
                object[std::to_string(key)] = write(item);
        }
        return object;
    } else if constexpr (IsVector<Type>::value || IsArray<Type>::value) {
        json::array list;
        for (const auto& item : value)
            list.push_back(write(item));
        return list;
    } else {
        static_assert(Record<Type>, "a record lists its members with FIELDS");
        json::object object;
        Type::visit(value, [&object](std::string_view name, const auto& member) {
            using Member = std::remove_cvref_t<decltype(member)>;
            if constexpr (IsOptional<Member>::value) {
                if (!member)
                    return;
            }
            object[json::string_view(name.data(), name.size())] = write(member);
        });
        if constexpr (HasNumberedRows<Type>) {
            for (const auto& [key, row] : value.rows)
                object[std::to_string(key)] = write(row);
        }
        return object;
    }
}

template <class Type>
std::optional<Type> fromValue(const json::value& value)
{
    Type result{};
    if (!read(value, result))
        return std::nullopt;
    return result;
}

// The record that a JSON text holds, or nothing when it is no JSON or of another shape.
template <class Type>
std::optional<Type> fromJson(std::string_view text)
{
    json::monotonic_resource memory;
    boost::system::error_code error;
    const json::value value = json::parse(json::string_view(text.data(), text.size()), error, &memory);
    return error ? std::nullopt : fromValue<Type>(value);
}

template <class Type>
std::string toJson(const Type& record)
{
    return print(write(record));
}

} // namespace records
