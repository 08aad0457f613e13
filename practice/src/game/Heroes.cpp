#include "client/src/network/messages/Heroes.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/prop_data/prop_hero.h"
#include "practice/src/Random.h"
#include "practice/src/game/Requests.h"

#include <algorithm>

namespace practice {

namespace {

using Hero = s2c_role_hero;

using Price = std::vector<RewardEntry>;

// One way to make a hero stronger: what it costs him now, or nothing if the rules don't allow it, and what it does.
struct Improvement {
    std::int32_t type;
    std::optional<Price> (*price)(const Player& player, const Hero& hero, const c2s_improve_hero& request);
    void (*apply)(Player& player, Hero& hero, const c2s_improve_hero& request);
};

bool isPlace(std::int32_t place, std::size_t count)
{
    return place >= 0 && static_cast<std::size_t>(place) < count;
}

std::size_t place(std::int32_t number)
{
    return static_cast<std::size_t>(number);
}

const prop_data::HeroImproveTable& costs(const Player& player)
{
    return *player.tables.prop_hero_improve;
}

std::optional<Price> priceOf(const prop_data::ImproveCost* cost, bool isAllowed)
{
    return cost && isAllowed ? std::optional(Price{{cost->cost, std::max(cost->num, 1)}}) : std::nullopt;
}

// Ranks

std::optional<Price> starPrice(const Player& player, const Hero& hero, const c2s_improve_hero&)
{
    const std::int32_t* item = prop_data::find(costs(player).soulStar, hero.hero_id);
    const std::int32_t* num = prop_data::find(costs(player).star, hero.star);
    return item && num && *num > 0 ? std::optional(Price{{*item, *num}}) : std::nullopt;
}

std::optional<Price> realmPrice(const Player& player, const Hero& hero, const c2s_improve_hero&)
{
    const std::int32_t* item = prop_data::find(costs(player).realm, hero.jingjie);
    return item ? std::optional(Price{{*item, 1}}) : std::nullopt;
}

std::optional<Price> partPrice(const Player& player, const Hero& hero, const c2s_improve_hero& request)
{
    const bool isBound = isPlace(request.param1, hero.unlocked.size()) && hero.unlocked[place(request.param1)] == 0;
    const bool isLast = std::ranges::count(hero.unlocked, 0) == 1;
    const bool mayRise = !isLast || yl::chargeUpQuality("", hero.level, hero.grade).empty();
    return priceOf(prop_data::find(costs(player).bodyPart, hero.grade), isBound && mayRise);
}

void freePart(Player& player, Hero& hero, const c2s_improve_hero& request)
{
    constexpr std::int32_t topGrade = 15;
    if (!happens(costs(player).bodyPart.at(hero.grade).percent))
        return;
    hero.unlocked[place(request.param1)] = 1;
    if (hero.grade < topGrade && std::ranges::count(hero.unlocked, 0) == 0) {
        ++hero.grade;
        hero.unlocked.fill(0);
    }
}

// Skills and meridians

std::optional<Price> skillPrice(const Player&, const Hero& hero, const c2s_improve_hero& request)
{
    if (!isPlace(request.param1, hero.skill_lv.size()))
        return std::nullopt;
    const std::int32_t level = hero.skill_lv[place(request.param1)];
    const std::optional<std::int32_t> stones = yl::getLSForUpSkill(level);
    return stones && hero.level > level ? std::optional(Price{{ENUM::OPEARTTYPE::LINGSHI, *stones}}) : std::nullopt;
}

std::optional<Price> meridianPrice(const Player&, const Hero& hero, const c2s_improve_hero& request)
{
    if (!isPlace(request.param1, hero.meridians.size()))
        return std::nullopt;
    const std::int32_t times = hero.meridians[place(request.param1)];
    const bool isAllowed = times < yl::mostOpenings && times <= std::ranges::min(hero.meridians) &&
                           hero.yuanqi >= yl::EnergyForOpening(times);
    return isAllowed ? std::optional(Price{}) : std::nullopt; // he pays with his own energy
}

// Equipment

std::optional<Price> gradePrice(const Player& player, const Hero& hero, const c2s_improve_hero& request)
{
    if (!isPlace(request.param1, hero.equip_lv.size()))
        return std::nullopt;
    const std::int32_t grade = hero.equip_lv[place(request.param1)] / 100;
    const std::int32_t stage = hero.equip_lv[place(request.param1)] % 100;
    return priceOf(prop_data::find(costs(player).equipGrade, grade), stage == 10 && hero.level > grade * 10 + stage);
}

std::optional<Price> stagePrice(const Player& player, const Hero& hero, const c2s_improve_hero& request)
{
    if (!isPlace(request.param1, hero.equip_lv.size()))
        return std::nullopt;
    const std::int32_t now = hero.equip_lv[place(request.param1)];
    const std::int32_t stage = now % 100;
    if (request.param2 <= stage || request.param2 > 10 || hero.level <= now / 100 * 10 + stage)
        return std::nullopt;
    std::int64_t stones = 0;
    for (std::int32_t step = now; step < now - stage + request.param2; ++step)
        stones += costs(player).equipStage.at(step);
    return Price{{ENUM::OPEARTTYPE::LINGSHI, stones}};
}

// Magic weapons

bool hasWeapon(const Player& player, const Hero& hero, std::int32_t weapon)
{
    const prop_data::HeroRow* row = player.tables.prop_hero.find(hero.hero_id);
    return row && isPlace(weapon, std::min(row->fabao.size(), hero.fabao_lv.size()));
}

std::optional<Price> weaponLevelPrice(const Player& player, const Hero& hero, const c2s_improve_hero& request)
{
    if (!hasWeapon(player, hero, request.param1))
        return std::nullopt;
    const std::int32_t level = hero.fabao_lv[place(request.param1)];
    const std::int32_t* sand = prop_data::find(costs(player).fabaoLevel, level);
    return sand && hero.level > level ? std::optional(Price{{yl::weaponSand, *sand}}) : std::nullopt;
}

std::optional<Price> weaponGradePrice(const Player& player, const Hero& hero, const c2s_improve_hero& request)
{
    if (!hasWeapon(player, hero, request.param1))
        return std::nullopt;
    const std::int32_t grade = hero.fabao_grade[place(request.param1)];
    const bool isOnItsWay = hero.fabao_lingqi[place(request.param1)] > 0;
    return priceOf(prop_data::find(costs(player).fabaoQuality, grade), isOnItsWay || hero.level >= (grade - 1) * 20);
}

void feedWeapon(Player&, Hero& hero, const c2s_improve_hero& request)
{
    constexpr std::int32_t full = 100;
    std::int32_t& spirit = hero.fabao_lingqi[place(request.param1)];
    spirit += static_cast<std::int32_t>(randomNumber(8, 20));
    if (spirit >= full) {
        spirit = 0;
        ++hero.fabao_grade[place(request.param1)];
    }
}

void exchangeWeapons(Hero& one, std::int32_t ofOne, Hero& other, std::int32_t ofOther)
{
    for (const auto values : {&Hero::fabao_lv, &Hero::fabao_grade, &Hero::fabao_lingqi})
        std::swap((one.*values)[place(ofOne)], (other.*values)[place(ofOther)]);
}

// The mount

std::optional<Price> mountPrice(const Player& player, const Hero& hero, const c2s_improve_hero&)
{
    const bool isStriker = player.tables.prop_hero.find(hero.hero_id)->type == 0;
    const auto& food = isStriker ? costs(player).mountOfStriker : costs(player).mountOfCaster;
    return priceOf(prop_data::find(food, hero.horse_lv), hero.horse_blood != 0 && hero.level > hero.horse_lv);
}

// Another hero's life

// All that a hero has become goes to the other one, his runes too. Of their magic weapons only those in use change.
void exchangeLives(Player& player, Hero& hero, const c2s_improve_hero& request)
{
    Hero& other = *player.hero(request.param1);
    std::vector<s2c_role_rune> changed;
    for (s2c_role_rune& rune : player.own.runes) {
        if (rune.hero_id != hero.hero_id && rune.hero_id != other.hero_id)
            continue;
        rune.hero_id = rune.hero_id == hero.hero_id ? other.hero_id : hero.hero_id;
        changed.push_back(rune);
    }
    if (!changed.empty())
        player.send(changed);

    exchangeWeapons(hero, hero.fabao_cur, other, other.fabao_cur);
    std::swap(hero, other);
    for (const auto own : {&Hero::hero_id, &Hero::fabao_cur, &Hero::get_time})
        std::swap(hero.*own, other.*own);
    for (const auto own : {&Hero::fabao_lv, &Hero::fabao_grade, &Hero::fabao_lingqi})
        std::swap(hero.*own, other.*own);
}

// Souls

constexpr std::int32_t layer = Hero::soulLayer;

bool isReadyForSouls(const Hero& hero)
{
    constexpr std::int32_t lastStage = 910;
    return hero.level >= ENUM::MAX_VALUE::HEROLEVER && hero.star == ENUM::MAX_VALUE::HERO_STAR && hero.grade == 15 &&
           std::ranges::count(hero.unlocked, 0) == 0 &&
           std::ranges::count(hero.equip_lv, lastStage) == std::ssize(hero.equip_lv);
}

Price layerPrice(const Hero& hero, std::int32_t number, std::int32_t next)
{
    constexpr std::int32_t soulStars = 3000;
    const yl::Soul& soul = yl::souls.at(place(number));
    return {{soul.item != 0 ? soul.item : hero.hero_id + soulStars, soul.items * next},
            {soul.currency, soul.amount * next}};
}

std::optional<Price> soulPrice(const Player&, const Hero& hero, const c2s_improve_hero& request)
{
    if (!isReadyForSouls(hero) || !isPlace(request.param1, hero.sprite_lv.size()) || !isPlace(request.param2, 8))
        return std::nullopt;
    const std::int32_t state = hero.sprite_lv[place(request.param1)];
    const std::int32_t next = state / layer + 1;
    const bool isOpen = state % 2 != 0;
    if (request.param2 == 0)
        return isOpen ? std::nullopt : std::optional(layerPrice(hero, request.param1, next));
    const bool isLit = (state >> request.param2) % 2 != 0;
    return isOpen && !isLit ? std::optional(Price{{yl::firstBead + request.param2 - 1, next}}) : std::nullopt;
}

void trainSoul(Player&, Hero& hero, const c2s_improve_hero& request)
{
    std::int32_t& state = hero.sprite_lv[place(request.param1)];
    state += 1 << request.param2;
    if (state % layer == layer - 1) // all are lit
        ++state;
    hero.level = ENUM::MAX_VALUE::HEROLEVER + std::ranges::min(hero.sprite_lv) / layer;
}

std::optional<Price> resetPrice(const Player&, const Hero& hero, const c2s_improve_hero&)
{
    const bool isTrained = std::ranges::max(hero.sprite_lv) >= layer;
    return isTrained ? std::optional(Price{{ENUM::OPEARTTYPE::XIANSHI, 3000}}) : std::nullopt;
}

// What the layers have cost comes back.
void resetSouls(Player& player, Hero& hero, const c2s_improve_hero&)
{
    for (std::int32_t soul = 0; soul < std::ssize(hero.sprite_lv); ++soul)
        for (std::int32_t done = std::exchange(hero.sprite_lv[place(soul)], 0) / layer; done > 0; --done)
            for (const RewardEntry& cost : layerPrice(hero, soul, done))
                player.gain(cost.product, cost.num);
    hero.level = ENUM::MAX_VALUE::HEROLEVER;
}

using namespace ENUM::YINGJIEOPERAT;

constexpr Improvement improvements[] = {
    {UPSTAR, starPrice, [](auto&, Hero& hero, auto&) { ++hero.star; }},
    {UPBOUNDRY, realmPrice, [](auto&, Hero& hero, auto&) { ++hero.jingjie; }},
    {UPPINJIE, partPrice, freePart},
    {UPSKILL, skillPrice, [](auto&, Hero& hero, auto& request) { ++hero.skill_lv[place(request.param1)]; }},
    {UPEQUIPJIE, stagePrice,
     [](auto&, Hero& hero, auto& request) {
         std::int32_t& piece = hero.equip_lv[place(request.param1)];
         piece += request.param2 - piece % 100;
     }},
    {UPEQUIPPIN, gradePrice,
     [](auto&, Hero& hero, auto& request) { hero.equip_lv[place(request.param1)] += 100 - 10; }},
    {UPFABAOLEVEL, weaponLevelPrice, [](auto&, Hero& hero, auto& request) { ++hero.fabao_lv[place(request.param1)]; }},
    {UPFABAOPIN, weaponGradePrice, feedWeapon},
    {USECURFABAO,
     [](auto& player, auto& hero, auto& request) {
         return hasWeapon(player, hero, request.param1) ? std::optional(Price{}) : std::nullopt;
     },
     [](auto&, Hero& hero, auto& request) { hero.fabao_cur = request.param1; }},
    {Change,
     [](auto& player, auto& hero, auto& request) {
         const bool hasBoth = hasWeapon(player, hero, request.param1) && hasWeapon(player, hero, request.param2);
         return hasBoth ? std::optional(Price{}) : std::nullopt;
     },
     [](auto&, Hero& hero, auto& request) { exchangeWeapons(hero, request.param1, hero, request.param2); }},
    {ACTIVE_MOUNT,
     [](auto&, auto& hero, auto&) {
         return hero.horse_blood == 0 ? std::optional(Price{{yl::mountContract, 1}}) : std::nullopt;
     },
     [](auto&, Hero& hero, auto&) { hero.horse_blood = 1; }},
    {MOUNT_UP_LEVER, mountPrice, [](auto&, Hero& hero, auto&) { ++hero.horse_lv; }},
    {TRANSFER_ATTR,
     [](auto& player, auto& hero, auto& request) {
         const bool isOther = request.param1 != hero.hero_id && player.hero(request.param1);
         return isOther ? std::optional(Price{{yl::exchangeFruit, 1}}) : std::nullopt;
     },
     exchangeLives},
    {UP_JINGMAI, meridianPrice,
     [](auto&, Hero& hero, auto& request) {
         hero.yuanqi -= yl::EnergyForOpening(hero.meridians[place(request.param1)]++);
     }},
    {UP_MingHun, soulPrice, trainSoul},
    {RE_MingHun, resetPrice, resetSouls},
};

void improveHero(Player& player, const c2s_improve_hero& request)
{
    Hero* hero = player.hero(request.hero_id);
    const auto* improvement = std::ranges::find(improvements, request.type, &Improvement::type);
    std::optional<Price> price =
        hero && improvement != std::end(improvements) ? improvement->price(player, *hero, request) : std::nullopt;
    if (!price)
        return player.send(s2c_hero_operate_result{.result = 0});
    const auto lacks = [&player](const RewardEntry& cost) { return player.has(cost.product) < cost.num; };
    std::ranges::stable_partition(*price, lacks); // he pays all or nothing
    for (const RewardEntry& cost : *price)
        if (!player.pay(cost.product, cost.num))
            return;
    improvement->apply(player, *hero, request);
    player.send(s2c_hero_operate_result{.refresh = player.refresh(), .result = 1});
}

} // namespace

void answerHeroes(Requests& requests)
{
    requests.on(improveHero);
    requests.ignore<c2s_get_power>();
}

} // namespace practice
