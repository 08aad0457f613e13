#pragma once

#include "client/src/network/messages/Friends.h"

#include <span>

namespace practice {

// The other players of the practice server. They have no accounts, only what a player hears of them.
std::span<const FriendEntry> neighbours();
const FriendEntry* findNeighbour(std::int32_t role_id);

} // namespace practice
