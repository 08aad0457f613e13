#include "client/src/network/messages/Heroes.h"
#include "client/src/network/messages/Teams.h"
#include "client/src/plaza/rules/ENUM.h"
#include "tests/practice/PlayerTest.h"

namespace {

using namespace practice;

TEST_F(GameServerTest, LetsInWhoHasTheToken)
{
    EXPECT_THAT(client.ask(c2s_heartbeat{}), ElementsAre(R"(s2c_heartbeat {"timestamp":1686803400})"));
    EXPECT_THAT(client.logIn(),
                ElementsAre(StartsWith(R"(s2c_role_hero[] [{"hero_id":1015,"level":30)"),
                            StartsWith(R"(s2c_role_bags[] [{"id":51,"num":120})"), StartsWith("s2c_role_rune[] "),
                            StartsWith(R"(s2c_role_info {"role_id":1,"game_id":100001,"nickname":"云中子","level":50)"),
                            StartsWith("s2c_daily_vita_state "), StartsWith("s2c_role_config "),
                            StartsWith("s2c_xunxian_info "), StartsWith("s2c_single_dongtian_state "),
                            StartsWith(R"(s2c_check_state {"month_id":30,"day_id":15)"), StartsWith("s2c_daily_state "),
                            StartsWith(R"(s2c_task_state[] [{"task_id":101)"), StartsWith("s2c_mail_list[] ")));

    Client other(evening.server);
    other.logIn();
    EXPECT_THAT(client.heard.back(), HasSubstr(R"("code":101)"));
    EXPECT_TRUE(client.isClosed);
    EXPECT_THAT(other.ask(c2s_login{.id_account = 1, .id_role = 1}), ElementsAre(HasSubstr(R"("code":102)")));
    EXPECT_TRUE(other.isClosed);
}

TEST_F(PlayerTest, PaysOnceAndRemembers)
{
    const auto refusal = ElementsAre(StartsWith("s2c_error "));
    EXPECT_THAT(client.ask(c2s_check_in{.dailiy_id = 15}),
                ElementsAre(StartsWith("s2c_data_refresh "), StartsWith("s2c_check_state ")));
    EXPECT_THAT(client.ask(c2s_check_in{.dailiy_id = 15}), refusal);
    EXPECT_THAT(client.ask(c2s_check_in{.dailiy_id = 16}), refusal);
    EXPECT_THAT(client.ask(c2s_check_in{.dailiy_id = 14}),
                ElementsAre(HasSubstr(R"("xianshi":2950)"), HasSubstr(R"("fill_times":1)")));

    Evening next(folder.path, clock, [](std::string_view) {});
    Client again(next.server);
    EXPECT_THAT(again.logIn()[3], HasSubstr(R"("xianshi":2950)"));
    EXPECT_THAT(again.ask(c2s_check_in{.dailiy_id = 14}), refusal);
}

TEST_F(PlayerTest, RewardsWhatIsReached)
{
    const auto claim = [&](auto request, std::string_view change, std::string_view state) {
        EXPECT_THAT(client.ask(request), ElementsAre(HasSubstr(change), HasSubstr(state)));
    };
    const c2s_daily_accomplish points{.dailiy_id = 1};
    claim(points, R"("lingshi":2015000)", R"("active_gift_progress":1)");
    claim(points, R"("lingshi":2045000)", R"("active_gift_progress":2)");
    EXPECT_THAT(client.ask(points), ElementsAre(StartsWith(R"(s2c_error {"code":401)")));
    client.ask(c2s_check_in{.dailiy_id = 15}); // 10 points more
    claim(points, R"("level":51,"exp":30,"vitality":60,"vitality_max":111)", R"("active_gift_progress":3)");
    claim(c2s_daily_accomplish{.dailiy_id = 2}, R"("item_id":3011,"num":140)", R"("charge_gift_progress":1)");
    claim(c2s_check_achieved{}, R"("item_id":3001)", R"("progress":1)");
    claim(c2s_task_accomplish{.task_id = 103}, R"("item_id":3000,"num":1)",
          R"({"task_id":103,"state":9,"progress":1})");
    EXPECT_THAT(client.ask(c2s_task_accomplish{.task_id = 103}), ElementsAre(StartsWith("s2c_error ")));

    clock.move(std::chrono::hours(24));
    EXPECT_THAT(client.ask(c2s_get_daily_state{}), Contains(HasSubstr(R"("active_gift_progress":0)")));
    EXPECT_THAT(client.ask(c2s_get_check_state{}), Contains(HasSubstr(R"("day_id":16)")));
}

TEST_F(PlayerTest, ChangesTheProfile)
{
    EXPECT_THAT(client.ask(c2s_get_free_vita{}), // half past twelve
                ElementsAre(R"(s2c_daily_vita_result {"result":1,"refresh":[{"role_id":1,"vitality":170}]})"));
    EXPECT_THAT(client.ask(c2s_get_free_vita{}), ElementsAre(HasSubstr(R"("result":0)")));

    EXPECT_THAT(client.ask(c2s_modify_nickname{"云中子"}), ElementsAre(HasSubstr("昵称已被使用")));
    EXPECT_THAT(client.ask(c2s_modify_nickname{"李四"}),
                ElementsAre(AllOf(HasSubstr(R"("num":0)"), HasSubstr(R"("nickname":"李四")")), HasSubstr("10043")));
    EXPECT_THAT(client.ask(c2s_modify_nickname{"王五"}), ElementsAre(HasSubstr("改名卡不足")));
    EXPECT_THAT(client.ask(c2s_modify_gender{}), ElementsAre(HasSubstr(R"("gender":2)"), HasSubstr("10066")));
    EXPECT_THAT(
        client.ask(c2s_get_nickname_list{"[1,900002,7]"}),
        ElementsAre(
            R"(s2c_role_info_nickname[] [{"role_id":1,"nickname":"李四"},{"role_id":900002,"nickname":"采药人"}])"));
}

TEST_F(PlayerTest, DeliversMails)
{
    const auto operate = [&](std::int32_t type) { return client.ask(c2s_operate_mail{.type = type, .mail_id = 6}); };
    EXPECT_THAT(operate(1), ElementsAre(HasSubstr(R"("state":1,"message":"掌控者您好)")));
    EXPECT_THAT(operate(2), ElementsAre(HasSubstr(R"("xianshi":4000)"), HasSubstr(R"("state":2)")));
    EXPECT_THAT(operate(4), ElementsAre(HasSubstr(R"("state":3)"))); // nothing is left to take
    EXPECT_THAT(operate(3), ElementsAre(HasSubstr(R"("state":3)")));
}

TEST_F(PlayerTest, MakesOfItemsWhatTheTablesSay)
{
    using namespace ENUM::OPEARTTYPE;
    const auto use = [&](const c2s_use_item& request, std::string_view change) {
        EXPECT_THAT(client.ask(request)[0], HasSubstr(change));
    };
    use({2021, ADDTILI, 2, -1}, R"({"result":1,"refresh":[{"item_id":2021,"num":4},{"role_id":1,"vitality":110}]})");
    use({2021, ADDTILI, 5, -1}, "小还丹不足");
    use({2021, GIFTBAG, 1, -1}, "s2c_error");
    use({2012, ADDHEROEXP, 10, 1027}, R"({"hero_id":1027,"level":32,"exp":640})");
    use({118, CALLHERO, 1, -1}, R"({"hero_id":1018,"level":1,"exp":0,"star":1)");
    use({3001, COMPOSEMORE, 2, 3}, R"({"item_id":3003,"num":2}],"item_id":3003,"num":2})");
    use({3098, CHANGE, 3, 4015}, R"({"item_id":4015,"num":15})");
    use({3031, SELLOUT, 2, -1}, R"("lingshi":)");
    EXPECT_THAT(client.ask(c2s_use_all_item{131, DECOMPOSE, 4031})[0], HasSubstr(R"({"item_id":4031,"num":2})"));
    EXPECT_THAT(client.ask(c2s_use_item{2061, BOX, 1, -1}),
                ElementsAre(HasSubstr(R"({"item_id":2061,"num":1})"), StartsWith("s2c_baoxiang_result[] [{")));
}

TEST_F(PlayerTest, TrainsHeroesForTheirPrice)
{
    using namespace ENUM::YINGJIEOPERAT;
    const auto improve = [&](const c2s_improve_hero& request, std::string_view change) {
        EXPECT_THAT(client.ask(request).back(), HasSubstr(change)) << request.type;
    };
    improve({1027, UPSTAR, 1}, R"({"refresh":[{"hero_id":1027,"star":2},{"item_id":4027,"num":0}],"result":1})");
    improve({1027, UPSTAR, 1}, "星魂不足");
    improve({1027, UPBOUNDRY, 1}, R"("jingjie":2},{"item_id":3031,"num":1})");
    improve({1027, UPPINJIE, 0}, R"("result":0)"); // free already
    improve({1027, UPSKILL, 0}, R"("skill_lv":[7,6]},{"role_id":1,"lingshi":1993000})");
    improve({1027, UPEQUIPPIN, 0}, R"("equip_lv":[100,101,101,101,101,101]},{"item_id":3001,"num":210})");
    improve({1027, UPEQUIPJIE, 0, 10}, R"("equip_lv":[110,)");
    improve({1027, UPEQUIPPIN, 0}, R"("result":0)"); // ahead of his level
    improve({1023, UPFABAOLEVEL, 2}, R"("fabao_lv":[10,10,11]},{"item_id":4000,"num":145})");
    improve({1023, UPFABAOPIN, 0}, R"("item_id":3021,"num":44)");
    improve({1023, Change, 0, 2}, R"("fabao_lv":[11,10,10])");
    improve({1023, USECURFABAO, 1}, R"("fabao_cur":1)");
    improve({1027, USECURFABAO, 1}, R"("result":0)"); // he has only one
    improve({1027, MOUNT_UP_LEVER}, R"("result":0)");
    improve({1027, ACTIVE_MOUNT}, R"("horse_blood":1},{"item_id":3061,"num":1})");
    improve({1027, MOUNT_UP_LEVER}, R"("horse_lv":1})");
    improve({1027, UP_JINGMAI, 19}, R"("yuanqi":90,"meridians":[0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,0,1])");
    improve({1027, UP_JINGMAI, 19}, R"("result":0)"); // ahead of the others

    improve({1001, UP_MingHun, 1, 0}, R"("sprite_lv":[1,1,0]},{"item_id":3009,"num":0},{"role_id":1,"lbsp":500})");
    for (int palace = 1; palace < 7; ++palace)
        improve({1001, UP_MingHun, 1, palace}, R"("sprite_lv")");
    improve({1001, UP_MingHun, 1, 6}, R"("result":0)"); // lit already
    improve({1001, UP_MingHun, 1, 7}, R"("sprite_lv":[1,256,0]},{"item_id":3627,"num":1})");
    improve({1001, RE_MingHun, 1, 0},
            R"("sprite_lv":[0,0,0]},{"item_id":3009,"num":500},{"role_id":1,"lbsp":20500,"xianshi":0})");

    improve({1015, TRANSFER_ATTR, 1001}, R"({"hero_id":1001,"level":30,)");
    EXPECT_THAT(client.heard, Contains(HasSubstr(R"({"rune_id":1,"hero_id":1001,)")));
}

TEST_F(PlayerTest, BringsHisRoleToHisPhone)
{
    const auto answers = [](std::int32_t code) { return ElementsAre(HasSubstr(fmt::format(R"("code":{},)", code))); };
    const std::string phone = "13800000009";
    EXPECT_THAT(client.ask(c2s_acc_wechat_bind_phone_apply{phone}), answers(ENUM::MESSAGECODE::WXapplyDF));
    const std::int32_t account = evening.accounts.add(phone, "").account_id;
    EXPECT_THAT(client.ask(c2s_acc_wechat_bind_phone{phone, ""}), answers(ENUM::MESSAGECODE::WXBindDF));
    EXPECT_THAT(client.ask(c2s_acc_wechat_bind_phone_apply{phone}), answers(ENUM::MESSAGECODE::WXapplySC));
    const std::string code = printed.substr(printed.size() - 6);
    EXPECT_THAT(client.ask(c2s_acc_wechat_bind_phone{phone, code}), answers(ENUM::MESSAGECODE::WXBindSC));
    EXPECT_EQ(evening.accounts.findRole(1)->account_id, account);
}

TEST_F(PlayerTest, SpeaksWithoutBeingAsked)
{
    std::vector<std::string> names;
    for (int push = 0; push < 7; ++push) {
        client.heard.clear();
        evening.server.push();
        ASSERT_THAT(client.heard, SizeIs(1));
        names.push_back(client.heard[0].substr(0, client.heard[0].find(' ')));
    }
    EXPECT_THAT(names, ElementsAre("s2c_mail_list[]", "s2c_data_refresh", "s2c_friend_apply_list[]",
                                   "s2c_qiecuo_invite", "s2c_team_invite", "s2c_im_message_body", "s2c_systemTips"));
    const c2s_team_invite_result accepted{.team_id = 900001, .result = 1};
    EXPECT_THAT(client.ask(accepted), Contains(HasSubstr("您已加入队伍")));
    EXPECT_THAT(client.ask(accepted), ElementsAre(HasSubstr("您已经有队伍了")));
    EXPECT_THAT(client.ask(c2s_im_query_message{.channel_type = 3, .offset = 1}),
                ElementsAre(StartsWith(R"(s2c_im_message_body[] [{"channel_type":3,"channel":1,"sender":900002)")));
}

TEST_F(PlayerTest, LivesAmongOthers)
{
    evening.accounts.add("13800000002", "").token = "token";
    evening.accounts.addRole({.account_id = 2, .server_id = 1, .nickname = "李四"});
    std::optional<Client> other;
    const auto come = [&] { other.emplace(evening.server).ask(c2s_login{2, 2, "token"}); };
    come();
    client.ask(c2s_im_send_message{.channel_type = 1, .content = "有人吗？"});
    EXPECT_THAT(other->heard.back(), HasSubstr(R"("sender":1,"content":"有人吗？")"));
    other.reset();
    client.ask(c2s_im_send_message{.channel_type = 3, .channel = 2, .content = "在吗？"});
    come();
    EXPECT_THAT(other->ask(c2s_im_query_message{.channel_type = 3}), ElementsAre(HasSubstr("在吗？")));
    EXPECT_THAT(client.ask(c2s_im_send_message{.channel_type = 3, .channel = 2, .content = std::string(51, 'a')}),
                ElementsAre(HasSubstr("最多50个字符")));

    const auto live = [&](int seconds) {
        other->heard.clear();
        for (; seconds > 0; --seconds) {
            clock.move(std::chrono::seconds(1));
            evening.server.step();
        }
    };
    live(4);
    EXPECT_THAT(other->heard, ElementsAre(HasSubstr("在呢，什么事？")));

    const auto neighbours =
        ::testing::UnorderedElementsAre(HasSubstr(R"("sender":900001)"), HasSubstr(R"("sender":900002)"));
    live(900);
    EXPECT_THAT(other->heard, neighbours);
    other->heard.clear();
    clock.move(std::chrono::hours(10)); // the machine was asleep
    evening.server.step();
    EXPECT_THAT(other->heard, neighbours);

    Evening next(folder.path, clock, [](std::string_view) {});
    EXPECT_THAT(next.accounts.shared().chat, SizeIs(6));
}

} // namespace
