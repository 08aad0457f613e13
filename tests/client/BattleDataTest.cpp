#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/StageDayLimit.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/BattleDataHandle.h"
#include "tests/client/StoreTest.h"
#include "tests/client/prop_data/Shipped.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

class BattleDataTest : public LoggedInTest {
protected:
    BattleDataHandle& battles = store.Battles;
};

TEST_F(BattleDataTest, KeepsLineUpsOfHisOwnHeroes)
{
    tell("s2c_role_hero[]", R"([{"hero_id":1001,"level":1,"star":1,"grade":1,"jingjie":1}])");
    EXPECT_FALSE(battles.hasSetBattleTeam(ENUM::ARRAYTYPE::CHALLENGEATK));
    tell("s2c_battle_team[]", R"([{"type":3,"hero_ids":[0,0,0,0,0,0]},{"type":4,"hero_ids":[0,1001,0,0,1003,0]}])");
    EXPECT_TRUE(battles.hasSetBattleTeam(ENUM::ARRAYTYPE::CHALLENGEATK));
    EXPECT_FALSE(hasHeroes(battles.MyArrayData(ENUM::ARRAYTYPE::CHALLENGEATK)));
    EXPECT_THAT(battles.MyArrayData(ENUM::ARRAYTYPE::CHALLENGEDEF), ElementsAre(0, 1001, 0, 0, 0, 0));
}

TEST_F(BattleDataTest, OpensOneCheckpointAfterTheOther)
{
    const auto stage = [this](std::int32_t id) { return *battles.GetStageByID(id); };
    EXPECT_TRUE(stage(200101).IsVisible) << "everybody may begin";
    EXPECT_EQ(stage(200101).CurStar, 0);
    EXPECT_FALSE(stage(200102).IsVisible);

    const std::int64_t yesterday = store.time().now - 86400;
    tell("s2c_battle_stage[]", R"([{"stage_id":100201,"star":3,"pass_times":8,"flush_time":)" +
                                   std::to_string(yesterday) + R"(},{"stage_id":100206,"star":-1}])");
    EXPECT_FALSE(battles.GetChapterByID(1001)->IsVisible);
    EXPECT_TRUE(battles.GetChapterByID(1002)->IsVisible);
    EXPECT_EQ(stage(100201).LastCount, 9) << "a new day";

    battles.FlushChapterInfo(100201, -1); // a sweep
    battles.FlushChapterInfo(100201, 2);
    battles.FlushChapterInfo(100201, 0);
    EXPECT_EQ(stage(100201).LastCount, 7);
    EXPECT_EQ(stage(100201).CurStar, 3);
    EXPECT_EQ(stage(100202).CurStar, s2c_battle_stage::notFought);
    battles.FlushChapterInfo(100206, 0);
    EXPECT_EQ(stage(100206).CurStar, 0);
    EXPECT_FALSE(battles.GetChapterByID(1003)->IsVisible);
    battles.FlushChapterInfo(100206, 1);
    EXPECT_TRUE(battles.GetChapterByID(1003)->IsVisible);

    EXPECT_FALSE(battles.GetChapterByID(1002)->IsAllPass);
    for (std::int32_t id = 100201; id <= 100206; ++id)
        battles.FlushChapterInfo(id, 1);
    EXPECT_TRUE(battles.GetChapterByID(1002)->IsAllPass);
}

TEST_F(BattleDataTest, LimitsTheFightsOfADay)
{
    const auto limits = [this](const std::string& week, const StageLimitWindow& window = {}, std::int32_t vip = 3) {
        const szCurList tables({.read =
                                    [&week](std::string_view table) {
                                        return table == "prop_activity" ? week : shippedTables().files->read(table);
                                    },
                                .report = [](const std::string& error) { ADD_FAILURE() << error; }});
        std::vector<std::int32_t> all;
        for (const std::int32_t chapter : {1001, 2001, 3001})
            all.push_back(StageDayLimit(tables, chapter, vip, store.time(), window));
        return all;
    };
    const auto week = [this](const std::string& stage) {
        return R"({")" + std::to_string(yl::getActivityWeekID(store.time())) + R"(":{"stage":)" + stage + "}}";
    };
    EXPECT_THAT(limits("{}"), ElementsAre(12, 4, 6));
    EXPECT_THAT(limits(week(R"({"all":{"timesMulti":2}})")), ElementsAre(24, 8, 12));
    EXPECT_THAT(limits(week(R"({"zl":{"timesMulti":2}})")), ElementsAre(24, 4, 6));
    EXPECT_THAT(limits("{}", {.doubled = "2023-06-15"}), ElementsAre(24, 8, 12));
    EXPECT_THAT(limits(week(R"({"all":{"timesMulti":2}})"), {.extra = "2023-06-09"}, 0), ElementsAre(24, 8, 12));
    EXPECT_THAT(limits("{}", {.extra = "2023-06-08"}), ElementsAre(12, 4, 6)) << "seven days are over";
}

} // namespace
