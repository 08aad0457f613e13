/*
 * Checks the shipped hero, equipment, skill and improvement tables. After a comparison of the
 * decoded records with their files, the tests look up known rows, follow ids from one table into
 * another, and run the skill descriptions through the client's own text builder. A change to the
 * data that breaks such a link or leaves a gap in a text fails here.
 */
#include "client/src/plaza/rules/yl/SkillDescription.h"
#include "client/src/prop_data/prop_achieve.h"
#include "client/src/prop_data/prop_equip.h"
#include "client/src/prop_data/prop_fabao.h"
#include "client/src/prop_data/prop_hero.h"
#include "client/src/prop_data/prop_hero_improve.h"
#include "client/src/prop_data/prop_skill.h"
#include "tests/client/prop_data/Shipped.h"

#include <regex>

namespace {

using namespace prop_data;

TEST(HeroTables, AreReadWhole)
{
    expectReadWhole<Rows<HeroRow>>("prop_hero");
    expectReadWhole<HeroImproveTable>("prop_hero_improve");
    expectReadWhole<Rows<EquipRow>>("prop_equip");
    expectReadWhole<Rows<FabaoRow>>("prop_fabao");
    expectReadWhole<AchieveTable>("prop_achieve");
    expectReadWhole<Rows<SkillRow>>("prop_skill");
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
    // At() may work its value out, so a tiny rounding difference is allowed; the hero's defM above
    // must match exactly.
    EXPECT_DOUBLE_EQ(fan->rows.at(3).At(4).atkP, 80.4);
    EXPECT_EQ(tables.prop_hero.find(1003)->name, "雷震子");
    // Follows the hero's fabao id into the other table, so a wrong id on either side is found.
    EXPECT_EQ(tables.prop_fabao.find(tables.prop_hero.find(1003)->fabao[0])->name, "风雷黄金棍");
}

TEST(HeroTables, NoTextKeepsAPlaceholder)
{
    // The character before the zero must not be a digit, so "加0%" is caught but "加10%" is not.
    const std::regex nothing("[^0-9]0%"); // a placeholder that found no number
    const szCurList tables = shippedTables();
    for (const auto& [id, skill] : tables.prop_skill.rows()) {
        // The lowest level, a low one and a high one, as a text may go wrong at one level only.
        for (const std::int32_t level : {0, 5, 100}) {
            const std::string text = yl::getSkillDescription(&skill, level);
            // A brace left over means an unfilled placeholder; a minus sign is not accepted
            // either.
            EXPECT_EQ(text.find_first_of("{}-"), std::string::npos) << id << text;
            EXPECT_FALSE(std::regex_search(text, nothing)) << id << text;
        }
        EXPECT_TRUE(skill.type != 2 || skill.description.find('{') == std::string::npos) << id; // spoken as it stands
    }
}

TEST(HeroTables, ImprovementsFollowTheirCurves)
{
    const szCurList tables = shippedTables();
    const HeroImproveTable& costs = *tables.prop_hero_improve;
    EXPECT_EQ(costs.soulStar.at(1049), 4049);
    // The whole map is compared, so an added or missing star fails too. Star 5 has -1 in place of
    // a cost, as level 120 has below.
    EXPECT_EQ(costs.star, (Rows<std::int32_t>{{1, 50}, {2, 100}, {3, 200}, {4, 400}, {5, -1}}));
    for (const auto& [level, experience] :
         Rows<std::int64_t>{{0, 120}, {10, 340}, {40, 3580}, {100, 2100220}, {119, 15747100}, {120, -1}})
        EXPECT_EQ(costs.experience.at(level), experience) << level;
}

} // namespace
