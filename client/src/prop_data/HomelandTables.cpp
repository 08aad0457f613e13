#include "client/src/prop_data/Decode.h"
#include "client/src/prop_data/prop_farm.h"
#include "client/src/prop_data/prop_farm_effect.h"

namespace prop_data {

template std::shared_ptr<const FarmTable> decode(std::string_view);
template std::shared_ptr<const FarmEffectTable> decode(std::string_view);

} // namespace prop_data
