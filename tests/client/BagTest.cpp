#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/BagDataHandle.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/plaza/views/Bag/ItemMaking.h"
#include "tests/client/StoreTest.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class BagTest : public LoggedInTest {
protected:
    BagTest()
    {
        tell("s2c_role_bags[]", R"([{"id":101,"num":2},{"id":999999,"num":1},{"id":3001,"num":3},{"id":3002,"num":3},
            {"id":2061,"num":1},{"id":3001,"num":7}])");
    }
    void setNum(std::int32_t id, std::int32_t num)
    {
        store.RefreshData("{\"item_id\":" + std::to_string(id) + ",\"num\":" + std::to_string(num) + "}");
    }
    static std::vector<std::int32_t> ids(const BagDataHandle::List& list)
    {
        std::vector<std::int32_t> all;
        for (const BagItemRecord& item : list)
            all.push_back(item.ID);
        return all;
    }

    BagDataHandle& bag = store.Bag;
};

TEST_F(BagTest, FilesEachItemUnderItsKind)
{
    EXPECT_THAT(ids(bag.CardsItems), ElementsAre(101));
    EXPECT_THAT(ids(bag.MaterialItems), ElementsAre(3001, 3002));
    EXPECT_EQ(bag.GetBagItemByID(3001)->Num, 7) << "the last count of the item";

    setNum(3001, -2);
    EXPECT_THAT(ids(bag.MaterialItems), ElementsAre(3002));
    EXPECT_THAT(ids(bag.NegativePropItems), ElementsAre(3001));
    EXPECT_EQ(bag.GetBagItemByID(3001), nullptr);
    setNum(3001, 5);
    EXPECT_THAT(ids(bag.MaterialItems), ElementsAre(3002, 3001)) << "it is new again";
    EXPECT_THAT(bag.NegativePropItems, IsEmpty());
    setNum(3002, 0);
    EXPECT_THAT(ids(bag.MaterialItems), ElementsAre(3001));
}

TEST_F(BagTest, KnowsWhatCanBeMadeOfAnItem)
{
    const BagItemRecord& card = *bag.GetBagItemByID(101);
    EXPECT_TRUE(card.IsCards && !card.IsGoods);
    EXPECT_EQ(card.MyYingJieID, 1001);
    ASSERT_EQ(card.CanResolve.size(), 1U);
    EXPECT_EQ(card.CanResolve[0].Name, "姬昌星魂");
    EXPECT_EQ(card.CanResolve[0].ID, 4001);
    EXPECT_EQ(card.CanResolve[0].ResolveNum, 1);
    EXPECT_TRUE(bag.GetBagItemByID(2061)->IsGoods) << "a gift of the homeland";

    std::vector<std::int32_t> ranks;
    for (const auto& option : bag.GetBagItemByID(3002)->HeChengItems)
        ranks.push_back(option.ID);
    EXPECT_THAT(ranks, ElementsAre(3002, 3003, 3004, 3005, 3006, 3007, 3008, 3009)) << "from its own rank on";
}

TEST_F(BagTest, ComposesOnlyWhatThereIsEnoughFor)
{
    const auto compositions = [this](std::int32_t id, std::int32_t num) {
        setNum(id, num);
        std::vector<std::pair<std::int32_t, std::int64_t>> products;
        for (const ItemMaking& making : Compositions(*bag.GetBagItemByID(id)))
            products.emplace_back(making.ID, making.most);
        return products;
    };
    EXPECT_THAT(compositions(6001, 2), IsEmpty());
    EXPECT_THAT(compositions(6001, 7), ElementsAre(std::pair(6002, 2)));
    EXPECT_THAT(compositions(3001, 28), ElementsAre(std::pair(3002, 9), std::pair(3003, 3), std::pair(3004, 1)));
    EXPECT_THAT(compositions(3009, 9), IsEmpty()) << "the highest rank";
    EXPECT_THAT(compositions(3613, 5), ElementsAre(std::pair(3098, 5), std::pair(6005, 2))) << "one or the other";
}

TEST_F(BagTest, SaysARewardAsThePlayerHearsIt)
{
    using namespace ENUM::OPEARTTYPE;
    EXPECT_EQ(GetRewardInfoByID(game, ADDTILI, 60), "体力加60");
    EXPECT_EQ(GetRewardInfoByID(game, XIANSHI, 100), "100仙石");
    EXPECT_EQ(GetRewardInfoByID(game, LINGSHI, 1.5), "1.5灵石");
    EXPECT_EQ(GetRewardInfoByID(game, 101, 3), "修士姬昌") << "a hero card, without amount";
    EXPECT_EQ(GetRewardInfoByID(game, 4001, "十分之一", "的"), "十分之一的姬昌星魂");
    forget();
    EXPECT_EQ(GetRewardInfoByID(game, 999999, 1), "");
    EXPECT_THAT(heard("log"), ElementsAre("no fond item by id 999999"));
}

} // namespace
