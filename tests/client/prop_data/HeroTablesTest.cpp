#include "client/src/plaza/models/ENUM.h"
#include "client/src/plaza/models/yl/SkillDescription.h"
#include "client/src/prop_data/prop_achieve.h"
#include "client/src/prop_data/prop_equip.h"
#include "client/src/prop_data/prop_fabao.h"
#include "client/src/prop_data/prop_hero.h"
#include "client/src/prop_data/prop_hero_improve.h"
#include "client/src/prop_data/prop_item.h"
#include "client/src/prop_data/prop_skill.h"
#include "tests/client/prop_data/Shipped.h"

#include <set>

namespace {

using namespace prop_data;

template <class Row>
using Rows = std::map<std::int32_t, Row>;

TEST(HeroTables, AreReadWhole)
{
    expectReadWhole<Rows<HeroRow>>("prop_hero");
    expectReadWhole<HeroImproveTable>("prop_hero_improve");
    expectReadWhole<Rows<EquipRow>>("prop_equip");
    expectReadWhole<Rows<FabaoRow>>("prop_fabao");
    expectReadWhole<AchieveTable>("prop_achieve");
    expectReadWhole<Rows<SkillRow>>("prop_skill");
}

TEST(HeroTables, NameOnlyWhatExists)
{
    const szCurList tables = shippedTables();
    std::int32_t players = 0;
    for (const auto& [id, hero] : tables.prop_hero.rows()) {
        players += id <= 2000;
        EXPECT_EQ(id, hero.id);
        EXPECT_EQ(hero.type, hero.atkP > hero.atkM ? 0 : 1) << id;
        for (const std::int32_t skill : {hero.skill.s1, hero.skill.s2, hero.skill.sP})
            EXPECT_TRUE(tables.prop_skill.find(skill)) << id << " has no skill " << skill;
        for (const std::int32_t weapon : hero.fabao)
            EXPECT_TRUE(tables.prop_fabao.find(weapon)) << id << " has no magic weapon " << weapon;
        EXPECT_EQ(hero.equip.size(), 6u) << id;
        for (const auto& [slot, equipment] : hero.equip) {
            const EquipRow* row = tables.prop_equip.find(equipment);
            ASSERT_TRUE(row) << id << " has no equipment " << equipment;
            EXPECT_EQ(row->type, slot) << id;
        }
    }
    EXPECT_EQ(players, 49);
    for (const auto& [id, weapon] : tables.prop_fabao.rows())
        EXPECT_TRUE(weapon.skill == id && tables.prop_skill.find(id)) << id;
    for (const auto& [number, group] : tables.prop_achieve->combination)
        for (const std::int32_t hero : group.heros)
            EXPECT_TRUE(tables.prop_hero.find(hero)) << group.name;
}

TEST(HeroTables, KeepTheFirstHeroAndHisThings)
{
    const szCurList tables = shippedTables();
    const HeroRow* hero = tables.prop_hero.find(1001);
    ASSERT_TRUE(hero);
    EXPECT_EQ(hero->name + hero->h_name, "姬昌逍遥马");
    EXPECT_EQ(hero->atkP, 312);
    EXPECT_EQ(hero->defM, 66.36);
    EXPECT_EQ(hero->equip.at(3), 302);
    const EquipRow* fan = tables.prop_equip.find(1);
    EXPECT_EQ(fan->rows.at(0).name, "萤火扇"); // the tutorial picks it by this name
    EXPECT_DOUBLE_EQ(fan->rows.at(3).At(4).atkP, 80.4);
    EXPECT_EQ(tables.prop_hero.find(1003)->name, "雷震子");
    EXPECT_EQ(tables.prop_fabao.find(tables.prop_hero.find(1003)->fabao[0])->name, "风雷黄金棍");
}

TEST(HeroTables, NoTextKeepsAPlaceholder)
{
    const szCurList tables = shippedTables();
    for (const auto& [id, skill] : tables.prop_skill.rows()) {
        for (const std::int32_t level : {0, 5, 100}) {
            const std::string text = yl::getSkillDescription(&skill, level);
            EXPECT_EQ(text.find_first_of("{}-"), std::string::npos) << id << text;
            EXPECT_EQ(text.find("成0%"), std::string::npos) << id << text;
        }
        EXPECT_FALSE(skill.name.empty()) << id;
        const bool isBasicAttack = id <= 2;
        EXPECT_EQ(skill.description.empty(), isBasicAttack) << id;
        EXPECT_TRUE(skill.type != 2 || skill.description.find('{') == std::string::npos) << id; // spoken as it stands
    }
}

template <class Steps>
void expectItems(const szCurList& tables, const Steps& steps, std::size_t count)
{
    EXPECT_EQ(steps.size(), count);
    for (const auto& [step, cost] : steps)
        EXPECT_TRUE(tables.prop_item.find(cost.cost)) << step;
}

TEST(HeroTables, EveryImprovementHasItsCost)
{
    const szCurList tables = shippedTables();
    const HeroImproveTable& costs = *tables.prop_hero_improve;
    for (const auto& [hero, item] : costs.soulStar)
        EXPECT_TRUE(tables.prop_item.find(item)) << hero;
    EXPECT_EQ(costs.soulStar.at(1049), 4049);
    EXPECT_EQ(costs.star, (Rows<std::int32_t>{{1, 50}, {2, 100}, {3, 200}, {4, 400}, {5, -1}}));
    EXPECT_EQ(costs.realm.size(), 11u);
    for (const auto& [realm, item] : costs.realm)
        EXPECT_TRUE(tables.prop_item.find(item)) << realm;
    expectItems(tables, costs.bodyPart, 15);
    expectItems(tables, costs.equipGrade, 9);
    EXPECT_EQ(costs.equipStage.size(), 100u);
    expectItems(tables, costs.fabaoQuality, 5);
    EXPECT_EQ(costs.fabaoLevel.size(), 100u);
    expectItems(tables, costs.mountOfStriker, 100);
    expectItems(tables, costs.mountOfCaster, 100);

    for (const auto& [level, experience] :
         Rows<std::int64_t>{{0, 120}, {10, 340}, {40, 3580}, {100, 2100220}, {119, 15747100}, {120, -1}})
        EXPECT_EQ(costs.experience.at(level), experience) << level;
    for (std::int32_t level = 1; level < 120; ++level)
        EXPECT_GT(costs.experience.at(level), costs.experience.at(level - 1));
}

TEST(HaloTables, StepsAscend)
{
    const szCurList tables = shippedTables();
    HaloSteps::visit(tables.prop_achieve->addition, [](std::string_view measure, const std::vector<HaloStep>& steps) {
        ASSERT_FALSE(steps.empty()) << measure;
        for (std::size_t step = 1; step < steps.size(); ++step)
            EXPECT_TRUE(steps[step].reach > steps[step - 1].reach && steps[step].add > steps[step - 1].add) << measure;
    });
    EXPECT_EQ(tables.prop_achieve->addition.equip.back().reach, 910);
    EXPECT_EQ(tables.prop_achieve->addition.level.back().add, 50);
}

} // namespace
