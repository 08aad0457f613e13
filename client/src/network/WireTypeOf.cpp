#include "client/src/network/WireTypeOf.h"

void FieldLister::add(std::string_view name, const WireType& type, const void* member) const
{
    const auto offset = static_cast<const std::byte*>(member) - static_cast<const std::byte*>(record);
    schema.fields.push_back({.k = name, .t = &type, .offset = static_cast<std::size_t>(offset)});
    schema.least += leastBytes(type);
}
