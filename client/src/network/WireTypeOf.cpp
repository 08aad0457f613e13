#include "client/src/network/WireTypeOf.h"

void FieldLister::add(std::string_view name, const WireType& type, const void* member) const
{
    const auto offset = static_cast<const std::byte*>(member) - static_cast<const std::byte*>(record);
    schema.fields.push_back({.k = name, .t = &type, .offset = static_cast<std::size_t>(offset)});
    schema.least += leastBytes(type);
    const auto start = static_cast<std::size_t>(offset);
    if (!isPlain(type))
        schema.parts.push_back({.type = &type, .offset = start, .bytes = 0});
    else if (!schema.parts.empty() && !schema.parts.back().type &&
             schema.parts.back().offset + schema.parts.back().bytes == start)
        schema.parts.back().bytes += type.size;
    else
        schema.parts.push_back({.type = nullptr, .offset = start, .bytes = type.size});
}
