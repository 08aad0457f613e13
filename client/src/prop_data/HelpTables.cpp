#include "client/src/prop_data/Decode.h"
#include "client/src/prop_data/prop_help_catalog.h"
#include "client/src/prop_data/prop_help_content.h"

namespace prop_data {

template std::shared_ptr<const std::map<std::int32_t, HelpCatalogRow>> decode(std::string_view);
template std::shared_ptr<const std::map<std::int32_t, HelpContentRow>> decode(std::string_view);

} // namespace prop_data
