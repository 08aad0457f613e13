#pragma once

#include "client/src/plaza/views/Battle/BattleOpening.h"

#include <cstdint>
#include <optional>

class ViewBase;
struct s2c_battle_start;

// Battles that the server begins by itself: duels, the arenas, the sect war. It tells their type by a number.
bool isPushed(const s2c_battle_start& start);
bool isPushed(BattleType type);
// Over whatever the player is doing. `rejoinedAt` is the step from which a battle goes on that he had left.
void OpenPushedBattle(ViewBase& hub, const s2c_battle_start& start, std::optional<std::int32_t> rejoinedAt);
