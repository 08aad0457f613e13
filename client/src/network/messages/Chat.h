#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>

// Asks for the messages that were missed: those after `offset`. Channel types are 1 the world, 2 the sect, 3 private,
// 5 the team; `channel` is the id of the sect or team.
struct c2s_im_query_message {
    std::int32_t channel_type = 0;
    std::int32_t channel = 0;
    std::int32_t offset = 0;
    FIELDS(channel_type, channel, offset)
};
