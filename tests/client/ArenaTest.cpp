#include "client/src/network/messages/Session.h"
#include "client/src/plaza/store/DestinyData.h"
#include "client/src/plaza/views/Arena/BannedHeroes.h"
#include "platform/Storage.h"
#include "tests/client/StoreTest.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

struct ArenaTest : LoggedInTest {
    const DestinyData& arena = store.DestinyData;
};

TEST_F(ArenaTest, TheServerTellsHowFarAPlayerIsWithHisHeroes)
{
    struct {
        std::string_view info;
        std::int32_t stage;
        std::size_t offered;
    } const cases[] = {
        {R"({"state":-1,"selected":[]})", 1, 0},
        {R"({"state":1,"selected":[1001,1002],"team":[1003,1004]})", 3, 2},
        {R"({"state":1,"selected":{},"team":{}})", 1, 0},
        {R"({"state":2,"selected":[1,2,3,4,5],"team":{"1":{"point":20},"point":{"fabao_grade":3}}})", 6, 0},
        {R"({"state":2,"selected":[1,2,3,4,5],"team":{"1":{},"point":{"skill_lv":10,"fabao_grade":3}}})", 7, 0},
        {R"({"state":2,"selected":[1,2,3,4,5],"team":{"1":{},"point":{"fabao_grade":3}}})", 8, 0},
        {R"({"state":2,"selected":[1,2,3,4,5],"team":{"1":{},"point":{}}})", 9, 0},
    };
    for (const auto& [info, stage, offered] : cases) {
        tell("s2c_arena_my_info", info);
        EXPECT_EQ(arena.CurProgress(), stage) << info;
        EXPECT_EQ(arena.SelectHeroList.size(), offered) << info;
    }
}

TEST_F(ArenaTest, AMessageThatCannotBeReadChangesNothing)
{
    tell("s2c_arena_my_info",
         R"({"state":2,"win":4,"selected":[1003,1001,1004,1005,1006],"team":{"pos":[0,1003,0,1001,1009,0]}})");
    EXPECT_THAT(arena.DestinyAtkArray, ElementsAre(0, 1003, 0, 1001, 0, 0)); // the last one is not his
    for (const std::string_view broken : {R"({"state":1,"ban_list":"{"})", R"({"state":1,"team":"[1001"})"})
        tell("s2c_arena_my_info", broken);
    tell("s2c_arena_add_point_result", R"({"team":"-"})");
    EXPECT_EQ(arena.state, DestinyData::Chosen);
    EXPECT_EQ(arena.WinCount, 4);
    EXPECT_EQ(arena.HeroList.at(0).ID, 1003);
    EXPECT_EQ(arena.HeroList.at(0).Lever, 100);
}

TEST_F(ArenaTest, CuesCanBeSkippedFromTheSecondEntryOn)
{
    EXPECT_FALSE(arena.IsBreak());
    tell("s2c_arena_get_elig_success", R"({"next_choice":[1001]})");
    EXPECT_FALSE(arena.IsBreak());
    tell("s2c_arena_get_elig_success", R"({"next_choice":[1001]})");
    EXPECT_TRUE(arena.IsBreak());
}

TEST_F(ArenaTest, AVoteBansAHeroOrWeakensHim)
{
    EXPECT_EQ(BanText(game, {1001}), "姬昌，本期禁赛");
    EXPECT_EQ(BanText(game, {1001, {1, 5}}), "姬昌，本期物攻降低20%速度降低20%");
    EXPECT_EQ(BanText(game, {1001, {0, 99}}), "姬昌，本期血量降低20%");
    EXPECT_EQ(BanText(game, {nobody}), "");
}

} // namespace
