#include "client/src/network/Codec.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstring>
#include <limits>
#include <type_traits>

static_assert(std::endian::native == std::endian::little, "frames are little-endian, and so is every phone");

namespace {

// The bytes of the well-formed character at the front of a text, or 0.
std::size_t characterLength(std::string_view text)
{
    const auto byte = [text](std::size_t index) { return static_cast<unsigned char>(text[index]); };
    const unsigned char first = byte(0);
    if (first < 0x80)
        return 1;
    const std::size_t length = first < 0xC2 ? 0 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : first < 0xF5 ? 4 : 0;
    if (length == 0 || text.size() < length)
        return 0;
    for (std::size_t index = 1; index < length; ++index)
        if ((byte(index) & 0xC0) != 0x80)
            return 0;
    const bool overlong = (first == 0xE0 && byte(1) < 0xA0) || (first == 0xF0 && byte(1) < 0x90);
    const bool noCharacter = (first == 0xED && byte(1) >= 0xA0) || (first == 0xF4 && byte(1) >= 0x90);
    return overlong || noCharacter ? 0 : length;
}

// A text from outside, without the bytes that belong to no character: one broken name must not cost a whole list.
void assignText(std::string& result, std::string_view text)
{
    result.clear();
    std::size_t good = 0;
    while (good < text.size()) {
        if (const std::size_t length = characterLength(text.substr(good))) {
            good += length;
            continue;
        }
        result.append(text.substr(0, good));
        text.remove_prefix(good + 1);
        good = 0;
    }
    result.append(text);
}

} // namespace

std::size_t leastBytes(const WireType& type)
{
    switch (type.form) {
    case WireForm::Byte:
    case WireForm::Boolean:
    case WireForm::VInt32:
    case WireForm::VInt64:
    case WireForm::VUInt32:
    case WireForm::VUInt64:
        return 1;
    case WireForm::Short:
    case WireForm::UShort:
    case WireForm::VString:
    case WireForm::Array:
        return 2;
    case WireForm::Int32:
    case WireForm::UInt32:
    case WireForm::Float:
        return 4;
    case WireForm::Double:
    case WireForm::Int64:
    case WireForm::UInt64:
        return 8;
    case WireForm::String:
        return type.count;
    case WireForm::Table:
        return type.schema().least;
    case WireForm::Repeated:
        return type.count * leastBytes(*type.element);
    case WireForm::Optional:
        return 0;
    }
    return 0;
}

// Its bytes are copied as they are. Numbers with a fraction are looked at one by one: not all are numbers.
bool isPlain(const WireType& type)
{
    switch (type.form) {
    case WireForm::Byte:
    case WireForm::Short:
    case WireForm::UShort:
    case WireForm::Int32:
    case WireForm::UInt32:
    case WireForm::Int64:
    case WireForm::UInt64:
        return true;
    case WireForm::Repeated:
        return isPlain(*type.element);
    case WireForm::Table:
        return type.schema().parts.size() == 1 && type.schema().parts.front().bytes == type.size;
    default:
        return false;
    }
}

template <class Number>
void FrameWriter::number(const void* value)
{
    frame.append(static_cast<const char*>(value), sizeof(Number));
}

void FrameWriter::count(std::size_t count)
{
    overflow = overflow || count > std::numeric_limits<std::uint16_t>::max();
    const auto written = static_cast<std::uint16_t>(count);
    number<std::uint16_t>(&written);
}

void FrameWriter::varInt(std::uint64_t value)
{
    for (; value >= 0x80; value >>= 7)
        frame.push_back(static_cast<char>(value | 0x80));
    frame.push_back(static_cast<char>(value));
}

namespace {

// Numbers near 0 are short whatever their sign: 0, -1, 1, -2 become 0, 1, 2, 3.
template <class Number>
std::uint64_t zigzag(const void* value)
{
    const std::int64_t number = *static_cast<const Number*>(value);
    return (static_cast<std::uint64_t>(number) << 1) ^ static_cast<std::uint64_t>(number >> 63);
}

} // namespace

void FrameWriter::make_netData(const WireType& type, const void* value)
{
    switch (type.form) {
    case WireForm::Byte:
    case WireForm::Boolean:
        return number<std::uint8_t>(value);
    case WireForm::Short:
    case WireForm::UShort:
        return number<std::uint16_t>(value);
    case WireForm::Int32:
    case WireForm::UInt32:
    case WireForm::Float:
        return number<std::uint32_t>(value);
    case WireForm::Double:
    case WireForm::Int64:
    case WireForm::UInt64:
        return number<std::uint64_t>(value);
    case WireForm::VInt32:
        return varInt(zigzag<std::int32_t>(value));
    case WireForm::VInt64:
        return varInt(zigzag<std::int64_t>(value));
    case WireForm::VUInt32:
        return varInt(*static_cast<const std::uint32_t*>(value));
    case WireForm::VUInt64:
        return varInt(*static_cast<const std::uint64_t*>(value));
    case WireForm::VString: {
        const auto& text = *static_cast<const std::string*>(value);
        count(text.size());
        frame += text;
        return;
    }
    case WireForm::String: {
        std::string_view text = *static_cast<const std::string*>(value);
        if (text.size() > type.count) {
            std::size_t end = type.count;
            while (end > 0 && (static_cast<unsigned char>(text[end]) & 0xC0) == 0x80)
                --end;
            text = text.substr(0, end);
        }
        frame += text;
        frame.append(type.count - text.size(), '\0');
        return;
    }
    case WireForm::Table:
        return record(type.schema(), value);
    case WireForm::Array:
    case WireForm::Repeated: {
        const std::size_t elements = type.container ? type.container->count(value) : type.count;
        const auto* element = static_cast<const std::byte*>(type.container ? type.container->first(value) : value);
        if (type.form == WireForm::Array)
            count(elements);
        if (isPlain(*type.element)) {
            frame.append(reinterpret_cast<const char*>(element), elements * type.element->size);
            return;
        }
        for (std::size_t index = 0; index < elements; ++index, element += type.element->size)
            make_netData(*type.element, element);
        return;
    }
    case WireForm::Optional:
        if (const void* present = type.container->first(value))
            return make_netData(*type.element, present);
        frame.append(leastBytes(*type.element), '\0');
        return;
    }
}

