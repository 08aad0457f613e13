#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/rules/yl/SkillDescription.h"
#include "client/src/prop_data/prop_skill.h"
#include "tests/client/prop_data/Shipped.h"

namespace {

struct Hero {
    std::int32_t ID = 1001;
    std::string name = "姬昌";
    std::int32_t Lever = 1;
    std::int32_t quality = 1;
    std::int32_t ZhengTuoNum = 0;
    std::int32_t StarGrade = 1;
    std::int32_t boundry = 1;
};
struct Equipment {
    std::int32_t Lever;
    std::int32_t quality;
};

TEST(Names, FallBackOutsideTheirTables)
{
    EXPECT_EQ(yl::transferBoundry(1) + yl::transferBoundry(12) + yl::transferBoundry(13), "修士真圣13");
    EXPECT_EQ(yl::transferQuality(1) + yl::transferQuality(15) + yl::transferQuality(0), "白色橙色加40");
    EXPECT_EQ(yl::transferMWQuality(6), "洪荒至宝");
    EXPECT_EQ(yl::transferMWQuality(0), "数据错误");
    EXPECT_EQ(yl::getEquipmentGrade(0), "普通");
    EXPECT_EQ(yl::getEquipmentGrade(10), "装备品级数据异常");
    EXPECT_EQ(yl::getEquipType(-1), "数据异常");
    EXPECT_EQ(yl::getShengWenMiaoShu(5), "道·");
    EXPECT_EQ(yl::getShengWenMiaoShu(6), "");
    EXPECT_EQ(yl::GetExtraGoodNameById(21), "灵宝碎片");
    EXPECT_EQ(yl::GetExtraGoodNameById(9), "");
}

TEST(Cultivation, CostsAndBonuses)
{
    for (const auto& [level, price] :
         std::map<int, int>{{0, 1000}, {9, 10000}, {10, 12000}, {19, 30000}, {20, 33000}, {99, 550000}})
        EXPECT_EQ(yl::getLSForUpSkill(level), price) << level;
    EXPECT_EQ(yl::getLSForUpSkill(100), std::nullopt);

    EXPECT_EQ(yl::transferQualityAdd(11, 3), 315);
    EXPECT_EQ(yl::transferQualityAdd(15, 6), 550);
    EXPECT_EQ(yl::transferQualityAdd(14, 6), std::nullopt);
    EXPECT_EQ(yl::transferStarAdd(5), 500);
    EXPECT_EQ(yl::transferStarAdd(6), 0);
    EXPECT_EQ(yl::mountAttrAdd(10, true), 100);
    EXPECT_EQ(yl::mountAttrAdd(10, false), 0);
}

TEST(Cultivation, LevelsThatAHeroNeeds)
{
    EXPECT_EQ(yl::chargeUpQuality(Hero{.Lever = 19, .quality = 1, .ZhengTuoNum = 5}),
              "姬昌等级不足，升到绿色，最低需要20级");
    EXPECT_EQ(yl::chargeUpQuality(Hero{.Lever = 79, .quality = 10, .ZhengTuoNum = 5}),
              "姬昌等级不足，升到橙色，最低需要80级");
    EXPECT_EQ(yl::chargeUpQuality(Hero{.Lever = 19, .quality = 1, .ZhengTuoNum = 4}), "");
    EXPECT_EQ(yl::chargeUpQuality(Hero{.Lever = 40, .quality = 3, .ZhengTuoNum = 5}), "");
    EXPECT_EQ(yl::chargeUpQuality(Hero{.Lever = 1, .quality = 2, .ZhengTuoNum = 5}), "");

    for (const auto& [level, quality, limit] :
         {std::tuple(0, "先天灵宝", 20), {20, "先天至宝", 40}, {59, "洪荒灵宝", 60}, {79, "洪荒至宝", 80}}) {
        EXPECT_EQ(yl::chargeUpFaBaoQuality(level)->quality, quality);
        EXPECT_EQ(yl::chargeUpFaBaoQuality(level)->level, limit);
    }
    EXPECT_FALSE(yl::chargeUpFaBaoQuality(80));

    EXPECT_TRUE(yl::judgeUpEquipLevel(Hero{.Lever = 31}, Equipment{2, 10}));
    EXPECT_FALSE(yl::judgeUpEquipLevel(Hero{.Lever = 30}, Equipment{2, 10}));
    EXPECT_FALSE(yl::judgeUpEquipLevel(Hero{.Lever = 120}, Equipment{2, 9}));
    EXPECT_FALSE(yl::judgeUpEquipLevel(Hero{.Lever = 120}, Equipment{9, 10}));
}

TEST(Cultivation, Materials)
{
    const szCurList tables = shippedTables();
    const yl::Material star = yl::getUpStarInfo(tables, Hero{.StarGrade = 4});
    EXPECT_EQ(star.id, 4001);
    EXPECT_EQ(star.num, 400);
    EXPECT_EQ(star.name, "姬昌星魂");
    EXPECT_EQ(yl::getUpStarInfo(tables, Hero{.ID = 9}).name, "没有此星魂");
    EXPECT_EQ(yl::getUpBoundryInfo(tables, Hero{}).name, "超凡金丹");
    EXPECT_EQ(yl::getUpBoundryInfo(tables, Hero{.boundry = 12}).name, "没有此物品");
    EXPECT_EQ(yl::getUpEquipInfo(tables, 0)->id, 3001);
    EXPECT_FALSE(yl::getUpEquipInfo(tables, 9));

    EXPECT_EQ(yl::getEffectValue(tables, 105, ENUM::OPEARTTYPE::CALLHERO), 1005);
    EXPECT_EQ(yl::getEffectValue(tables, 105, ENUM::OPEARTTYPE::DECOMPOSE), 105);
    EXPECT_EQ(yl::getEffectValue(tables, 105, ENUM::OPEARTTYPE::BOX), std::nullopt);
}

TEST(SkillDescription, PlaceholdersFindTheirNumbers)
{
    const auto act = [](std::vector<prop_data::SkillEffect> effects) { return prop_data::SkillAct{0, 0, effects}; };
    const auto effect = [](std::vector<double> value, std::vector<double> growth) {
        return prop_data::SkillEffect{0, 0, value, growth};
    };
    const std::vector<prop_data::SkillAct> acts{act({effect({100, 7}, {-60}), effect({30, 40}, {1, 2})}),
                                                act({effect({50, 60}, {10})}), act({effect({3.9, 5}, {0.29})})};
    const auto filled = [&](std::int32_t id, const std::string& text, std::int32_t level) {
        const prop_data::SkillRow skill{.id = id, .description = text, .act = acts};
        return yl::getSkillDescription(&skill, level);
    };
    EXPECT_EQ(filled(5, "伤害{0}%，{0}%", 2), "伤害20%，20%"); // the sign is dropped
    EXPECT_EQ(filled(5, "{0} {1}", 1), "40 0");                // act 2, value 2, less the growth of act 1
    EXPECT_EQ(filled(5, "{0} {1} {2}", 0), "100 60 50");
    EXPECT_EQ(filled(5, "{2_1_1_2_1_1} {3} {1_2_2_1_2_2}", 1), "60 56 42"); // missing numbers are 1
    EXPECT_EQ(filled(5, "{3_1_1_3_1_1} {} {x} {", 100), "32 {} {x} {");     // 3.9 + 100 x 0.29
    EXPECT_EQ(filled(2012, "{0} {1} {2} {3_1}", 1), "40 31 {2} {3_1}");     // places of its own, and no other
    EXPECT_EQ(filled(2024, "{0} {1} {2}", 1), "40 60 4");
    EXPECT_EQ(filled(2006, "{0}", 1), "-53"); // the sign is kept
    EXPECT_EQ(yl::getSkillDescription(nullptr, 1), "没有找到此技能");

    const szCurList tables = shippedTables();
    EXPECT_NE(yl::getSkillDescription(tables.prop_skill.find(1001), 25).find("115%"), std::string::npos);
}

} // namespace
