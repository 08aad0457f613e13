#pragma once

#include "base/src/Game.h"
#include "client/src/network/messages/Destiny.h"

#include <span>

// What the players' vote has done to a hero this week. Empty if it has touched nobody.
std::string BanText(const Game& game, const HeroBanEntry& ban);

// The heroes that players can have, by id, but for those whom the vote has touched.
std::vector<std::int32_t> HeroesBut(const Game& game, std::span<const HeroBanEntry> bans);
