#pragma once

#include "client/src/network/messages/Possessions.h"
#include "client/src/prop_data/prop_achieve.h"

#include <span>
#include <string>
#include <string_view>

// One of the nine things that a group of heroes is judged by. In each it is as far as its weakest hero.
struct HaloMeasure {
    std::string_view name; // of what the player raises
    std::string (*tell)(std::int32_t value);
    std::vector<prop_data::HaloStep> prop_data::HaloSteps::*steps;
    std::int32_t (*of)(const s2c_role_hero& hero);
    std::int32_t (*next)(std::int32_t value); // what to aim for
    std::int32_t last = INT32_MAX;            // the last step may lie below its round number
    std::int32_t unit = 1;                    // heroes who are equal in these count as equal: the first one decides
};

// What groups of heroes add to the strength of all, by the heroes whom the player has: for the client and the practice
// server. Bonuses are fractions: 0.1 is ten per cent.
class HaloRules {
public:
    static constexpr double unit = 100000; // of the whole numbers that messages tell them in

    HaloRules(const prop_data::AchieveTable& table, std::span<const s2c_role_hero> heroes)
        : table(table), heroes(heroes)
    {
    }

    // Nothing while he lacks one of the group.
    double getAllAdd(std::int32_t group) const;
    double getOneHeroAdd(std::int32_t hero_id) const;
    // What a hero adds as a leader: less what he already adds in one of the active groups.
    double getLeaderAdd(std::int32_t hero_id, std::span<const std::int32_t> active) const;

    // How far a group is, and what comes next; the same once more where nothing does.
    struct Goal {
        const HaloMeasure& measure;
        std::int32_t value;
        double add;
        std::int32_t next;
        double nextAdd;
    };
    std::vector<Goal> Goals(std::int32_t group) const;

private:
    std::span<const std::int32_t> members(std::int32_t group) const;
    std::int32_t weakest(const HaloMeasure& measure, std::span<const std::int32_t> heros) const;
    double add(const HaloMeasure& measure, std::int32_t value) const;
    double bonusOf(std::span<const std::int32_t> heros) const;

    const prop_data::AchieveTable& table;
    const std::span<const s2c_role_hero> heroes;
};
