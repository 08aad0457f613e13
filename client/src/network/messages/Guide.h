/*
 * Tells the server a guide_id and brings one back with a refresh text, both over the guide's own
 * channel.
 */
#pragma once

#include "base/src/records/Fields.h"
#include "client/src/network/NetData.h"

#include <cstdint>
#include <string>

struct c2s_guide_update {
    static constexpr Channel channel = MSG_TYPE_Guide;
    std::int32_t guide_id = 0;
    FIELDS(guide_id)
};

struct s2c_guide_info {
    static constexpr Channel channel = MSG_TYPE_Guide;
    std::int32_t guide_id = 0;
    std::string refresh;
    FIELDS(guide_id, refresh)
};
