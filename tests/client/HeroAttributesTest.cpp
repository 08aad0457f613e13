#include "client/src/plaza/rules/HeroAttributes.h"
#include "client/src/network/messages/Sect.h"
#include "client/src/plaza/rules/FangShiData.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

using namespace HeroAttributes;

constexpr AttributeSet columns{1500, 312, 168, 91.64, 66.36, 25.25};
constexpr std::array<AttributeSet, 2> equipment{{{0, 30, 5, 0, 0, 0}, {0, 0, 15, 0, 0, 0}}};

HeroRecord trainedHero()
{
    HeroRecord hero{.Lever = 10, .StarGrade = 3, .quality = 4, .ZhengTuoNum = 2, .allShenHunAdd = GetAllAdd({1, 0, 0})};
    hero.FaBaoList = {{.ID = 10001, .Lever = 7}, {.ID = 10002, .Lever = 2}};
    hero.CurFaBaoId = 10002;
    hero.MountItem = {.blood = 1, .Lever = 4};
    std::fill_n(hero.meridians.begin(), 12, 1);
    SetBase(hero, columns, getLevelAdd(hero.Lever), equipment);
    return hero;
}

TEST(HeroAttributes, EachTermOfATrainedHero)
{
    HeroRecord hero = trainedHero();
    const AttributeSet halls = getXianMenAdd({.WhiteTiger = 150});
    OnShuXingAdd(hero, {.XianMen = halls, .halo = 0.1, .meridians = getMeridiansAdd(hero.meridians)});

    struct Term {
        const char* name;
        double value;
        double expected;
    };
    for (const Term& term : std::initializer_list<Term>{
             {"level", getLevelAdd(10), 1.62},
             {"souls", hero.allShenHunAdd, 2.5},
             {"base health", hero.BHp, 2430},
             {"multiplier of health", hero.secondMuti.hp, 6.26},
             {"of physical attack", hero.secondMuti.atkP, 6.46},
             {"of magic attack", hero.secondMuti.atkM, 6.36},
             {"of physical defence", hero.secondMuti.defP, 6.16},
             {"of magic defence", hero.secondMuti.defM, 6.16},
             {"of speed", hero.secondMuti.speed, 6.26},
             {"White Tiger hall", halls.atkP, 3},
             {"no Azure Dragon hall", halls.hp, 1},
             {"meridians", getMeridiansAdd(hero.meridians), 0.12},
             {"health", hero.hp, 17280.216},
             {"physical attack", hero.PAttack, 9845.9712},
             {"magic attack", hero.MAttack, 5220.0288},
             {"physical defence", hero.PDefense, 929.339568},
             {"magic defence", hero.MDefense, 672.970032},
             {"speed", hero.speed, 260.1558},
             {"power", hero.Power, 9219.5496},
         })
        EXPECT_NEAR(term.value, term.expected, 1e-6) << term.name;
}

TEST(HeroAttributes, FactorsOfLevelsSoulsAndHalls)
{
    for (const auto& [level, factor] :
         std::map<int, double>{{1, 1.05}, {10, 1.62}, {100, 131.5}, {120, 348.91}, {124, 510.84}})
        EXPECT_DOUBLE_EQ(getLevelAdd(level), factor) << level;

    const std::map<std::array<std::int32_t, 3>, double> souls{
        {{1, 0, 0}, 2.5}, {{1, 1, 1}, 6.75}, {{2, 1, 1}, 9.75}, {{3, 1, 1}, 9.75}, {{4, 4, 4}, 34.5}};
    for (const auto& [layers, sum] : souls)
        EXPECT_DOUBLE_EQ(GetAllAdd(layers), sum) << layers[0] << layers[1] << layers[2];

    for (const auto& [level, add] : std::map<int, double>{{0, 0}, {99, 0.99}, {100, 1}, {150, 2}, {200, 3}}) {
        const AttributeSet halls = getXianMenAdd({.AzureDragon = level, .VermilionBird = level});
        EXPECT_DOUBLE_EQ(halls.speed, 1 + add) << level;
        EXPECT_DOUBLE_EQ(halls.hp, 1 + 1.5 * add) << level;
    }
}

TEST(HeroAttributes, RunesAndWhoComesFirst)
{
    FuWenAdd holy;
    EXPECT_TRUE(FangShiData::addFuWen({.type = 1, .grade = 2, .level = {1, 0, 2}, .level_holy = 3}, holy));
    EXPECT_NEAR(holy.percent.speed, 0.6348, 1e-9);
    EXPECT_NEAR(holy.fixed.speed, 10580, 1e-9);
    FuWenAdd beyond;
    EXPECT_FALSE(FangShiData::addFuWen({.type = 4, .grade = 2, .level = {0, 2}, .level_holy = 39}, beyond));
    EXPECT_DOUBLE_EQ(beyond.additive.hp, 5) << "without its factor";

    HeroRecord hero = trainedHero();
    OnShuXingAdd(hero, {});
    const double health = hero.hp;
    OnShuXingAdd(hero, {.FuWen = beyond});
    EXPECT_DOUBLE_EQ(hero.hp, health + 5 * hero.BHp);

    std::vector<HeroRecord> heroes{{.ID = 4, .Lever = 1, .boundry = 2, .Power = 5},
                                   {.ID = 3, .Lever = 1, .boundry = 2, .Power = 5},
                                   {.ID = 2, .Lever = 1, .boundry = 3, .Power = 5},
                                   {.ID = 1, .Lever = 2, .boundry = 1, .Power = 5},
                                   {.ID = 5, .Power = 6}};
    std::ranges::sort(heroes, isBefore);
    std::string order;
    for (const HeroRecord& each : heroes)
        order += std::to_string(each.ID);
    EXPECT_EQ(order, "51234");
}

} // namespace
