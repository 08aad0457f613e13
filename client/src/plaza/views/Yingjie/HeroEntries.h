#pragma once

#include "base/src/Game.h"
#include "base/src/packages/mvc/Menu.h"

// Heroes to choose from, twelve to a page, each with what the player goes by when he compares them.
inline const BindOptions heroGrid{.Num_W = 3, .Num_H = 4, .whenEmpty = "没有英杰！"};

Menu HeroEntries(const Game& game, const std::vector<std::int32_t>& heroes,
                 const std::function<void(std::int32_t hero_id)>& choose);
