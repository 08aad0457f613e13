#pragma once

#include "practice/src/game/People.h"
#include "practice/src/game/Player.h"

namespace practice {

// Fights with other players, in which both bring a line-up. The newest ten of each kind can be heard again.

// `end` gets the stars that the player has won.
void attack(Player& player, const Person& rival, std::int32_t lineUp, std::vector<Duel> Progress::*kept,
            std::function<void(Player&, std::int32_t stars)> end);
// He is attacked while he is elsewhere. Gives whether he has won, as nobody does without a line-up.
bool defend(Player& player, const Person& rival, std::int32_t lineUp, std::vector<Duel> Progress::*kept);

template <class List>
void sendDuels(Player& player, const std::vector<Duel>& duels)
{
    std::vector<List> list;
    for (const Duel& duel : duels)
        list.push_back({duel.fight});
    if (list.empty())
        list.push_back({{.record_id = FoughtBattle::none}});
    player.send(list);
}
void replay(Player& player, const std::vector<Duel>& duels, std::int32_t record_id);

void fightForCave(Player& player, std::int32_t cave);

} // namespace practice