void FrameWriter::record(const Schema& schema, const void* value)
{
    for (const Part& part : schema.parts) {
        const void* member = static_cast<const std::byte*>(value) + part.offset;
        if (part.type && part.type->form == WireForm::Optional && part.type->container->count(member) == 0)
            trimmed = std::min(trimmed, frame.size());
        else if (!part.type || part.type->form != WireForm::Table)
            trimmed = std::string::npos;
        if (part.type)
            make_netData(*part.type, member);
        else
            frame.append(static_cast<const char*>(member), part.bytes);
    }
}

void FrameWriter::finish()
{
    if (trimmed != std::string::npos)
        frame.resize(trimmed);
}

bool FrameReader::take(std::size_t count, std::string_view& value)
{
    if (rest.size() < count)
        return false;
    value = rest.substr(0, count);
    rest.remove_prefix(count);
    return true;
}

bool FrameReader::bytesInto(void* value, std::size_t count)
{
    if (rest.size() < count)
        return false;
    std::memcpy(value, rest.data(), count);
    rest.remove_prefix(count);
    return true;
}

template <class Number>
bool FrameReader::numberInto(void* value)
{
    return bytesInto(value, sizeof(Number));
}

template <class Number>
bool FrameReader::number(Number& value)
{
    return numberInto<Number>(&value);
}

template bool FrameReader::number(std::uint16_t&);

bool FrameReader::text(std::string_view& value)
{
    std::uint16_t length = 0;
    return number(length) && take(length, value);
}

template <class Number>
bool FrameReader::varIntInto(void* value)
{
    std::uint64_t bits = 0;
    for (unsigned shift = 0; shift < 64; shift += 7) {
        std::uint8_t byte = 0;
        if (!numberInto<std::uint8_t>(&byte))
            return false;
        bits |= static_cast<std::uint64_t>(byte & 0x7F) << shift;
        if (byte >= 0x80)
            continue;
        if constexpr (std::is_signed_v<Number>)
            bits = (bits >> 1) ^ (0 - (bits & 1));
        const auto number = static_cast<Number>(bits);
        std::memcpy(value, &number, sizeof(number));
        return static_cast<std::uint64_t>(number) == bits; // else it does not fit
    }
    return false;
}

bool FrameReader::read_netData(const WireType& type, void* value)
{
    switch (type.form) {
    case WireForm::Byte:
        return numberInto<std::uint8_t>(value);
    case WireForm::Boolean: {
        std::uint8_t byte = 0;
        if (!numberInto<std::uint8_t>(&byte))
            return false;
        *static_cast<bool*>(value) = byte != 0;
        return true;
    }
    case WireForm::Short:
    case WireForm::UShort:
        return numberInto<std::uint16_t>(value);
    case WireForm::Int32:
    case WireForm::UInt32:
        return numberInto<std::uint32_t>(value);
    case WireForm::Float:
        return numberInto<float>(value) && std::isfinite(*static_cast<const float*>(value));
    case WireForm::Double:
        return numberInto<double>(value) && std::isfinite(*static_cast<const double*>(value));
    case WireForm::Int64:
    case WireForm::UInt64:
        return numberInto<std::uint64_t>(value);
    case WireForm::VInt32:
        return varIntInto<std::int32_t>(value);
    case WireForm::VInt64:
        return varIntInto<std::int64_t>(value);
    case WireForm::VUInt32:
        return varIntInto<std::uint32_t>(value);
    case WireForm::VUInt64:
        return varIntInto<std::uint64_t>(value);
    case WireForm::VString: {
        std::string_view found;
        if (!text(found))
            return false;
        assignText(*static_cast<std::string*>(value), found);
        return true;
    }
    case WireForm::String: {
        std::string_view found;
        if (!take(type.count, found))
            return false;
        assignText(*static_cast<std::string*>(value), found.substr(0, found.find('\0')));
        return true;
    }
    case WireForm::Table:
        for (const Part& part : type.schema().parts) {
            void* member = static_cast<std::byte*>(value) + part.offset;
            if (part.type ? !read_netData(*part.type, member) : !bytesInto(member, part.bytes))
                return false;
        }
        return true;
    case WireForm::Array: {
        std::uint16_t count = 0;
        if (!number(count) || count * std::max<std::size_t>(1, leastBytes(*type.element)) > rest.size())
            return false;
        return elements(*type.element, type.container->fill(value, count), count);
    }
    case WireForm::Repeated:
        return elements(*type.element, value, type.count);
    case WireForm::Optional:
        return rest.empty() || read_netData(*type.element, type.container->fill(value, 1));
    }
    return false;
}

bool FrameReader::elements(const WireType& type, void* first, std::size_t count)
{
    if (count > 0 && isPlain(type))
        return bytesInto(first, count * type.size);
    auto* element = static_cast<std::byte*>(first);
    for (; count > 0; --count, element += type.size)
        if (!read_netData(type, element))
            return false;
    return true;
}
