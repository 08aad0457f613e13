#include "client/src/network/MessageJson.h"

#include "base/src/records/Json.h"

#include <fmt/format.h>

namespace {

namespace json = boost::json;

template <class Number>
json::value print(const void* value)
{
    return records::write(*static_cast<const Number*>(value));
}

json::value print(const WireType& type, const void* value, JsonTexts texts)
{
    switch (type.form) {
    case WireForm::Byte:
        return print<std::uint8_t>(value);
    case WireForm::Short:
        return print<std::int16_t>(value);
    case WireForm::UShort:
        return print<std::uint16_t>(value);
    case WireForm::Int32:
    case WireForm::VInt32:
        return print<std::int32_t>(value);
    case WireForm::UInt32:
    case WireForm::VUInt32:
        return print<std::uint32_t>(value);
    case WireForm::Int64:
    case WireForm::VInt64:
        return print<std::int64_t>(value);
    case WireForm::UInt64:
    case WireForm::VUInt64:
        return json::value(*static_cast<const std::uint64_t*>(value));
    case WireForm::Float:
        return print<float>(value);
    case WireForm::Double:
        return print<double>(value);
    case WireForm::Boolean:
        return print<bool>(value);
    case WireForm::VString:
    case WireForm::String: {
        const auto& text = *static_cast<const std::string*>(value);
        if (texts == JsonTexts::AsJson && (text.starts_with('{') || text.starts_with('[')))
            if (std::optional<json::value> inner = records::parse(text))
                return *std::move(inner);
        return records::write(text);
    }
    case WireForm::Table: {
        json::object object;
        for (const MsgFieldSpec& field : type.schema().fields) {
            const void* member = static_cast<const std::byte*>(value) + field.offset;
            if (field.t->form == WireForm::Optional && field.t->container->count(member) == 0)
                continue;
            object[json::string_view(field.k.data(), field.k.size())] = print(*field.t, member, texts);
        }
        return object;
    }
    case WireForm::Array:
    case WireForm::Repeated: {
        json::array list;
        const auto* element = static_cast<const std::byte*>(type.container ? type.container->first(value) : value);
        std::size_t count = type.container ? type.container->count(value) : type.count;
        for (; count > 0; --count, element += type.element->size)
            list.push_back(print(*type.element, element, texts));
        return list;
    }
    case WireForm::Optional:
        return print(*type.element, type.container->first(value), texts);
    }
    return nullptr;
}

template <class Value>
bool read(const json::value& from, void* value)
{
    return records::read(from, *static_cast<Value*>(value));
}

// Gives false for a value that the type can't hold, and names the members that were skipped in the fault.
bool read(const WireType& type, void* value, const json::value& from, std::string& fault);

bool readRecord(const Schema& schema, void* record, const json::value& from, std::string& fault)
{
    const json::object* object = from.if_object();
    if (!object)
        return false;
    for (const auto& [key, member] : *object) {
        const std::string_view name(key.data(), key.size());
        const auto field = std::ranges::find(schema.fields, name, &MsgFieldSpec::k);
        if (field == schema.fields.end() ||
            !read(*field->t, static_cast<std::byte*>(record) + field->offset, member, fault))
            fault += fmt::format(" {}={}", name, records::print(member));
    }
    return true;
}

bool readElements(const WireType& type, void* value, const json::value& from, std::string& fault)
{
    const json::array* list = from.if_array();
    if (!list || (type.form == WireForm::Repeated && list->size() > type.count))
        return false;
    auto* element = static_cast<std::byte*>(type.container ? type.container->fill(value, list->size()) : value);
    for (const json::value& item : *list) {
        if (!read(*type.element, element, item, fault))
            return false;
        element += type.element->size;
    }
    return true;
}

bool read(const WireType& type, void* value, const json::value& from, std::string& fault)
{
    switch (type.form) {
    case WireForm::Byte:
        return read<std::uint8_t>(from, value);
    case WireForm::Short:
        return read<std::int16_t>(from, value);
    case WireForm::UShort:
        return read<std::uint16_t>(from, value);
    case WireForm::Int32:
    case WireForm::VInt32:
        return read<std::int32_t>(from, value);
    case WireForm::UInt32:
    case WireForm::VUInt32:
        return read<std::uint32_t>(from, value);
    case WireForm::Int64:
    case WireForm::VInt64:
        return read<std::int64_t>(from, value);
    case WireForm::UInt64:
    case WireForm::VUInt64:
        if (const std::uint64_t* large = from.if_uint64()) {
            *static_cast<std::uint64_t*>(value) = *large;
            return true;
        }
        return read<std::uint64_t>(from, value);
    case WireForm::Float:
        return read<float>(from, value);
    case WireForm::Double:
        return read<double>(from, value);
    case WireForm::Boolean:
        return read<bool>(from, value);
    case WireForm::VString:
    case WireForm::String:
        if (!from.is_object() && !from.is_array())
            return read<std::string>(from, value);
        *static_cast<std::string*>(value) = records::print(from);
        return true;
    case WireForm::Table:
        return readRecord(type.schema(), value, from, fault);
    case WireForm::Array:
    case WireForm::Repeated:
        return readElements(type, value, from, fault);
    case WireForm::Optional:
        return from.is_null() || read(*type.element, type.container->fill(value, 1), from, fault);
    }
    return false;
}

} // namespace

std::optional<std::string> frameFromJson(std::string_view name, std::string_view json, std::string& fault)
{
    const bool isList = name.ends_with("[]");
    const MessageType* type = NetData::find(name.substr(0, name.size() - (isList ? 2 : 0)));
    if (!type) {
        fault = fmt::format("no message {}", name);
        return std::nullopt;
    }
    const std::optional<json::value> value = records::parse(json.empty() ? (isList ? "[]" : "{}") : json);
    if (!value || value->is_array() != isList) {
        fault = fmt::format("{} needs a JSON {}", name, isList ? "list" : "record");
        return std::nullopt;
    }
    Records records(*type, isList ? value->get_array().size() : 1);
    fault.clear();
    const auto add = [&](const json::value& record) { return read(*type->record, records.append(), record, fault); };
    if (isList ? !std::ranges::all_of(value->get_array(), add) : !add(*value)) {
        fault = fmt::format("{} needs records", name);
        return std::nullopt;
    }
    std::string frame;
    if (isList ? NetData::writeListFrame(frame, *type, records.first(), records.size())
               : NetData::writeFrame(frame, *type, records.first()))
        return frame;
    fault = fmt::format("{} is too long", name);
    return std::nullopt;
}

std::optional<FrameText> frameToJson(std::string_view frame, JsonTexts texts, std::string& fault)
{
    const std::string_view name = frame.substr(std::min<std::size_t>(frame.size(), 6));
    const auto catalogue = name.starts_with("c2s_") ? NetData::Catalogue::C2S_MsgMgr : NetData::Catalogue::S2C_MsgMgr;
    const std::optional<NetMessage> message = NetData::readFrame(frame, catalogue, fault);
    if (!message)
        return std::nullopt;
    FrameText result{.channel = message->types, .name = std::string(message->name) + (message->isList ? "[]" : "")};
    json::array list;
    const WireType& type = *message->body.type.record;
    const auto* record = static_cast<const std::byte*>(message->body.first());
    for (std::size_t count = message->body.size(); count > 0; --count, record += type.size)
        list.push_back(print(type, record, texts));
    result.json = records::print(message->isList ? json::value(std::move(list)) : list.front());
    return result;
}
