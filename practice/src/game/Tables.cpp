#include "practice/src/game/Tables.h"

#include "client/src/prop_data/Decode.h"

template std::shared_ptr<const std::map<std::int32_t, practice::ActiveRow>> prop_data::decode(std::string_view);
template std::shared_ptr<const std::map<std::int32_t, practice::MailRow>> prop_data::decode(std::string_view);
