#include "client/src/prop_data/Decode.h"
#include "client/src/prop_data/prop_item.h"
#include "client/src/prop_data/prop_item_effect.h"

namespace prop_data {

template std::shared_ptr<const std::map<std::int32_t, ItemRow>> decode(std::string_view);
template std::shared_ptr<const ItemEffectTable> decode(std::string_view);

} // namespace prop_data
