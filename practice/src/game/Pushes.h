#pragma once

#include <cstddef>

namespace practice {

class Player;

// What the player hears without having asked. Numbers go round.
void sendPush(Player& player, std::size_t number);

} // namespace practice
