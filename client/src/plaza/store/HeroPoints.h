#pragma once

#include "client/src/network/messages/Destiny.h"
#include "client/src/network/messages/Possessions.h"

#include <array>
#include <span>
#include <string_view>

// A hero whom points make stronger. Everybody begins with the same.
struct HeroPointConfig {
    // The types of c2s_arena_add_point.
    enum Type : std::int32_t { MountLevel = 1, FaBaoLevel, FirstSkill, SecondSkill, PinJie };

    std::int32_t ID = 0;
    std::array<std::int32_t, 5> values{40, 40, 0, 0, 1};

    std::int32_t& operator[](std::int32_t type) { return values.at(static_cast<std::size_t>(type - 1)); }
    std::int32_t operator[](std::int32_t type) const { return values.at(static_cast<std::size_t>(type - 1)); }
};

// Points are spread in three stages, each over other values.
struct PointStage {
    std::int32_t first, last;       // types
    std::int32_t least, most, step; // of a value
    std::int32_t ofHero;            // points that each hero has for himself; 0: all of them share
    std::string_view lower, raise;
    std::string_view sound;
    std::string_view hint; // that the player can change them

    std::int32_t Spread(const HeroPointConfig& hero) const;
    std::int32_t Steps(const HeroPointConfig& hero, std::int32_t type) const { return (hero[type] - least) / step; }
};

// The points that a player spreads over the heroes of an arena. The server hears of a stage once it is done.
struct HeroPoints {
    static constexpr std::int32_t firstStage = 6, lastStage = 8; // as the server counts them

    std::int32_t CurProgress = 0;
    std::int32_t budget = 0; // of this stage, where all heroes share
    std::vector<HeroPointConfig> heroes;

    bool IsSpreading() const; // in one of the three stages; else there is no Stage()
    const PointStage& Stage() const;
    HeroPointConfig* find(std::int32_t hero_id);
    std::int32_t Spread() const; // over all heroes
    std::int32_t Left(const HeroPointConfig& hero) const;
    void Renew(HeroPoints told);
};

// Everybody fights in an arena with heroes of the same strength, but for the points: a row as the server has one for a
// player's own hero.
s2c_role_hero ArenaHero(std::int32_t hero_id, const ArenaHeroPoints& points);
