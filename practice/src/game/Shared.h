#pragma once

#include "client/src/network/messages/Chat.h"

#include <vector>

namespace practice {

// All that the game server keeps of what isn't one role's own.
struct Shared {
    std::vector<s2c_im_message_body> chat; // what was said to all
    FIELDS(chat)
};

} // namespace practice
