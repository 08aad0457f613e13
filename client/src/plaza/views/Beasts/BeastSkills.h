#pragma once

#include "client/src/prop_data/SharedRows.h"

#include <string>
#include <vector>

struct Game;

// What the beasts of a wave can do, as the player hears it before he fights them.
std::vector<std::string> BeastSkills(const Game& game, const EnemyWave& wave);
