#include "tests/client/StoreTest.h"

#include "base/src/app/CopyBuffer.h"
#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/store/Nicknames.h"
#include "client/src/plaza/store/XianMenData.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

TEST_F(StoreTest, DoesNotAppendToWhatAnotherRoleHasCopied)
{
    game.CopyBuffer.CopyString = "密语";
    startSession();
    EXPECT_EQ(game.CopyBuffer.CopyString, "");
}

TEST_F(StoreTest, AsksForTheHalosOnceTheSectIsKnown)
{
    platform.userDefault().setString(
        "Social_Club_Msg1001", R"([{"offset":40,"channle":3},{"offset":9,"channle":7},{"offset":5,"channle":7}])");
    role.role_id = role.server_id = 1;
    login();
    tell("s2c_im_message_body", R"({"channel_type":2,"channel":7,"offset":12})"); // what came before it was missed
    tell("s2c_club_info", R"({"club_id":7,"name":"玉虚"})");
    platform.run(client, 100ms);
    EXPECT_THAT(heard("send"),
                ElementsAre("c2s_get_halo {}", R"(c2s_im_query_message {"channel_type":2,"channel":7,"offset":9})"));
    EXPECT_EQ(store.XianMenData.declare, "空");
    forget();
    tell("s2c_club_info", R"({"club_id":7})");
    tell("s2c_error", R"({"code":10002})");
    platform.run(client, 100ms);
    EXPECT_THAT(heard("send"), ElementsAre()) << "others ask for the sect too";
    store.OnInitData();
    EXPECT_EQ(store.XianMenData.club_id, 0);
    EXPECT_EQ(store.XianMenData.name, "");
}

TEST_F(LoggedInTest, ASectStrengthensTheHeroesOfItsMembers)
{
    tell("s2c_data_refresh", R"({"json":{"hero_id":1001,"level":1,"star":1,"jingjie":1,"grade":1}})");
    const auto power = [&] { return store.Heroes.GetHeroByID(1001)->Power; };
    const double alone = power();
    tell("s2c_club_info", R"({"club_id":7,"WhiteTiger":50})");
    EXPECT_GT(power(), alone);
    tell("s2c_error", R"({"code":10006})");
    EXPECT_EQ(power(), alone);
}

TEST_F(LoggedInTest, GivesUpAServerThatNoLongerAnswers)
{
    for (int tick = 1; tick <= 25; ++tick) {
        platform.run(client, 10s);
        if (tick == 5)
            tell("s2c_heartbeat", R"({"timestamp":1000000})");
    }
    EXPECT_THAT(heard("say"), ElementsAre());
    EXPECT_EQ(heard("send").size(), 25U);
    platform.run(client, 10s);
    EXPECT_THAT(heard("say"), ElementsAre("服务器连接失败,是否重试？"));
}

TEST_F(LoggedInTest, BeginsANewDayAtMidnightInChina)
{
    tell("s2c_heartbeat", R"({"timestamp":57598})"); // 23:59:58
    forget();
    platform.run(client, 1s);
    EXPECT_THAT(heard("send"), ElementsAre());
    platform.run(client, 3s);
    EXPECT_THAT(heard("send"), ElementsAre("c2s_xunxian_info {}", "c2s_get_check_state {}", "c2s_get_daily_state {}"));
}

TEST_F(LoggedInTest, SpeaksTheServersErrors)
{
    auto& view = game.MyApp.addChild(std::make_unique<ViewBase>(game));
    view.showPopWait("正在购买，请稍后...");
    tell("s2c_error", R"({"code":10001,"msg":"x"})");
    EXPECT_THAT(heard("say"), ElementsAre());
    EXPECT_TRUE(view.popWait());
    tell("s2c_error", R"({"code":0,"msg":"元宝不足100%d"})");
    EXPECT_THAT(heard("say"), ElementsAre("元宝不足100%d"));
    EXPECT_FALSE(view.popWait());
    forget();
    tell("s2c_error", R"({"code":101,"msg":"账号在别处登录"})");
    EXPECT_THAT(heard("say"), ElementsAre("账号在别处登录,是否重试？"));
}

TEST_F(LoggedInTest, AsksForEachNameOnce)
{
    EXPECT_EQ(store.Names.FindNameByRoleID(0), "系统消息");
    EXPECT_EQ(store.Names.FindNameByRoleID(1), role.nickname);
    EXPECT_EQ(store.Names.FindNameByRoleID(8), "");
    EXPECT_EQ(store.Names.FindNameByRoleID(8), "");
    std::vector<std::string> served;
    store.Names.getRoleNickName({8, 9}, [&] { served.push_back(store.Names.FindNameByRoleID(9)); });
    store.Names.getRoleNickName({8}, [&] { served.push_back(store.Names.FindNameByRoleID(8)); });
    store.Names.getRoleNickName({10}, [&] { served.push_back("nobody"); });
    platform.run(client, 100ms);
    EXPECT_THAT(heard("send"),
                ElementsAre(R"(c2s_get_nickname_list {"id_list":[8]})", R"(c2s_get_nickname_list {"id_list":[8,9]})",
                            R"(c2s_get_nickname_list {"id_list":[8]})", R"(c2s_get_nickname_list {"id_list":[10]})"));
    tell("s2c_role_info_nickname[]", R"([{"role_id":8,"nickname":"李四"}])");
    EXPECT_THAT(served, ElementsAre("李四"));
    tell("s2c_role_info_nickname[]", R"([{"role_id":8,"nickname":"李四"},{"role_id":9,"nickname":"王五"}])");
    tell("s2c_role_info_nickname[]", R"([{"role_id":8,"nickname":"李四"}])");
    EXPECT_THAT(served, ElementsAre("李四", "王五"));
    tell("s2c_role_info_nickname[]", "[]");
    EXPECT_THAT(served, ElementsAre("李四", "王五", "nobody"));
    tell("s2c_role_info_nickname[]", R"([{"role_id":9,"nickname":"王婊五"}])");
    EXPECT_EQ(store.Names.FindNameByRoleID(9), "王*五");
    EXPECT_EQ(store.Names.FindNameByRoleID(9, Nicknames::Form::AsWritten), "王婊五");
}

} // namespace
