#pragma once

#include "base/src/Game.h"
#include "base/src/packages/mvc/Menu.h"

struct HeroRecord;

// The heroes among whom the player chooses, each by an id that only he has here.
struct HeroSource {
    std::vector<std::int64_t> (*heroes)(const Game& game); // in the order in which he hears them
    const HeroRecord* (*find)(const Game& game, std::int64_t id);
    std::string (*owner)(const Game& game, std::int64_t id) = nullptr; // where they are of several players
};
extern const HeroSource ownHeroes;

// Heroes to choose from, twelve to a page, each with what the player goes by when he compares them.
inline const BindOptions heroGrid{.Num_W = 3, .Num_H = 4, .whenEmpty = "没有英杰！"};

Menu HeroEntries(const Game& game, const std::vector<std::int64_t>& heroes,
                 const std::function<void(std::int64_t id)>& choose, const HeroSource& source = ownHeroes);

// Who a hero is and how strong, line by line.
Menu HeroSheet(const HeroRecord& hero);
