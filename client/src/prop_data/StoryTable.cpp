#include "client/src/prop_data/Decode.h"
#include "client/src/prop_data/prop_story.h"

template std::shared_ptr<const prop_data::StoryTable> prop_data::decode(std::string_view);
