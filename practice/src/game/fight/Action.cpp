#include "practice/src/game/fight/Action.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <functional>

namespace practice::fight {

namespace {

// The codes of the skill table.
enum Target { Enemy, Friend, Self };
enum Way { FrontOne = 1, FrontRow, BackOne, BackRow, Everybody, Weakest, TwoOfThem, ThreeOfThem };
enum Effect { Damage = 1, Drain, Heal, Attribute, Status, Wound, Rage, Cleanse };

struct AttributeRule {
    std::string_view name;
    std::vector<double AttributeSet::*> columns;
};

const AttributeRule& attributeRule(std::int32_t type)
{
    using A = AttributeSet;
    static const AttributeRule rules[] = {{"物攻", {&A::atkP}}, {"法攻", {&A::atkM}}, {"双攻", {&A::atkP, &A::atkM}},
                                          {"物防", {&A::defP}}, {"法防", {&A::defM}}, {"双防", {&A::defP, &A::defM}},
                                          {"速度", {&A::speed}}};
    return rules[static_cast<std::size_t>(std::clamp(type, 1, 7) - 1)];
}

// Who stands opposite is nearest.
std::size_t distance(const Combatant& one, const Combatant& other)
{
    const std::size_t left = one.position % 3;
    const std::size_t right = one.side == other.side ? other.position % 3 : 2 - other.position % 3;
    return left > right ? left - right : right - left;
}

} // namespace

Action::Action(std::vector<Combatant>& everybody, Combatant& who, Chance& luck, Side side)
    : present(everybody), actor(who), chance(luck), own(side)
{
}

std::vector<Combatant*> Action::targets(const prop_data::SkillAct& act)
{
    if (act.target_type == Self)
        return {&actor};
    const bool isTurned = actor.is(Charmed) || (actor.is(Confused) && chance.is(50));
    const bool isAttack = act.target_type == Enemy;
    const Side side = isAttack != isTurned ? against(actor.side) : actor.side;

    std::vector<Combatant*> found;
    for (Combatant& fighter : present)
        if (fighter.isAlive() && fighter.side == side && !(isAttack && isTurned && &fighter == &actor))
            found.push_back(&fighter);
    if (isAttack && std::ranges::any_of(found, [](const Combatant* each) { return !each->is(Hidden); }))
        std::erase_if(found, [](const Combatant* each) { return each->is(Hidden); });
    if (const Lasting* tie = actor.find(TiedUp); tie && isAttack)
        if (const auto holder = std::ranges::find(found, tie->from, &Combatant::id); holder != found.end())
            return {*holder};

    const auto keepRow = [&found](bool isFront) {
        const auto isThere = [isFront](const Combatant* each) { return each->isInFront() == isFront; };
        if (std::ranges::any_of(found, isThere))
            std::erase_if(found, std::not_fn(isThere));
    };
    const auto keepFirst = [&found](std::size_t count, auto before) {
        std::ranges::stable_sort(found, before);
        found.resize(std::min(found.size(), count));
    };
    const auto nearest = [this](const Combatant* left, const Combatant* right) {
        return distance(actor, *left) < distance(actor, *right);
    };
    const auto keepAny = [&](std::size_t count) {
        while (found.size() > count)
            found.erase(found.begin() + static_cast<std::ptrdiff_t>(chance.upTo(static_cast<double>(found.size()))));
    };
    switch (act.target_way) {
    case FrontOne:
        keepRow(true);
        keepFirst(1, nearest);
        break;
    case FrontRow:
        keepRow(true);
        break;
    case BackOne:
        keepRow(false);
        keepFirst(1, nearest);
        break;
    case BackRow:
        keepRow(false);
        break;
    case Weakest:
        keepFirst(1, [](const Combatant* left, const Combatant* right) {
            return left->life / left->attributes.hp < right->life / right->attributes.hp;
        });
        break;
    case TwoOfThem:
        keepAny(2);
        break;
    case ThreeOfThem:
        keepAny(3);
        break;
    default:
        break;
    }
    return found;
}

void Action::use(const Learned& learned)
{
    for (const prop_data::SkillAct& act : learned.skill->act) {
        const std::vector<Combatant*> reached = targets(act);
        for (const prop_data::SkillEffect& effect : act.effect)
            for (Combatant* target : reached)
                if (target->isAlive() && actor.isAlive())
                    apply(effect, learned.level, *target);
    }
}

void Action::apply(const prop_data::SkillEffect& effect, std::int32_t level, Combatant& target)
{
    const auto value = [&](std::size_t index, double otherwise = 0) {
        if (index >= effect.value.size())
            return otherwise;
        return effect.value[index] + (index < effect.growth.size() ? level * effect.growth[index] : 0);
    };
    const auto turns = [&](std::size_t index) { return static_cast<std::int32_t>(value(index, 1)); };

    switch (effect.id) {
    case Damage: {
        constexpr std::int32_t both = 2;
        const std::size_t kinds = effect.type == both ? 2 : 1;
        for (int blow = 0; blow < value(kinds, 1) && target.isAlive(); ++blow)
            for (std::size_t kind = 0; kind < kinds && target.isAlive(); ++kind)
                strike(target, effect.type == both ? kind == 1 : effect.type == 1, value(kind), 0);
        break;
    }
    case Drain:
        return strike(target, effect.type == 1, value(0), value(1));
    case Heal:
        return heal(target,
                    value(0) / 100 * (effect.type == 0 ? actor.get(&AttributeSet::atkM) : target.attributes.hp));
    case Attribute: {
        const AttributeRule& rule = attributeRule(effect.type);
        for (double AttributeSet::*column : rule.columns)
            put(target, {.column = column, .strength = value(0), .turns = turns(rule.columns.size())});
        markOf(target).words.push_back(
            fmt::format("{}{}{:.0f}%", rule.name, value(0) < 0 ? "降低" : "提高", std::abs(value(0))));
        break;
    }
    case Status:
        if (!chance.is(value(1, 100)) || (target.isSacred && target.side != actor.side))
            break;
        put(target, {.state = effect.type, .turns = turns(0)});
        markOf(target).words.emplace_back(ruleOf(effect.type).name);
        break;
    case Wound:
        put(target,
            {.state = effect.type, .strength = value(0) / 100 * actor.get(&AttributeSet::atkM), .turns = turns(1)});
        markOf(target).words.emplace_back(ruleOf(effect.type).name);
        break;
    case Rage:
        target.rage = std::max(0.0, target.rage + value(0));
        markOf(target).words.push_back(fmt::format("怒气{}{:.0f}", value(0) < 0 ? "减少" : "增加", std::abs(value(0))));
        break;
    case Cleanse:
        return cleanse(target);
    default:
        break;
    }
}

void Action::strike(Combatant& target, bool isSpell, double percent, double drainPercent)
{
    if (target.is(isSpell ? ImmuneToSpells : ImmuneToBlows)) {
        markOf(target).words.emplace_back("不受伤害");
        return;
    }
    const double attack = actor.get(isSpell ? &AttributeSet::atkM : &AttributeSet::atkP);
    const double defence = target.get(isSpell ? &AttributeSet::defM : &AttributeSet::defP);
    // Half the attack is lost on its way, and half the rest on a defence as strong as itself.
    double life = attack / 2 * percent / 100 * attack / (attack + defence);
    life *= 0.9 + chance.upTo(0.2);
    if (target.is(Guards))
        life /= 2;
    hurt(target, life);
    if (drainPercent > 0)
        heal(actor, life * drainPercent / 100);
    if (target.is(Reflects) && &target != &actor)
        hurt(actor, life * 0.3);
}

void Action::hurt(Combatant& target, double life)
{
    constexpr double rageOfTheStruck = 10;
    markOf(target).lost += target.isSacred ? life : std::min(life, target.life);
    target.life -= life;
    while (target.isSacred && !target.isAlive()) {
        target.life += target.attributes.hp;
        target.refilled += target.attributes.hp;
    }
    target.rage += rageOfTheStruck;
    if (target.isAlive())
        return;
    if (target.is(RisesAgain)) {
        target.lasting.clear();
        target.life = target.attributes.hp * 0.3;
        markOf(target).words.emplace_back("复活");
        return;
    }
    target.life = target.rage = 0;
    target.lasting.clear();
    target.isPrepared = false;
    fallen.push_back(target.id);
}

void Action::heal(Combatant& target, double life)
{
    if (!target.isAlive() || target.is(Unhealable))
        return;
    const double gained = std::min(life, target.attributes.hp - target.life);
    target.life += gained;
    markOf(target).gained += gained;
}

void Action::put(Combatant& target, Lasting change)
{
    change.from = actor.id;
    if (change.state)
        std::erase_if(target.lasting, [&change](const Lasting& old) { return old.state == change.state; });
    target.lasting.push_back(change);
}

// Friends take away what harms him, enemies what helps him.
void Action::cleanse(Combatant& target)
{
    const bool isFriend = target.side == actor.side;
    const auto goes = [isFriend](const Lasting& change) {
        const bool isGood = change.state ? ruleOf(*change.state).isGood : change.strength > 0;
        return isGood != isFriend && !change.isOfWholeFight();
    };
    if (std::erase_if(target.lasting, goes) > 0)
        markOf(target).words.emplace_back(isFriend ? "异常状态解除" : "增益消失");
}

void Action::sufferWounds()
{
    const std::vector<Lasting> wounds = actor.lasting;
    for (const Lasting& wound : wounds) {
        if (!wound.state || wound.strength <= 0 || !actor.isAlive())
            continue;
        markOf(actor).words.emplace_back(ruleOf(*wound.state).name);
        hurt(actor, wound.strength);
    }
}

Action::Mark& Action::markOf(const Combatant& target)
{
    const auto found = std::ranges::find(marks, &target, &Mark::who);
    return found == marks.end() ? marks.emplace_back(Mark{.who = &target}) : *found;
}

} // namespace practice::fight
