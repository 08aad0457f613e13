/*
 * Rates a group of heroes by the `measures` table and turns the result into a bonus. For a
 * measure, `weakest` reduces the group to one value and `add` finds what that value earns;
 * `bonusOf` sums this over the table and scales it by the group's size. The public getters differ
 * in which heroes they pass in, while `Goals` walks the same table to tell progress. The object
 * refers to the table and the heroes without copying them, so both must outlive it.
 */
#include "client/src/plaza/rules/HaloRules.h"

#include "client/src/common/Format.h"
#include "client/src/plaza/rules/yl/Names.h"

#include <algorithm>
#include <optional>

namespace {

using prop_data::HaloStep;
using prop_data::HaloSteps;
using Hero = const s2c_role_hero&;

std::string tellLevel(std::int32_t level)
{
    return FormatText("%d级", level);
}

// Strictly above the value, even from a round number: 29 gives 30, and 30 gives 40.
std::int32_t nextTen(std::int32_t value)
{
    return (value / 10 + 1) * 10;
}

// Below the third one nothing is added.
std::int32_t nextFromThree(std::int32_t value)
{
    return std::max(value + 1, 3);
}

// The order of the rows is the order of the entries in `Goals`. Two rows pack two numbers into one
// value: grade 7 with three unlocked parts is 73, and equipment value 310 is told as grade 3,
// stage 10, with 410 as its next aim. A new row must give `of`, `next` and `steps` in the same
// scale.
constexpr HaloMeasure measures[] = {
    {"的英杰等级", tellLevel, &HaloSteps::level, [](Hero hero) { return hero.level; }, nextTen},
    {.name = "的英杰品阶",
     .tell = [](std::int32_t value) { return yl::transferQuality(value / 10); },
     .steps = &HaloSteps::grade,
     .of = [](Hero hero) { return hero.grade * 10 + static_cast<std::int32_t>(std::ranges::count(hero.unlocked, 1)); },
     .next = [](std::int32_t value) { return std::max(nextTen(value), 70); },
     .last = 156,
     .unit = 10},
    {"所有的装备品阶",
     [](std::int32_t value) { return FormatText("%s%d阶", yl::getEquipmentGrade(value / 100), value % 100); },
     &HaloSteps::equip, [](Hero hero) { return std::ranges::min(hero.equip_lv); },
     [](std::int32_t value) { return value < 10 ? 10 : value / 100 * 100 + 110; }},
    {"的英杰星级", [](std::int32_t value) { return FormatText("%d星", value); }, &HaloSteps::star,
     [](Hero hero) { return hero.star; }, [](std::int32_t value) { return value + 1; }},
    {"的英杰境界", yl::transferBoundry, &HaloSteps::jingjie, [](Hero hero) { return hero.jingjie; }, nextFromThree},
    {"的所有主动技能", tellLevel, &HaloSteps::skill, [](Hero hero) { return std::ranges::min(hero.skill_lv); },
     nextTen},
    {"的法宝", tellLevel, &HaloSteps::fabao_lv, [](Hero hero) { return std::ranges::max(hero.fabao_lv); }, nextTen},
    {"的法宝", [](std::int32_t value) { return std::string(yl::transferMWQuality(value)); }, &HaloSteps::fabao_grade,
     [](Hero hero) { return std::ranges::max(hero.fabao_grade); }, nextFromThree},
    {"的坐骑", tellLevel, &HaloSteps::horse, [](Hero hero) { return hero.horse_lv; }, nextTen},
};

} // namespace

std::span<const std::int32_t> HaloRules::members(std::int32_t group) const
{
    // An unknown group becomes an empty span, for which `weakest` and `bonusOf` give 0.
    const auto found = table.combination.find(group);
    return found == table.combination.end() ? std::span<const std::int32_t>{} : found->second.heros;
}

std::int32_t HaloRules::weakest(const HaloMeasure& measure, std::span<const std::int32_t> heros) const
{
    // Stands in for a hero whom the player lacks, so that he pulls the group down instead of being
    // skipped.
    static constexpr s2c_role_hero nobody{.star = 1, .grade = 1, .jingjie = 1, .fabao_grade = {1}};
    std::optional<std::int32_t> least;
    for (const std::int32_t id : heros) {
        const auto hero = std::ranges::find(heroes, id, &s2c_role_hero::hero_id);
        const std::int32_t value = measure.of(hero == heroes.end() ? nobody : *hero);
        // Comparing whole units with a strict less keeps the first of equal heroes: with unit 10,
        // the values 73 and 71 yield 73, but 71 and 73 yield 71.
        if (!least || value / measure.unit < *least / measure.unit)
            least = value;
    }
    return least.value_or(0);
}

// The highest step that is reached counts.
double HaloRules::add(const HaloMeasure& measure, std::int32_t value) const
{
    // The whole list is searched, so its steps may stand in any order. A value below the lowest
    // step earns 0.
    const HaloStep* highest = nullptr;
    for (const HaloStep& step : table.addition.*measure.steps) {
        if (step.reach <= value && (!highest || step.reach > highest->reach))
            highest = &step;
    }
    return highest ? highest->add : 0;
}

double HaloRules::bonusOf(std::span<const std::int32_t> heros) const
{
    // Steps are percentages per member: a sum of 2 for five heroes gives 2 * 5 / 100 = 0.1.
    double perMember = 0;
    for (const HaloMeasure& measure : measures)
        perMember += add(measure, weakest(measure, heros));
    return perMember * static_cast<double>(heros.size()) / 100;
}

double HaloRules::getAllAdd(std::int32_t group) const
{
    return bonusOf(members(group));
}

double HaloRules::getOneHeroAdd(std::int32_t hero_id) const
{
    return bonusOf({&hero_id, 1});
}

double HaloRules::getLeaderAdd(std::int32_t hero_id, std::span<const std::int32_t> active) const
{
    // Where several active groups contain the hero, just the largest share is taken off. With 0.02
    // of his own and shares of 0.01 and 0.015, 0.005 remains. The size is not zero here, because
    // the hero was found in the group.
    double share = 0;
    for (const std::int32_t group : active) {
        const std::span<const std::int32_t> heros = members(group);
        if (std::ranges::count(heros, hero_id) > 0)
            share = std::max(share, bonusOf(heros) / static_cast<double>(heros.size()));
    }
    return getOneHeroAdd(hero_id) - share;
}

std::vector<HaloRules::Goal> HaloRules::Goals(std::int32_t group) const
{
    const std::span<const std::int32_t> heros = members(group);
    const double share = static_cast<double>(heros.size()) / 100;
    std::vector<Goal> goals;
    for (const HaloMeasure& measure : measures) {
        const std::int32_t value = weakest(measure, heros);
        const double now = add(measure, value) * share;
        const std::int32_t next = measure.next(value);
        // The capped number finds the step, while the goal still shows the round one: from 150 the
        // aim is 160, but the step looked up is 156.
        const std::int32_t reach = std::min(next, measure.last);
        const auto& steps = table.addition.*measure.steps;
        const auto step = std::ranges::find(steps, reach, &HaloStep::reach);
        // Nothing comes next if no step lies exactly at `reach`, or if the group is already there,
        // as with 156.
        if (step == steps.end() || reach <= value)
            goals.push_back({measure, value, now, value, now});
        else
            goals.push_back({measure, value, now, next, step->add * share});
    }
    return goals;
}
