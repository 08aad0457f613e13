#pragma once

#include "base/src/records/Fields.h"
#include "client/src/network/Codec.h"
#include "client/src/network/WireTypes.h"

#include <array>
#include <optional>

// The C++ type of a member chooses its form in a frame. Only the list of messages includes this.

template <class Type>
struct WireTypeOf;

template <class Type>
inline constexpr WireType wireType = WireTypeOf<Type>::make();

template <class List>
inline constexpr Container listOperations{
    [](void* list, std::size_t count) -> void* { return (*static_cast<List*>(list) = List(count)).data(); },
    [](const void* list) { return static_cast<const List*>(list)->size(); },
    [](const void* list) -> const void* { return static_cast<const List*>(list)->data(); },
};

template <class Optional>
inline constexpr Container optionalOperations{
    [](void* optional, std::size_t) -> void* { return &static_cast<Optional*>(optional)->emplace(); },
    [](const void* optional) -> std::size_t { return static_cast<const Optional*>(optional)->has_value(); },
    [](const void* optional) -> const void* {
        const auto& value = *static_cast<const Optional*>(optional);
        return value ? &*value : nullptr;
    },
};

template <class Type, WireForm Form>
struct PlainWireType {
    static constexpr WireType make() { return {.form = Form, .size = sizeof(Type)}; }
};

// clang-format off
template <> struct WireTypeOf<std::uint8_t> : PlainWireType<std::uint8_t, WireForm::Byte> {};
template <> struct WireTypeOf<std::int16_t> : PlainWireType<std::int16_t, WireForm::Short> {};
template <> struct WireTypeOf<std::uint16_t> : PlainWireType<std::uint16_t, WireForm::UShort> {};
template <> struct WireTypeOf<std::int32_t> : PlainWireType<std::int32_t, WireForm::Int32> {};
template <> struct WireTypeOf<std::uint32_t> : PlainWireType<std::uint32_t, WireForm::UInt32> {};
template <> struct WireTypeOf<float> : PlainWireType<float, WireForm::Float> {};
template <> struct WireTypeOf<double> : PlainWireType<double, WireForm::Double> {};
template <> struct WireTypeOf<std::int64_t> : PlainWireType<std::int64_t, WireForm::Int64> {};
template <> struct WireTypeOf<std::uint64_t> : PlainWireType<std::uint64_t, WireForm::UInt64> {};
template <> struct WireTypeOf<std::string> : PlainWireType<std::string, WireForm::VString> {};
template <> struct WireTypeOf<bool> : PlainWireType<bool, WireForm::Boolean> {};
template <> struct WireTypeOf<VarInt<std::int32_t>> : PlainWireType<VarInt<std::int32_t>, WireForm::VInt32> {};
template <> struct WireTypeOf<VarInt<std::int64_t>> : PlainWireType<VarInt<std::int64_t>, WireForm::VInt64> {};
template <> struct WireTypeOf<VarInt<std::uint32_t>> : PlainWireType<VarInt<std::uint32_t>, WireForm::VUInt32> {};
template <> struct WireTypeOf<VarInt<std::uint64_t>> : PlainWireType<VarInt<std::uint64_t>, WireForm::VUInt64> {};
// clang-format on

template <std::size_t Width>
struct WireTypeOf<FixedText<Width>> {
    static constexpr WireType make()
    {
        return {.form = WireForm::String, .size = sizeof(FixedText<Width>), .count = Width};
    }
};

template <class Element, std::size_t Count>
struct WireTypeOf<std::array<Element, Count>> {
    static constexpr WireType make()
    {
        return {.form = WireForm::Repeated,
                .size = sizeof(std::array<Element, Count>),
                .count = Count,
                .element = &wireType<Element>};
    }
};

template <class Element>
struct WireTypeOf<std::vector<Element>> {
    static constexpr WireType make()
    {
        return {.form = WireForm::Array,
                .size = sizeof(std::vector<Element>),
                .element = &wireType<Element>,
                .container = &listOperations<std::vector<Element>>};
    }
};

template <class Element>
struct WireTypeOf<std::optional<Element>> {
    static constexpr WireType make()
    {
        return {.form = WireForm::Optional,
                .size = sizeof(std::optional<Element>),
                .element = &wireType<Element>,
                .container = &optionalOperations<std::optional<Element>>};
    }
};

struct FieldLister {
    Schema& schema;
    const void* record;
    template <class Member>
    void operator()(std::string_view name, const Member& member) const
    {
        add(name, wireType<Member>, &member);
    }
    void add(std::string_view name, const WireType& type, const void* member) const;
};

template <class Record>
const Schema& schemaOf()
{
    static const Schema schema = [] {
        Schema result;
        const Record record{};
        Record::visit(record, FieldLister{result, &record});
        return result;
    }();
    return schema;
}

template <class Record>
requires records::Record<Record>
struct WireTypeOf<Record> {
    static constexpr WireType make()
    {
        return {.form = WireForm::Table, .size = sizeof(Record), .schema = &schemaOf<Record>};
    }
};
