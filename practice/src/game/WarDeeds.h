#pragma once

#include "practice/src/game/Player.h"

namespace practice {

constexpr std::int32_t bannerTime = 14; // so many seconds one can keep it

constexpr double superHeroAttack = 20'000; // of which each orb adds a small share

// What is done on the field of the sect war, by a player as by anybody else, and what all there hear of it.
WarFighter& enterWar(World& world, const Sect& sect, std::int32_t role_id);
void moveTo(World& world, WarFighter& fighter, std::int32_t x, std::int32_t y);
bool pickUp(World& world, WarFighter& fighter, std::int32_t perfab_id); // false if he can't
bool handOn(World& world, const WarFighter& from, const WarFighter& to);
void addScore(World& world, WarFighter& fighter, double score);
double defeat(World& world, WarFighter& winner, WarFighter& loser); // gives what the winner gains

void addObject(World& world, SectWarObjectRecord object);
void releaseBanner(World& world);
void judgeBanner(World& world);                         // it kills who has kept it for too long
void actInWar(World& world);                            // the people do what they like
bool attackInWar(Player& player, WarFighter& attacker); // false if he can't be

bool isNear(const WarFighter& fighter, std::int32_t x, std::int32_t y); // within a step
bool mayFight(const World& world, const WarFighter& one, const WarFighter& other);
const SectWarFlagRecord* flagOf(const War& war, const WarFighter& fighter); // the banner before a chart
const SectWarFlagRecord* bannerOf(const War& war);
const WarFighter* carrierOf(const War& war, std::int32_t sect, std::int32_t chart); // null if none of that sect has it
std::string perfabsOf(const War& war);                                              // as messages carry them

template <class Message>
void tellField(World& world, const Message& message)
{
    for (Player& player : world.players())
        if (world.war.fighters.contains(player.role.role_id))
            player.send(message);
}

} // namespace practice
