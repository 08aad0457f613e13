#pragma once

#include "practice/src/game/fight/Fight.h"

#include <functional>
#include <string>

namespace practice {

class Player;

// A fight that a player hears step by step. Every mode launches it with its own line-ups and its own end:
//     launch(player, {.sides = {.attackers = lineUp(player, type), .defenders = {beast}}, .end = payForDamage});
struct Battle {
    std::int32_t type = 0; // 0 if a screen of his has asked for it; others open by themselves, and he can rejoin them
    fight::Sides sides;
    std::string opponent;
    bool hasStory = false;                                   // told after a victory, before the end
    std::function<void(Player&, const fight::Outcome&)> end; // pays, and sends the result
    std::optional<fight::Course> before{};                   // of a fight that is only heard again
};

// One that has begun. It lasts until its end or that of the server.
struct RunningBattle {
    Battle battle;
    fight::Fight fight;
    std::int32_t step = 1; // that the player has been told last
    bool isSkipped = false;
    bool isStoryTold = false;
};

void launch(Player& player, Battle battle);

// To its end, without another word of it.
void cutShort(Player& player);

// After a login: the player is back in the fight that the server had begun. Any other has ended without a result.
void rejoin(Player& player);

// The player's heroes of one of his line-ups; empty if he has set none.
fight::LineUp lineUp(const Player& player, std::int32_t type);

} // namespace practice
