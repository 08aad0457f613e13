#include "client/src/plaza/store/RankReward.h"
#include "client/src/plaza/rules/ENUM.h"
#include "tests/client/StoreTest.h"

namespace {

TEST_F(StoreTest, TellsWhatEachPlaceIsPaid)
{
    const auto text = [this](std::int32_t kind, std::size_t band) {
        return RankRewardJsonHandle(game, kind).at(band).description;
    };
    constexpr std::int32_t ladder = 1, charging = 4;
    EXPECT_EQ(text(ladder, 0), "第1名：奖励1000竞技积分,2000气运,");
    EXPECT_EQ(text(ladder, 3), "第4至10名：奖励700竞技积分,1400气运,");
    EXPECT_EQ(text(ladder, 10), "千名以后：奖励200竞技积分,500气运,");
    EXPECT_EQ(text(charging, 0), "第1名：奖励充值金额30%元宝,充值金额500%灵宝碎片,100颗万能星魂,");
    EXPECT_EQ(text(ENUM::RANKTYPE::KF_WEEK_CHONG_ZHI, 1),
              "第2名：奖励充值金额15%的现金,充值金额80%仙石,60颗万能星魂,1颗迷天换命果,");
    EXPECT_TRUE(RankRewardJsonHandle(game, 99).empty());
}

} // namespace
