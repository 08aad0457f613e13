#include "client/src/network/messages/Runes.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "practice/src/Random.h"
#include "practice/src/game/Requests.h"

#include <algorithm>

namespace practice {

using namespace ENUM::MESSAGECODE;
using namespace FangShiData;

namespace {

using Rune = s2c_role_rune;

bool isFree(const Rune& rune)
{
    return rune.hero_id == nobody && !rune.on_sale;
}

// Null, and refused, if the player has no such rune.
Rune* runeOf(Player& player, std::int32_t rune_id)
{
    const auto rune = std::ranges::find(player.own.runes, rune_id, &Rune::rune_id);
    if (rune != player.own.runes.end())
        return &*rune;
    player.refuse("没有这颗符文");
    return nullptr;
}

void refuse(Player& player)
{
    player.refuse("这颗符文不能这样做");
}

void agree(Player& player, const Rune& changed, std::int32_t code)
{
    player.send(changed);
    player.send(s2c_error{code, ""});
}

void equip(Player& player, const c2s_rune_equip& request)
{
    Rune* rune = runeOf(player, request.rune_id);
    if (!rune)
        return;
    if (request.hero_id != nobody) {
        const bool isTaken = std::ranges::any_of(player.own.runes, [&request](const Rune& other) {
            return other.hero_id == request.hero_id && other.type == request.pos;
        });
        if (!player.hero(request.hero_id) || isTaken || !isFree(*rune) || rune->type != request.pos)
            return refuse(player);
    }
    rune->hero_id = request.hero_id;
    agree(player, *rune, EquipSuccess);
}

void transform(Player& player, const c2s_rune_transform& request)
{
    if (Rune* rune = runeOf(player, request.rune_id)) {
        std::swap_ranges(&rune->level[3], &rune->level[6], &rune->level[6]); // physical and magic
        agree(player, *rune, ChangFuWen);
    }
}

// One of each; nothing is taken if he lacks one.
bool payAll(Player& player, const std::vector<std::int32_t>& items)
{
    const auto lacking = std::ranges::find_if(items, [&player](std::int32_t item) { return player.has(item) < 1; });
    if (lacking != items.end())
        return player.pay(*lacking, 1);
    for (const std::int32_t item : items)
        player.gain(item, -1);
    return true;
}

// One of the lines that can still grow, counted from 1.
std::int32_t randomLine(const c2s_rune_strengthen& request)
{
    for (;;) {
        const auto line = static_cast<std::int32_t>(randomNumber(0, 8));
        const std::int32_t banned = request.banType == c2s_rune_strengthen::Attribute ? line / 3 : line % 3;
        if (request.banType == c2s_rune_strengthen::Nothing || banned != request.banId - 1)
            return line + 1;
    }
}

// Of the additions that the rune has, some are lost at random.
void dropLevels(Rune& rune, std::int64_t levels)
{
    for (; levels > 0; --levels) {
        std::int64_t addition = randomNumber(1, LevelOf(rune));
        --*std::ranges::find_if(rune.level, [&addition](std::int16_t times) { return (addition -= times) <= 0; });
    }
}

// What a failure costs. The answer tells how many levels the essences have saved.
s2c_rune_strengthen_result fail(Player& player, Rune& rune, bool isProtected)
{
    const std::int32_t level = LevelOf(rune);
    const Protection* protection = isProtected ? ProtectionAt(level) : nullptr;
    const std::int64_t loss = protection ? randomNumber(0, protection->worst) : level;
    const std::int64_t price = loss * s2c_rune_strengthen_result::essencesForLevel;
    if (protection && loss > 0 && level >= essenceLevel && player.has(essenceOf(rune.type)) >= price) {
        player.gain(essenceOf(rune.type), -price);
        return {static_cast<std::int32_t>(-loss), level};
    }
    dropLevels(rune, loss);
    return {0, LevelOf(rune)};
}

void strengthen(Player& player, const c2s_rune_strengthen& request)
{
    Rune* rune = runeOf(player, request.rune_id);
    if (!rune)
        return;
    const std::int32_t level = LevelOf(*rune);
    const bool isProtected = request.type >= c2s_rune_strengthen::Protected;
    const auto stone = std::ranges::find(stones, request.type % c2s_rune_strengthen::Protected, &Stone::type);
    if (stone == stones.end() || level >= std::min(stone->below, mostLevels(rune->grade)))
        return refuse(player);
    std::vector<std::int32_t> price{stone->item};
    if (const Protection* protection = ProtectionAt(level); protection && isProtected)
        std::ranges::copy_if(protection->items, std::back_inserter(price), [](std::int32_t item) { return item != 0; });
    if (request.banType != c2s_rune_strengthen::Nothing)
        price.push_back(banItem(request.banType));
    if (!payAll(player, price))
        return;

    s2c_rune_strengthen_result result;
    if (happens(stone->chance(level))) {
        result = {randomLine(request), level + 1};
        ++rune->level[static_cast<std::size_t>(result.type - 1)];
    } else {
        result = fail(player, *rune, isProtected);
    }
    player.send(*rune);
    player.send(result);
}

void sanctify(Player& player, const c2s_rune_sanctified& request)
{
    Rune* rune = runeOf(player, request.rune_id);
    if (!rune)
        return;
    if (rune->level_holy >= 0 || LevelOf(*rune) < holyLevel || std::ranges::max(rune->level) < holyLine)
        return refuse(player);
    rune->level_holy = 0;
    agree(player, *rune, OpenShengWenSucces);
}

void strengthenHoly(Player& player, const c2s_rune_strengthen_holy& request)
{
    Rune* rune = runeOf(player, request.rune_id);
    if (!rune)
        return;
    const std::int32_t next = rune->level_holy + 1;
    if (!HolyAdd(next, rune->grade))
        return refuse(player);
    if (!player.pay(holyMark, HolyCost(rune->level_holy, rune->grade)))
        return;
    rune->level_holy = static_cast<std::int16_t>(happens(HolyChance(next)) ? next : HolyFall(rune->level_holy));
    player.send(*rune);
    player.send(s2c_rune_strengthen_holy_result{rune->level_holy});
}

void lock(Player& player, const c2s_rune_lock& request)
{
    if (Rune* rune = runeOf(player, request.rune_id)) {
        rune->locked = request.locked != 0;
        agree(player, *rune, LockSucces);
    }
}

void extract(Player& player, const c2s_rune_extract& request)
{
    constexpr std::int64_t essences = 10;
    const Rune* rune = runeOf(player, request.rune_id);
    if (!rune)
        return;
    if (!isFree(*rune) || rune->locked || rune->level_holy >= 0)
        return refuse(player);
    player.gain(essenceOf(rune->type), essences);
    std::erase_if(player.own.runes, [&request](const Rune& each) { return each.rune_id == request.rune_id; });
    player.send(s2c_error{ExtaractSucces, ""});
}

void clean(Player& player, const c2s_rune_clean& request)
{
    Rune* rune = runeOf(player, request.rune_id);
    if (!rune)
        return;
    const auto line = static_cast<std::size_t>(request.type - 1);
    if (line >= rune->level.size() || rune->level[line] == 0)
        return refuse(player);
    if (!player.pay(voidMark, 1))
        return;
    rune->level[line] = 0;
    agree(player, *rune, CleanSuccess);
}

void combine(Player& player, const c2s_rune_combine& request)
{
    Rune* rune = runeOf(player, request.rune_id);
    const Rune* used = rune ? runeOf(player, request.rune_id_2) : nullptr;
    if (!used)
        return;
    const auto isReady = [rune](const Rune& each) {
        return each.type == rune->type && each.grade == rune->grade && each.level_holy >= combineLevel &&
               LevelOf(each) == mostLevels(each.grade);
    };
    if (rune == used || !isFree(*used) || rune->grade >= lastGrade || !isReady(*rune) || !isReady(*used))
        return refuse(player);
    ++rune->grade;
    agree(player, *rune, SHENGWEN_SUC);
    std::erase_if(player.own.runes, [&request](const Rune& each) { return each.rune_id == request.rune_id_2; });
}

} // namespace

const Rune& addRune(Progress& own, std::int16_t type)
{
    std::int32_t last = 0;
    for (const Rune& rune : own.runes)
        last = std::max(last, rune.rune_id);
    return own.runes.emplace_back(Rune{.rune_id = last + 1, .hero_id = nobody, .type = type, .level_holy = -1});
}

void answerRunes(Requests& requests)
{
    requests.on(equip);
    requests.on(transform);
    requests.on(strengthen);
    requests.on(sanctify);
    requests.on(strengthenHoly);
    requests.on(lock);
    requests.on(extract);
    requests.on(clean);
    requests.on(combine);
}

} // namespace practice
