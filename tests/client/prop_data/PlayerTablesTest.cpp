/*
 * Checks the shipped tables behind a player's progress, shop, daily goals and homeland. Besides
 * the comparison with the files, the tests put several tables together: goals are chosen by type
 * and week, shop goods are joined to items by id, and homeland levels to their upgrade costs. Some
 * of the expectations guard texts that the tutorial and other screens look for.
 */
#include "client/src/plaza/rules/DailyGoal.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/prop_data/prop_daily.h"
#include "client/src/prop_data/prop_farm.h"
#include "client/src/prop_data/prop_farm_effect.h"
#include "client/src/prop_data/prop_item.h"
#include "client/src/prop_data/prop_shop.h"
#include "client/src/prop_data/prop_shop_extra.h"
#include "client/src/prop_data/prop_task.h"
#include "client/src/prop_data/prop_vip.h"
#include "client/src/prop_data/prop_xunxian.h"
#include "tests/client/prop_data/Shipped.h"

#include <gmock/gmock.h>

namespace {

using namespace prop_data;
using ::testing::HasSubstr;

TEST(PlayerTables, AreReadWhole)
{
    for (const char* table : {"prop_role_level", "prop_vitality_level"})
        expectReadWhole<Rows<std::int32_t>>(table);
    expectReadWhole<Rows<Rows<RewardEntry>>>("prop_check");
    expectReadWhole<Rows<DailyRow>>("prop_daily");
    expectReadWhole<Rows<Rows<DailyRow>>>("prop_daily_week");
    expectReadWhole<Rows<TaskRow>>("prop_task");
    expectReadWhole<Rows<VipRow>>("prop_vip");
    expectReadWhole<XunxianTable>("prop_xunxian");
    expectReadWhole<Rows<ShopRow>>("prop_shop");
    expectReadWhole<Rows<ShopExtraRow>>("prop_shop_extra");
    expectReadWhole<FarmTable>("prop_farm");
    expectReadWhole<FarmEffectTable>("prop_farm_effect");
}

TEST(PlayerTables, ChooseTheGoalsOfTheWeek)
{
    const szCurList tables = shippedTables();
    // Goes through all steps of the goal and tells whether one of their rewards is product 3166.
    // That product is the mark by which the test tells the weeks' goals apart.
    const auto paysTokens = [&](std::int32_t type, std::int32_t week) {
        const DailyRow* goal = DailyGoal(tables, type, week);
        for (const RewardTierRow& step : goal->content)
            for (const RewardEntry& reward : step.reward)
                if (reward.product == 3166)
                    return true;
        return false;
    };
    // These three types change their goal between the two weeks.
    for (const std::int32_t type : {1, 2, 3}) {
        EXPECT_FALSE(paysTokens(type, 2702)) << type;
        EXPECT_TRUE(paysTokens(type, 2703)) << type;
    }
    // For these types the result is the very row of prop_daily, as the pointers are compared and
    // not the contents.
    for (const std::int32_t type : {0, 4})
        EXPECT_EQ(DailyGoal(tables, type, 2702), tables.prop_daily.find(type)) << type;
    // At 2702 the fourth step of type 3 pays a different product.
    EXPECT_EQ(DailyGoal(tables, 3, 2702)->content[3].reward[0].product, 2022);
    EXPECT_EQ(DailyGoal(tables, 5, 2702), nullptr);
}

TEST(PlayerTables, FollowTheirCurves)
{
    const szCurList tables = shippedTables();
    const Rows<std::int32_t>& experience = tables.prop_role_level.rows();
    // The samples lie on both sides of each bend. They fit a step of 8 up to level 9, 40 up to 29,
    // 170 up to 59 and 200 up to 99: 28 + 9 * 8 = 100, and 140 + 19 * 40 = 900. Level 100 has -1
    // in place of an amount.
    for (const auto& [level, needed] : Rows<std::int32_t>{
             {0, 28}, {9, 100}, {10, 140}, {29, 900}, {30, 1070}, {59, 6000}, {60, 6200}, {99, 14000}, {100, -1}})
        EXPECT_EQ(experience.at(level), needed) << level;
    EXPECT_EQ(tables.prop_vitality_level.rows().at(37), 97);
    EXPECT_EQ(tables.prop_vip.rows().size(), 19u);
    EXPECT_EQ(tables.prop_check.find(1, 31)->num, 200000);
    EXPECT_EQ(tables.prop_check.rows().at(38).size(), 29u); // February 2024
}

TEST(ShopTable, HasWhatTheTutorialAsksFor)
{
    const szCurList tables = shippedTables();
    // Finds the first goods in id order whose item name contains the words; a shop of 0 matches
    // any. That first match decides: if it has a start time or a VIP limit, the result is false
    // even when a later one has neither.
    const auto sells = [&](std::int32_t store, std::int32_t shop, const std::string& words) {
        for (const auto& [id, goods] : tables.prop_shop.rows()) {
            const ItemRow* item = tables.prop_item.find(goods.item_id);
            // Goods whose item is unknown are passed over.
            if (goods.store_id == store && (shop == 0 || goods.shop_id == shop) && item &&
                item->name.find(words) != std::string::npos)
                return goods.start_time.empty() && goods.vip_limit == 0;
        }
        return false;
    };
    using namespace ENUM;
    EXPECT_TRUE(sells(SHOPTYPE::XIANSHISHOP, SECONDSHOPTYPE::MATERIALSHOP, "上品灵石"));
    EXPECT_TRUE(sells(SHOPTYPE::QIYUNSHOP, SECONDSHOPTYPE::ITEMSHOP, "超凡金丹"));
    EXPECT_TRUE(sells(SHOPTYPE::CHONGZHIHUODONG, 0, "一元"));
    EXPECT_TRUE(sells(SHOPTYPE::CHONGZHIHUODONG, 0, "角色转移礼包")); // the login screen sends players here
    for (const char* sold : {"改名卡", "阴阳逆转丹"})                 // the profile screen sends players here
        EXPECT_TRUE(sells(SHOPTYPE::XIANSHISHOP, SECONDSHOPTYPE::MATERIALSHOP, sold)) << sold;

    const std::vector<RewardTierRow>& charges = tables.prop_daily.find(REWARDTYPE::LEIJICHARGE)->content;
    EXPECT_EQ(charges[2].reach, 68);
    // The third step is the one reached at 68. No amount in the two steps before it may contain
    // these digits, not even as part of a longer number such as 1680.
    for (const RewardTierRow& step : {charges[0], charges[1]})
        for (const RewardEntry& reward : step.reward)
            EXPECT_THAT(std::to_string(reward.num), ::testing::Not(HasSubstr("68")));
}

TEST(HomelandTables, UpgradesCostMoreWithEachTier)
{
    const szCurList tables = shippedTables();
    for (const auto& [level, name] : tables.prop_farm->home.lv_name) {
        const auto& [item, fortune] = tables.prop_farm_effect->upgrades.at(level).upgrade;
        // A level is a tier followed by a grade from 1 to 5, so 11 goes on to 12 and 15 to 21. The
        // cost follows the tier of the next level: from 11 it is item 3081 and 5000, from 15
        // already item 3082 and 10000. Level 45 is the last and has -1 for both.
        const std::int32_t next = level % 10 == 5 ? level + 6 : level + 1;
        EXPECT_EQ(item.cost, level == 45 ? -1 : 3080 + next / 10) << name;
        EXPECT_EQ(fortune.num, level == 45 ? -1 : 5000 * (next / 10)) << name;
    }
}

} // namespace
