#include "client/src/network/messages/Shop.h"
#include "client/src/plaza/views/Shop/ShopKind.h"
#include "tests/client/StoreTest.h"

#include <algorithm>

namespace {

TEST_F(LoggedInTest, FillsTheShops)
{
    tell("s2c_shop_state", R"({"goods_id":2,"times":4})");
    const ShopDataHandle::Catalogue& shops = store.Shops.ShopData;
    const ShopDataHandle::List& goods = shops.XianshiGoodsListItem;
    ASSERT_GE(goods.size(), 6U);
    EXPECT_TRUE(std::ranges::is_sorted(goods, {}, &ShopItemRecord::ID));
    EXPECT_EQ(goods[1].ID, 2);
    EXPECT_EQ(goods[1].BuyTimes, 4);
    EXPECT_NE(goods[1].Name, "");
    tell("s2c_shop_state[]", "[]");
    EXPECT_EQ(goods[1].BuyTimes, 0) << "a new period";
    EXPECT_FALSE(shops.XianShiChongZhiListItem.front().Extra.empty());

    ShopItemRecord limited{.TodayLostBuyCount = 1};
    EXPECT_TRUE(limited.CanBuy());
    limited.BuyTimes = 1;
    EXPECT_FALSE(limited.CanBuy());
}

TEST(ShopItemRecord, ASaleIncludesBothItsEnds)
{
    using enum ShopItemRecord::Sale;
    constexpr std::int64_t begin = 1676592000; // 2023-02-17, 00:00 UTC
    constexpr std::int64_t end = begin + 7 * 86400;
    const ShopItemRecord week{.Start_time = "2023-02-17", .LostTime = 7};
    EXPECT_EQ(week.SaleAt(begin - 1), Coming);
    EXPECT_EQ(week.SaleAt(begin), Open);
    EXPECT_EQ(week.SaleAt(end), Open);
    EXPECT_EQ(week.SaleAt(end + 1), Over);
    EXPECT_EQ((ShopItemRecord{.Start_time = "2023-02-17"}.SaleAt(end + 1)), Open);
    EXPECT_EQ(ShopItemRecord{}.SaleAt(0), Open);
}

TEST_F(LoggedInTest, FindsGoodsThatAreToComeWhereTheyAreListed)
{
    const ShopItemRecord coming{.Name = "灵草", .Start_time = "2999-01-01", .LostTime = 7};
    EXPECT_FALSE(IsOffered(game, coming));
    EXPECT_TRUE(IsOfferedOrComing(game, coming));
    EXPECT_FALSE(IsOfferedOrComing(game, {.Name = "灵草", .Start_time = "1999-01-01", .LostTime = 7}));
}

TEST(MonthCardInfo, TheHighestCardCounts)
{
    EXPECT_EQ(MonthCardInfo({0, 5, 0}).Lever, 2);
    EXPECT_EQ(MonthCardInfo({3, 0, 9}).Lever, 3);
    EXPECT_EQ(MonthCardInfo({3, 0, 9}).CurMCYouXiaoQi, 9);
    EXPECT_EQ(MonthCardInfo({0, 0, 0}).Lever, 0);
}

} // namespace
