#pragma once

#include "base/src/records/Json.h"
#include "client/src/prop_data/Table.h"

// Included only by the .cpp that belongs to a table's rows, which instantiates what it reads:
//     template std::shared_ptr<const std::map<std::int32_t, HeroRow>> prop_data::decode(std::string_view);
namespace prop_data {

template <class T>
std::shared_ptr<const T> decode(std::string_view text)
{
    std::optional<T> content = records::fromJson<T>(text);
    return content ? std::make_shared<const T>(std::move(*content)) : nullptr;
}

} // namespace prop_data
