#pragma once

#include "client/src/network/messages/Chat.h"
#include "practice/src/game/Sect.h"

#include <map>
#include <vector>

namespace practice {

// All that the game server keeps of what isn't one role's own.
struct Shared {
    std::vector<s2c_im_message_body> chat;                              // what was said to all
    std::map<std::int32_t, std::map<std::int32_t, std::int32_t>> votes; // against heroes of the arena, by week and hero
    std::vector<Sect> sects;
    std::int32_t lastSect = 0;
    FIELDS(chat, votes, sects, lastSect)
};

} // namespace practice
