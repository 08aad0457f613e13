#pragma once

#include "client/src/network/messages/Possessions.h"
#include "client/src/plaza/rules/HeroAttributes.h"
#include "practice/src/game/Tables.h"
#include "practice/src/game/fight/Fighter.h"

#include <span>

namespace practice::fight {

// A hero as strong as his row makes him, with what he knows and wields. Rows that don't fit the tables throw.
Fighter muster(const Tables& tables, const s2c_role_hero& hero, std::span<const s2c_role_rune> runes = {},
               const HeroAttributes::OutsideAdd& outside = {});
LineUp muster(const Tables& tables, const EnemyWave& wave);
// Those of a player's heroes who stand in a line-up of his.
LineUp muster(const Tables& tables, const std::array<std::int32_t, 6>& hero_ids, std::span<const s2c_role_hero> heroes,
              std::span<const s2c_role_rune> runes);
// The five heroes of somebody who is no player, always the same for the same `who`.
std::vector<s2c_role_hero> heroesOfRival(const Tables& tables, std::int32_t who, std::int32_t level);
LineUp musterRival(const Tables& tables, std::int32_t who, std::int32_t level);

double powerOf(const LineUp& lineUp);

} // namespace practice::fight
