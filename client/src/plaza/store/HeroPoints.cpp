#include "client/src/plaza/store/HeroPoints.h"

#include "client/src/plaza/rules/yl/Lookup.h"

#include <algorithm>
#include <numeric>

std::int32_t PointStage::Spread(const HeroPointConfig& hero) const
{
    std::int32_t sum = 0;
    for (std::int32_t type = first; type <= last; ++type)
        sum += hero[type] - least;
    return sum;
}

bool HeroPoints::IsSpreading() const
{
    return CurProgress >= firstStage && CurProgress <= lastStage;
}

const PointStage& HeroPoints::Stage() const
{
    using enum HeroPointConfig::Type;
    static constexpr std::array<PointStage, 3> stages{{
        {.first = MountLevel,
         .last = FaBaoLevel,
         .least = 40,
         .most = 60,
         .step = 1,
         .ofHero = 20,
         .lower = "降低一级",
         .raise = "提升一级",
         .sound = "UpFaBaoLevelSuc.ogg",
         .hint = "，上滑提升或降低坐骑和法宝等级"},
        {.first = FirstSkill,
         .last = SecondSkill,
         .least = 0,
         .most = 100,
         .step = 10,
         .ofHero = 0,
         .lower = "降低十级",
         .raise = "提升十级",
         .sound = "UpSkillLevelSuc.ogg",
         .hint = "，上滑提升或降低技能等级"},
        {.first = PinJie,
         .last = PinJie,
         .least = 1,
         .most = 6,
         .step = 1,
         .ofHero = 0,
         .lower = "降低一品",
         .raise = "提升一品",
         .sound = "UpFaBaoQualitySuc.ogg",
         .hint = "，上滑提升或降低法宝品阶"},
    }};
    return stages.at(static_cast<std::size_t>(CurProgress - firstStage));
}

HeroPointConfig* HeroPoints::find(std::int32_t hero_id)
{
    return yl::TableFindByID(heroes, hero_id);
}

std::int32_t HeroPoints::Spread() const
{
    return std::accumulate(heroes.begin(), heroes.end(), 0, [this](std::int32_t sum, const HeroPointConfig& hero) {
        return sum + Stage().Spread(hero);
    });
}

std::int32_t HeroPoints::Left(const HeroPointConfig& hero) const
{
    return Stage().ofHero ? Stage().ofHero - Stage().Spread(hero) : budget - Spread();
}

// The server knows nothing yet of what he is about to spread.
void HeroPoints::Renew(HeroPoints told)
{
    const bool isSame = told.CurProgress == CurProgress &&
                        std::ranges::equal(told.heroes, heroes, {}, &HeroPointConfig::ID, &HeroPointConfig::ID);
    if (isSame && told.IsSpreading() && told.Spread() == 0)
        told.heroes = std::move(heroes);
    *this = std::move(told);
}

s2c_role_hero ArenaHero(std::int32_t hero_id, const ArenaHeroPoints& points)
{
    s2c_role_hero hero{.hero_id = hero_id,
                       .level = 100,
                       .star = 5,
                       .grade = 15,
                       .jingjie = 8,
                       .skill_lv = {points.skill_lv_1, points.skill_lv_2},
                       .fabao_cur = points.fabao_cur,
                       .horse_blood = 1,
                       .horse_lv = points.horse_lv};
    hero.unlocked.fill(1);
    hero.equip_lv.fill(910);
    hero.fabao_lv.fill(points.fabao_lv);
    hero.fabao_grade.fill(points.fabao_grade);
    return hero;
}
