#include "client/src/network/messages/Guide.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/GuideSteps.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/prop_data/prop_guide.h"
#include "client/src/prop_data/prop_item.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Session.h"

#include <algorithm>
#include <bit>
#include <numeric>

namespace practice {

namespace {

constexpr std::int32_t jiChang = 1001;
constexpr std::int32_t leiZhenZi = 1003;

// What a guide teaches that the client can't tell by itself: it is done when this has grown.
struct Taught {
    int guide;
    std::int64_t (*count)(const Progress& own);
};

template <std::int32_t id, auto value>
std::int64_t ofHero(const Progress& own)
{
    const auto hero = std::ranges::find(own.heroes, id, &s2c_role_hero::hero_id);
    return hero == own.heroes.end() ? 0 : value(*hero);
}

template <auto list>
std::int64_t sum(const s2c_role_hero& hero)
{
    return std::accumulate((hero.*list).begin(), (hero.*list).end(), std::int64_t{0});
}

template <std::int32_t stage>
std::int64_t hasWon(const Progress& own)
{
    const s2c_battle_stage* won = prop_data::find(own.stages, stage);
    return won && won->star > 0;
}

template <std::int32_t item>
std::int64_t owned(const Progress& own)
{
    const std::int32_t* num = prop_data::find(own.bag, item);
    return num ? *num : 0;
}

std::int64_t cards(const Progress& own)
{
    constexpr std::int32_t first = 100, behind = 1000;
    std::int64_t all = 0;
    for (const auto& [id, num] : own.bag)
        all += id > first && id < behind ? num : 0;
    return all;
}

template <std::int32_t type>
std::int64_t hasLineUp(const Progress& own)
{
    return own.lineUps.contains(type);
}

using Hero = const s2c_role_hero&;

constexpr std::int64_t experience(Hero hero)
{
    constexpr std::int64_t most = 1'000'000;
    return hero.level * most + hero.exp;
}

constexpr std::int64_t mounts(const Progress& own, std::int32_t s2c_role_hero::*value)
{
    std::int64_t all = 0;
    for (const s2c_role_hero& hero : own.heroes)
        all += hero.*value;
    return all;
}

const Taught lessons[] = {
    {2, hasLineUp<ENUM::ARRAYTYPE::JUQING>},
    {4, ofHero<jiChang, experience>},
    {5, ofHero<jiChang, [](Hero hero) { return std::int64_t{hero.jingjie}; }>},
    {6, ofHero<jiChang, sum<&s2c_role_hero::unlocked>>},
    {7, ofHero<jiChang, sum<&s2c_role_hero::skill_lv>>},
    {8, hasWon<100102>},
    {9, cards},
    {11, ofHero<jiChang, [](Hero hero) { return std::int64_t{hero.jingjie}; }>},
    {12, hasWon<100103>},
    {13, ofHero<jiChang, sum<&s2c_role_hero::equip_lv>>},
    {14, hasWon<100104>},
    {15, ofHero<leiZhenZi, sum<&s2c_role_hero::fabao_lv>>},
    {28, ofHero<leiZhenZi, sum<&s2c_role_hero::fabao_lingqi>>},
    {16, [](const Progress& own) { return std::int64_t{own.config.battle_auto}; }},
    {17, owned<3991>},
    {18, owned<3991>},
    {19, owned<3031>},
    {21, hasWon<100106>},
    {22,
     [](const Progress& own) { return std::int64_t{std::popcount(static_cast<std::uint32_t>(own.checkIn.state))}; }},
    {24, hasLineUp<ENUM::ARRAYTYPE::CHALLENGEDEF>},
    {29, hasLineUp<ENUM::ARRAYTYPE::DONGTIAN_DEF>},
    {31, [](const Progress& own) { return mounts(own, &s2c_role_hero::horse_blood); }},
    {32, [](const Progress& own) { return mounts(own, &s2c_role_hero::horse_lv); }},
};

// What the player must have at least for what a guide teaches.
struct Need {
    int guide;
    std::int32_t product;
    std::int64_t num;
};

constexpr Need needs[] = {
    {9, ENUM::OPEARTTYPE::QIYUN, 100},    {9, ENUM::OPEARTTYPE::XIANSHI, 100},  {10, ENUM::OPEARTTYPE::XIANSHI, 200},
    {17, ENUM::OPEARTTYPE::XIANSHI, 400}, {18, ENUM::OPEARTTYPE::XIANSHI, 200}, {19, ENUM::OPEARTTYPE::QIYUN, 500},
};

// The card of a hero whom he doesn't know yet brings the hero himself.
void pay(Player& player, const RewardEntry& reward)
{
    const std::optional<std::int32_t> hero =
        yl::getEffectValue(player.tables, reward.product, ENUM::OPEARTTYPE::CALLHERO);
    if (!hero || player.hero(*hero))
        return player.gain(reward.product, reward.num);
    player.own.heroes.push_back(newHero(*hero, player.tables.prop_item.find(reward.product)->level));
}

// All that the guide teaches with: money, a level, and heroes enough for a whole line-up.
void provide(Player& player, const Guide& guide)
{
    for (const Need& need : needs)
        if (need.guide == guide.id)
            player.gain(need.product, std::max<std::int64_t>(need.num - player.has(need.product), 0));
    const s2c_role_info& info = player.own.info;
    while (info.level < guide.level)
        player.gain(ENUM::OPEARTTYPE::ADDUSEREXP, *player.tables.prop_role_level.find(info.level) - info.exp);
    constexpr std::ptrdiff_t lineUp = 5;
    for (std::int32_t hero = jiChang; guide.level > 0 && std::ssize(player.own.heroes) < lineUp; ++hero)
        if (!player.hero(hero))
            player.own.heroes.push_back(newHero(hero, 1));
}

void complete(Player& player)
{
    std::int32_t& guide = player.own.info.guide_id;
    if (const prop_data::GuideRow* row = player.tables.prop_guide.find(std::max(guide, 1)))
        for (const RewardEntry& reward : row->reward)
            pay(player, reward);
    guide = guideAfter(std::max(guide, 1));
    if (const Guide* next = findGuide(guide))
        provide(player, *next);
    player.send(s2c_guide_info{.guide_id = guide, .refresh = player.refresh()});
}

void hearGuide(Player& player, const c2s_guide_update& done)
{
    const Guide* guide = findGuide(done.guide_id);
    if (guide && guide->end != Guide::End::Server && done.guide_id == std::max(player.own.info.guide_id, 1))
        complete(player);
    else
        player.refuse("引导进度不符");
}

} // namespace

Lesson lessonOf(const Progress& own)
{
    const auto* lesson = std::ranges::find(lessons, own.info.guide_id, &Taught::guide);
    return {own.info.guide_id, lesson == std::end(lessons) ? 0 : lesson->count(own)};
}

void followLesson(Player& player, const Lesson& before)
{
    const Lesson now = lessonOf(player.own);
    if (now.guide == before.guide && now.count > before.count)
        complete(player);
}

void answerGuides(Requests& requests)
{
    requests.on(hearGuide);
}

} // namespace practice
