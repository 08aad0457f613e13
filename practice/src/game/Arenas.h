#pragma once

#include "client/src/network/messages/Destiny.h"
#include "client/src/network/messages/ZhenMing.h"
#include "client/src/prop_data/SharedRows.h"

#include <span>

namespace practice {

class Player;
struct Person;

// A player's day in the Destiny arena, which begins at ten in the evening.
struct DestinyDay {
    s2c_arena_my_info info;         // but for its lists
    std::vector<std::int32_t> deck; // the heroes whom he is offered, five at a time
    std::vector<std::int32_t> selected;
    DestinyTeamRecord team;
    FIELDS(info, deck, selected, team)
};

struct Arenas {
    DestinyDay destiny;
    std::map<std::int32_t, std::map<std::int32_t, std::int32_t>> points; // by kind of period and its number
    std::map<std::int32_t, std::vector<std::int32_t>> votes;             // by week
    s2c_arena_r_my_info zhenming;
    std::int64_t week = 0;   // of his score there
    std::int32_t battle = 0; // the type of the one that he has signed up for
    std::int64_t match = 0;  // when it begins; 0: he hasn't
    FIELDS(destiny, points, votes, zhenming, week, battle, match)
};

enum ArenaBattle : std::int32_t { destinyBattle = 7, zhenmingBattle = 9 };

// For the next match, which begins after at most five minutes.
void signUp(Player& player, ArenaBattle battle);

void fightInDestiny(Player& player);

const Person& rivalOf(const Player& player); // about as strong as he

// What the places of a week's ranking are paid, each prize down to its last one.
struct Prize {
    std::int32_t last;
    std::vector<ItemAmount> reward;
};
void payWeek(Player& player, const std::string& title, std::ptrdiff_t place, std::span<const Prize> prizes);

} // namespace practice
