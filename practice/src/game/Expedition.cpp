#include "client/src/network/messages/Expedition.h"

#include "base/src/records/Json.h"
#include "client/src/plaza/store/BeiHaiData.h"
#include "client/src/prop_data/prop_expedition.h"
#include "practice/src/game/Drops.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"

#include <algorithm>

namespace practice {

namespace {

// The rebels bear the names of the strongest players, the first of them last. Each week somebody else begins.
std::string nameOf(const Player& player, std::int32_t rebel)
{
    if (rebel >= BeiHaiData::MaxProcess)
        return "";
    constexpr std::int64_t secondsOfWeek = 604'800;
    const std::int64_t week = player.now() / secondsOfWeek;
    const std::int64_t place = BeiHaiData::MaxProcess - 1 - rebel + week % 10;
    return rivals()[static_cast<std::size_t>(place)].nickname;
}

s2c_expedition_my_info stateOf(const Player& player)
{
    const Expedition& own = player.own.expedition;
    return {.difficulty = own.difficulty,
            .process = own.process,
            .dmg = own.dmg,
            .reset_times = own.reset_times,
            .nickname = nameOf(player, own.process),
            .army = records::toJson(own.army),
            .army_lock = records::toJson(own.army_lock)};
}

// The first hero who goes fixes what all of them bring.
void lockPowers(Player& player)
{
    Expedition& own = player.own.expedition;
    if (own.army_lock.empty())
        for (const s2c_role_hero& hero : player.own.heroes)
            own.army_lock[hero.hero_id] = powerOf(player, hero);
    if (own.army.empty())
        own.army = own.army_lock;
}

// A hero wears a rebel down by what he has left, and brings home what is found on one who falls.
void attack(Player& player, double& power, std::map<std::int32_t, std::int64_t>& won)
{
    Expedition& own = player.own.expedition;
    const auto& rebel = player.tables.prop_expedition->at(static_cast<std::size_t>(own.process));
    const double life = BeiHaiData::powerFix(static_cast<double>(rebel.power), own.difficulty) - own.dmg;
    if (power < life) {
        own.dmg += std::exchange(power, 0);
        return;
    }
    power -= life;
    own.dmg = 0;
    ++own.process;
    for (const ItemAmount& found : rollDrops(rebel.reward))
        won[found.item_id] += std::int64_t{found.num} * (own.difficulty + 1);
}

// The weakest first, each as long as he can.
void attackWithAll(Player& player, std::map<std::int32_t, std::int64_t>& won)
{
    Expedition& own = player.own.expedition;
    std::vector<double*> powers;
    for (auto& [hero_id, power] : own.army)
        powers.push_back(&power);
    std::ranges::sort(powers, {}, [](const double* power) { return *power; });
    for (double* power : powers)
        while (*power > 0 && own.process < BeiHaiData::MaxProcess)
            attack(player, *power, won);
}

bool reset(Player& player)
{
    Expedition& own = player.own.expedition;
    if (own.reset_times >= BeiHaiData::ResetMax(player.own.info.vip_lv))
        return false;
    own = {.difficulty = own.difficulty, .reset_times = own.reset_times + 1, .army_lock = own.army_lock};
    return true;
}

void challenge(Player& player, const c2s_expedition_challenge& request)
{
    Expedition& own = player.own.expedition;
    std::map<std::int32_t, std::int64_t> won;
    if (own.difficulty < 0)
        return player.refuse("请先选择叛乱等级");
    lockPowers(player);
    if (request.hero_id == c2s_expedition_challenge::Super) {
        if (player.own.info.vip_lv < BeiHaiData::vipWhoSendsAll)
            return player.refuse("您的VIP等级不足");
        attackWithAll(player, won);
        while (reset(player)) {
            lockPowers(player);
            attackWithAll(player, won);
        }
    } else if (own.process >= BeiHaiData::MaxProcess) {
        return player.refuse("北海之乱已平定");
    } else if (request.hero_id == c2s_expedition_challenge::All) {
        attackWithAll(player, won);
    } else {
        const auto hero = own.army.find(request.hero_id);
        if (hero == own.army.end() || hero->second <= 0)
            return player.refuse("该英杰今日已无力再战");
        attack(player, hero->second, won);
    }
    std::vector<ItemAmount> reward;
    for (const auto& [product, num] : won) {
        player.gain(product, num);
        reward.push_back({product, static_cast<std::int32_t>(num)});
    }
    const s2c_expedition_my_info now = stateOf(player);
    player.send(s2c_expedition_challenge_result{now.process, now.nickname, now.dmg, records::toJson(reward), now.army});
}

} // namespace

void answerExpedition(Requests& requests)
{
    requests.eachDay([](Player& player) { player.own.expedition = {}; });
    requests.on<c2s_expedition_my_info>([](Player& player, const auto&) { player.send(stateOf(player)); });
    requests.on<c2s_expedition_set_difficulty>([](Player& player, const auto& request) {
        constexpr std::int32_t hardest = 8;
        if (player.own.expedition.difficulty >= 0 || request.difficulty < 0 || request.difficulty > hardest)
            return player.refuse("叛乱等级已评定");
        player.own.expedition.difficulty = request.difficulty;
        player.send(stateOf(player));
    });
    requests.on(challenge);
    requests.on<c2s_expedition_reset>([](Player& player, const auto&) {
        if (!reset(player))
            return player.refuse("今日重置次数已用完");
        const s2c_expedition_my_info now = stateOf(player);
        player.send(s2c_expedition_reset_result{now.reset_times, now.nickname, now.army, now.army_lock});
    });
}

} // namespace practice
