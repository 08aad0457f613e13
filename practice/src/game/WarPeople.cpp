/*
 * Lets the people on the field act, one deed or one step at a time. Each who is free and has his
 * turn tries a fight, then a pick-up, and otherwise a step towards a goal; the bearer of the
 * banner looks for another hand instead. Goals are worked out anew for every step, so no plan is
 * stored between turns. The deeds themselves are the ones that players use too, and a fight with a
 * player starts through attackInWar.
 */
#include "practice/src/Random.h"
#include "practice/src/game/People.h"
#include "practice/src/game/WarDeeds.h"

#include <algorithm>
#include <limits>

namespace practice {

namespace {

// A place to go to, and how much it draws.
struct Goal {
    // The middle of a field from 1 to 99, where he heads if nothing was considered.
    std::int32_t x = 50, y = 50;
    std::int32_t distance = std::numeric_limits<std::int32_t>::max();

    void consider(const WarFighter& from, std::int32_t toX, std::int32_t toY)
    {
        // The longer of both ways counts: from 10, 10 to 13, 18 it is 8. At equal distance the
        // earlier candidate stays.
        const std::int32_t way = std::max(std::abs(toX - from.x), std::abs(toY - from.y));
        if (way < distance)
            *this = {toX, toY, way};
    }
};

// Where he stands while it pays; each time he goes to another point.
Goal scorePointOf(const World& world, const WarFighter& fighter)
{
    constexpr std::int64_t round = 300;
    std::vector<const SectWarObjectRecord*> points;
    for (const auto& [id, object] : world.war.objects)
        if (object.type == SectWarObjectRecord::ScorePoint)
            points.push_back(&object);
    // Without points the modulo below would divide by zero; he goes to the middle instead.
    if (points.empty())
        return {};
    // Role ids share a point in groups of five, and every 300 seconds all go on by one. Role 12 at
    // 650 seconds gets 2 + 2 = 4, which with 3 points is index 1.
    const std::int64_t turn = (world.now() - world.war.began) / round + fighter.role.role_id / 5;
    const SectWarObjectRecord& point = *points[static_cast<std::size_t>(turn) % points.size()];
    return {point.x, point.y};
}

// Objects draw him only within 8 steps; beyond that he keeps to his score point. He passes by orbs
// once he has 5, and by charts while he carries something.
Goal goalOf(const World& world, const WarFighter& fighter)
{
    constexpr std::int32_t detour = 8;
    const War& war = world.war;
    Goal goal;
    const SectWarFlagRecord* own = flagOf(war, fighter);
    if (own && own->IsBanner()) { // to somebody who can still get it
        for (const auto& [role_id, other] : war.fighters)
            if (!other.isGone && std::ranges::count(own->role_before, role_id) == 0)
                goal.consider(fighter, other.x, other.y);
        // If everybody has had it already, this is still the middle of the field.
        return goal;
    }
    for (const auto& [id, object] : war.objects)
        if (object.type == SectWarObjectRecord::Orb ? fighter.orbs < 5
                                                    : object.type != SectWarObjectRecord::ScorePoint && !own)
            goal.consider(fighter, object.x, object.y);
    return goal.distance <= detour ? goal : scorePointOf(world, fighter);
}

// One step along the longer way, or along y if both are equal: dx 3 and dy -5 lower y by 1. On the
// goal itself he stays and nothing is sent.
void stepTo(World& world, WarFighter& fighter, const Goal& goal)
{
    const std::int32_t dx = goal.x - fighter.x, dy = goal.y - fighter.y;
    const bool isAcross = std::abs(dx) > std::abs(dy);
    const std::int32_t x = fighter.x + (isAcross ? (dx > 0) - (dx < 0) : 0);
    const std::int32_t y = fighter.y + (isAcross ? 0 : (dy > 0) - (dy < 0));
    if (x != fighter.x || y != fighter.y)
        moveTo(world, fighter, x, y);
}

// It stops at the first who takes it; handOn sorts out who is near, free and hasn't had it.
bool handOnBanner(World& world, const WarFighter& fighter)
{
    return std::ranges::any_of(world.war.fighters, [&](const auto& other) {
        return &other.second != &fighter && handOn(world, fighter, other.second);
    });
}

bool pickUpSomething(World& world, WarFighter& fighter)
{
    // The ids are gathered first, because pickUp erases from the very map that is walked through
    // here.
    std::vector<std::int32_t> near;
    for (const auto& [id, object] : world.war.objects)
        if (isNear(fighter, object.x, object.y))
            near.push_back(id);
    return std::ranges::any_of(near, [&](std::int32_t id) { return pickUp(world, fighter, id); });
}

// True once a fight has begun. If a player can't be attacked the search ends with him, and
// actInWar goes on to its next choice.
bool fightSomebody(World& world, WarFighter& fighter)
{
    constexpr std::int32_t boldness = 15, length = 10;
    for (auto& [role_id, other] : world.war.fighters) {
        // With a power of 10000 he ignores an opponent of 5000 or less. It also means that the
        // other's power is above 0, so the division below has a sum above 0.
        const bool isWorthIt = other.role.team_power * 2 > fighter.role.team_power;
        if (!isWorthIt || !mayFight(world, fighter, other) || !happens(boldness))
            continue;
        if (std::optional<Player> player = world.player(role_id))
            return attackInWar(*player, fighter);
        // Among the people it is decided at once, though both stay busy for 10 seconds. Powers of
        // 3000 and 1000 give him a chance of 75.
        fighter.busyUntil = other.busyUntil = world.now() + length;
        const double chance = 100 * fighter.role.team_power / (fighter.role.team_power + other.role.team_power);
        happens(static_cast<std::int32_t>(chance)) ? defeat(world, fighter, other) : defeat(world, other, fighter);
        return true;
    }
    return false;
}

// By a player who has just done something. Whatever he wants of this one takes him a moment.
bool isMet(const World& world, const WarFighter& fighter)
{
    constexpr std::int64_t moment = 20;
    return std::ranges::any_of(world.war.fighters, [&](const auto& other) {
        return world.now() - other.second.lastSeen < moment && isNear(other.second, fighter.x, fighter.y);
    });
}

} // namespace

void actInWar(World& world)
{
    constexpr std::int32_t pace = 2;
    for (auto& [role_id, fighter] : world.war.fighters) {
        if (fighter.isGone || !findPerson(role_id) || fighter.busyUntil > world.now() || !world.isTurnOf(role_id, pace))
            continue;
        const SectWarFlagRecord* own = flagOf(world.war, fighter);
        const bool isMarked = own && own->IsBanner();
        // Nobody hands it on at once: players hear of every hand that it goes through.
        const bool mustHandOn = world.now() - world.war.marked >= bannerTime / 2;
        // The marked one walks for the first 7 seconds, then tries to hand it on, and walks on if
        // nobody takes it. For the others the first deed that succeeds ends the turn, and a player
        // who has met him keeps him standing.
        if (isMarked ? !mustHandOn || !handOnBanner(world, fighter)
                     : !fightSomebody(world, fighter) && !pickUpSomething(world, fighter) && !isMet(world, fighter))
            stepTo(world, fighter, goalOf(world, fighter));
    }
}

} // namespace practice
