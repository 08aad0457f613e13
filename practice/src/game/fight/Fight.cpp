/*
 * Plays a fight one turn at a time: a call of next() brings a new wave or round if it is due,
 * picks an actor and lets take() choose and perform what he does. An Action works on the shared
 * list of those present, so a turn can change anybody in it. The player's orders are obeyed at
 * once and noted in the course with the number of steps before them. A fight built from that
 * course has the same seed and obeys them at the same points, while new orders are ignored.
 */
#include "practice/src/game/fight/Fight.h"

#include "practice/src/game/fight/Action.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>

namespace practice::fight {

namespace {

constexpr double rageOfATurn = 25;
constexpr double mostRage = 200;
constexpr std::int32_t needsRage = 1; // the type of such skills, magic weapons among them

// Whoever has 1000 hp, was refilled by 500 and has 200 left has lost 1300.
double lifeLost(const std::vector<Combatant>& fighters, Side side)
{
    double sum = 0;
    for (const Combatant& each : fighters)
        if (each.side == side)
            sum += each.attributes.hp + each.refilled - each.life;
    return sum;
}

} // namespace

Fight::Fight(const Sides& sides, std::uint32_t seed)
    : waves(sides.defenders), own(sides.own), rounds(sides.rounds), course{.seed = seed}, chance(seed)
{
    // Ids start at 1 and empty places use none up, which leaves 0 and -1 free for the other
    // orders.
    for (std::size_t place = 0; place < sides.attackers.size(); ++place)
        if (sides.attackers[place])
            present.emplace_back(*sides.attackers[place], Side::Attacker, place, ++lastId);
    // Empty waves go before anything counts them. If none is left, isOver() holds from the start.
    std::erase_if(waves, std::not_fn(isSet));
    if (!waves.empty())
        bringWave();
}

Fight::Fight(const Sides& sides, const Course& before) : Fight(sides, before.seed)
{
    course = before;
    isAgain = true;
}

void Fight::bringWave()
{
    // Has to precede the erasing, or the loss of the beaten wave would be missing from the
    // outcome.
    damageOfWavesBefore += lifeLost(present, Side::Defender);
    std::erase_if(present, [](const Combatant& each) { return each.side == Side::Defender; });
    const LineUp& lineUp = waves[static_cast<std::size_t>(wave)];
    for (std::size_t place = 0; place < lineUp.size(); ++place)
        if (lineUp[place])
            present.emplace_back(*lineUp[place], Side::Defender, place, ++lastId);

    // Passive skills work as long as both sides stand as they do.
    for (Combatant& each : present)
        std::erase_if(each.lasting, &Lasting::isOfWholeFight);
    // A loop of its own, so that nothing a passive skill has just brought is swept away with what
    // the last wave left.
    for (Combatant& each : present)
        if (each.isAlive() && each.passive)
            Action(present, each, chance, own).use(*each.passive);
}

bool Fight::stands(Side side) const
{
    return std::ranges::any_of(present, [side](const Combatant& each) { return each.side == side && each.isAlive(); });
}

bool Fight::isOver() const
{
    // Only the last wave ends the fight by falling; after an earlier one next() can count on
    // another in the list.
    const bool isLastWave = wave + 1 >= static_cast<std::int32_t>(waves.size());
    return round >= rounds || !stands(Side::Attacker) || (isLastWave && !stands(Side::Defender));
}

Outcome Fight::outcome() const
{
    const auto fallen = [this](Side side) {
        return static_cast<std::int32_t>(std::ranges::count_if(
            present, [side](const Combatant& each) { return each.side == side && !each.isAlive(); }));
    };
    // Once the rounds and the fall of the attackers are ruled out, the last wave must have fallen.
    // If nobody stands on either side, the attackers have lost.
    return {.attackersWon = isOver() && round < rounds && stands(Side::Attacker),
            .attackersFallen = fallen(Side::Attacker),
            .defendersFallen = fallen(Side::Defender),
            .damage = damageOfWavesBefore + lifeLost(present, Side::Defender),
            .course = course};
}

std::int32_t Outcome::stars(Side side) const
{
    const bool hasWon = attackersWon == (side == Side::Attacker);
    // A winner with one fallen gets 2, with two or more still 1.
    return hasWon ? std::max(1, 3 - (side == Side::Attacker ? attackersFallen : defendersFallen)) : 0;
}

void Fight::beginRound()
{
    ++round;
    for (Combatant& each : present)
        each.hasActed = false;
}

// Speeds are compared anew for each step. On a tie the earlier in the list goes first: attackers
// before defenders, then by place.
Combatant* Fight::nextActor()
{
    Combatant* fastest = nullptr;
    for (Combatant& each : present)
        if (each.isAlive() && !each.hasActed &&
            (!fastest || each.get(&AttributeSet::speed) > fastest->get(&AttributeSet::speed)))
            fastest = &each;
    return fastest;
}

std::optional<Step> Fight::next()
{
    if (isOver())
        return std::nullopt;
    // An order noted with step 2 was given after two steps, so it is obeyed here before the third,
    // and before a new wave changes who is present.
    for (const Course::Order& each : course.orders)
        if (isAgain && each.step == steps)
            obey(each);
    ++steps;
    if (!stands(Side::Defender)) {
        ++wave;
        bringWave();
        beginRound();
    }
    // Looked up only now, as bringWave() may move the fighters in memory.
    Combatant* actor = nextActor();
    if (!actor) {
        beginRound();
        if (isOver())
            return std::nullopt;
        actor = nextActor();
    }
    return take(*actor);
}

void Fight::setAutomatic(bool isOn)
{
    order(isOn ? Course::Order::automatic : Course::Order::byHand);
}

void Fight::prepareWeapon(std::int32_t id)
{
    // Zero and below would be taken for the orders that switch automatic release.
    if (id > 0)
        order(id);
}

void Fight::order(std::int32_t weapon)
{
    if (isAgain)
        return;
    course.orders.push_back({steps, weapon});
    obey(course.orders.back());
}

void Fight::obey(const Course::Order& order)
{
    if (order.weapon <= 0)
        isAutomatic = order.weapon == Course::Order::automatic;
    // An order for somebody fallen, of the other side or short of rage passes without effect.
    for (Combatant& each : present)
        if (each.id == order.weapon && each.side == own && each.isAlive() && each.weapon &&
            each.rage >= each.weapon->skill->cooldown)
            each.isPrepared = true;
}

bool Fight::firesWeapon(const Combatant& actor) const
{
    // Only the player's own side waits for a word; the other releases as soon as the rage
    // suffices.
    const bool waits = actor.side == own && !isAutomatic && !actor.isPrepared;
    return actor.weapon && !waits && actor.rage >= actor.weapon->skill->cooldown;
}

const Learned* Fight::choose(const Combatant& actor) const
{
    const auto stopped = [&actor](bool StateRule::*what) {
        return std::ranges::any_of(actor.lasting,
                                   [what](const Lasting& each) { return each.state && ruleOf(*each.state).*what; });
    };
    if (firesWeapon(actor) && !stopped(&StateRule::stopsWeapon))
        return &*actor.weapon;
    if (!stopped(&StateRule::stopsSkills)) {
        for (const Learned& each : actor.skills) {
            const auto used = actor.ready.find(each.skill->id);
            // Turns count from 1 here, so a loopstart of 2 allows the first use on the third turn.
            const std::int32_t from = used == actor.ready.end() ? each.skill->loopstart + 1 : used->second;
            if (each.skill->type == needsRage ? actor.rage >= each.skill->cooldown : actor.turns >= from)
                return &each;
        }
    }
    return stopped(&StateRule::stopsAttack) ? nullptr : &actor.attack;
}

Step Fight::take(Combatant& actor)
{
    Action action(present, actor, chance, own);
    actor.hasActed = true;
    ++actor.turns;
    // Wounds come before the choice, since he may die of them and then does nothing.
    action.sufferWounds();
    const Learned* chosen = actor.isAlive() ? choose(actor) : nullptr;
    std::string report =
        chosen ? perform(action, actor, *chosen) : action.tell(actor.isAlive() ? "无法行动" : "伤势发作");
    for (Combatant& each : present)
        each.rage = each.isAlive() ? std::min(each.rage, mostRage) : 0;
    actor.endTurn();
    return {.actor = actor.id,
            .skill = chosen ? chosen->skill->id : 0,
            .fallen = std::move(action.fallen),
            .round = round,
            .wave = wave,
            .report = std::move(report)};
}

std::string Fight::perform(Action& action, Combatant& actor, const Learned& chosen)
{
    const prop_data::SkillRow& skill = *chosen.skill;
    // choose() returns a pointer into the actor, so the address tells which of his skills it is.
    const bool isAttack = &chosen == &actor.attack;
    const bool isWeapon = actor.weapon && &chosen == &*actor.weapon;
    // Used on turn 3 with a cooldown of 2, a skill is ready again on turn 6. For skills that need
    // rage, cooldown is the price instead. Both are settled before a blind attack can miss.
    actor.ready[skill.id] = actor.turns + skill.cooldown + 1;
    actor.rage += skill.type == needsRage ? -skill.cooldown : rageOfATurn;
    if (isWeapon)
        actor.isPrepared = false;
    if (isAttack && actor.is(Blind) && !actor.is(Unerring))
        return action.tell("攻击落空");
    action.use(chosen);
    return action.tell(isAttack ? "攻击" : (isWeapon ? "祭出" : "使出") + skill.name);
}

} // namespace practice::fight
