#pragma once

#include "base/src/records/Json.h"

// What a message carries as a JSON text. An empty text says nothing, and gives the defaults.
template <class Type>
std::optional<Type> readJsonText(std::string_view text)
{
    return text.empty() ? Type{} : records::fromJson<Type>(text);
}
