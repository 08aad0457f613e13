/*
 * Follows a player through the life of a sect: giving and building, letting people in, handing
 * over, leaving, founding, talking and fighting the sacred beasts. Most checks read the last
 * answer to a request, by its code or its words. What other members and leaders do comes later, so
 * the tests move the clock and let the server step before they look.
 */
#include "client/src/network/messages/Rankings.h"
#include "client/src/network/messages/Sect.h"
#include "tests/practice/PlayerTest.h"

namespace {

using namespace practice;

class SectsTest : public PlayerTest {
protected:
    // The sects are shared by all roles and not part of anybody's progress. The player's own sect
    // is the first at the start.
    std::vector<Sect>& sects() { return evening.accounts.shared().sects; }
    std::string tell(const auto& request) { return client.ask(request).back(); }
};

TEST_F(SectsTest, MembersGiveAndBuild)
{
    EXPECT_THAT(tell(c2s_club_info{}), AllOf(HasSubstr(R"("name":"云台门")"), HasSubstr(R"("power":1,)")));
    EXPECT_THAT(tell(c2s_club_operate{c2s_club_operate::Donate, 1}), HasSubstr("10016"));
    EXPECT_EQ(own().bag[51], 220);
    // The other kind of donation is refused too, so there is one a day in all.
    EXPECT_THAT(tell(c2s_club_operate{c2s_club_operate::Donate, 2}), HasSubstr("今天已经捐献过了"));

    own().bag[3135] = 3;
    EXPECT_THAT(tell(c2s_club_operate{c2s_club_operate::Build, 1, 4}), HasSubstr("魂石不足"));
    // The try with 4 stones must have taken none of the 3, or this one would fail. It uses them
    // up.
    EXPECT_THAT(tell(c2s_club_operate{c2s_club_operate::Build, 1, 3}), HasSubstr(R"({"lv":2,"exp":1})"));
    EXPECT_EQ(own().bag[3135], 0);
    EXPECT_THAT(tell(c2s_club_log{}), HasSubstr(R"("id":1,"lv":2)"));
    // Today's donation and the three stones of the building are both counted, for the day and for
    // the week.
    EXPECT_THAT(tell(c2s_club_member{}),
                HasSubstr(R"("donate":{"today":{"6":20000,"3135":3},"week":{"6":20000,"3135":3}})"));
}

TEST_F(SectsTest, ALeaderLetsPeopleInAndHandsOver)
{
    client.ask(c2s_club_info{});
    const std::size_t members = sects()[0].members.size();
    // Copied as a number, since accepting him changes the list.
    const std::int32_t applicant = sects()[0].applicants.front();
    EXPECT_THAT(tell(c2s_club_apply_operate{c2s_club_apply_operate::Accept, applicant}), HasSubstr("10032"));
    EXPECT_EQ(sects()[0].members.size(), members + 1);
    EXPECT_THAT(tell(c2s_club_apply_operate{c2s_club_apply_operate::Accept, applicant}), HasSubstr("10007"));
    EXPECT_THAT(tell(c2s_club_set_power{applicant, 2}), HasSubstr("设置失败")) << "there is one already";
    EXPECT_THAT(tell(c2s_club_quit{1}), HasSubstr("门主不能退出仙门"));
    // The same request makes the player leave or sends somebody else away, depending on the role
    // id. As leader he can't leave himself, but he can dismiss the applicant.
    EXPECT_THAT(tell(c2s_club_quit{applicant}), HasSubstr("10021"));
    const std::int32_t vice = sects()[0].members[1].role_id;
    EXPECT_THAT(tell(c2s_club_transfer{vice}), HasSubstr("10020"));
    EXPECT_THAT(tell(c2s_club_transfer{vice}), HasSubstr("没有权限"));
    // Having handed over, he is an ordinary member, and the request that was refused above
    // succeeds. Leaving costs him all of item 51.
    EXPECT_THAT(tell(c2s_club_quit{1}), HasSubstr("10021"));
    EXPECT_EQ(own().bag[51], 0);

    // A day later he can join another one, whose leader lets him in.
    EXPECT_THAT(tell(c2s_club_apply_send{3}), HasSubstr("24小时"));
    // The full 24 hours are enough. The leader's consent comes only with the server's step ten
    // seconds later.
    clock.move(std::chrono::hours(24));
    EXPECT_THAT(tell(c2s_club_apply_send{3}), HasSubstr("10019"));
    clock.move(std::chrono::seconds(10));
    evening.server.step();
    EXPECT_THAT(tell(c2s_club_info{}), AllOf(HasSubstr(R"("club_id":3,)"), HasSubstr(R"("power":4,)")));
    EXPECT_THAT(tell(c2s_club_dissolve{}), HasSubstr("没有权限"));
}

TEST_F(SectsTest, MembersAnswerOneAnother)
{
    EXPECT_THAT(tell(c2s_im_send_message{.channel_type = 2, .channel = 1, .content = "有人吗"}), HasSubstr("有人吗"));
    clock.move(std::chrono::seconds(4));
    // The player's own message is cleared away, so that the answer of the other member stands
    // alone.
    client.heard.clear();
    evening.server.step();
    EXPECT_THAT(client.heard, ElementsAre(HasSubstr(R"("channel_type":2,"channel":1,"sender":900001,)")));
}

TEST_F(SectsTest, APlayerFoundsASect)
{
    client.ask(c2s_club_dissolve{});
    EXPECT_THAT(tell(c2s_club_info{}), HasSubstr("10002"));
    EXPECT_THAT(tell(c2s_club_create{"玉虚门"}), HasSubstr("10003"));
    EXPECT_THAT(tell(c2s_club_create{"青云"}), HasSubstr("10001"));
    // Read after one refused and one successful founding, so a charge for the refused one would
    // show here.
    EXPECT_EQ(own().info.xianshi, 2500);
    EXPECT_THAT(tell(c2s_club_list{.name = "青"}), HasSubstr(R"("name_leader":"云中子","num":1,)"));
    EXPECT_THAT(tell(c2s_club_list{.page = 2}), HasSubstr("10004"));
}

TEST_F(SectsTest, ASacredBeastNeverFalls)
{
    // Gives the last message of the fight if one starts, otherwise the refusal, so that both can
    // be checked alike.
    const auto fight = [this](std::int32_t beast) {
        const std::string answer = tell(c2s_club_battle_saint{beast});
        return answer.starts_with("s2c_battle_start") ? hearFight().back() : answer;
    };
    EXPECT_THAT(fight(2), StartsWith("s2c_battle_end_saint "));
    // After beast 2 has been fought, beast 1 is refused, while beast 2 can be fought again.
    EXPECT_THAT(fight(1), HasSubstr("其他圣兽"));
    EXPECT_THAT(fight(2), StartsWith("s2c_battle_end_saint "));
    EXPECT_EQ(own().info.xianshi, 2950);
    EXPECT_THAT(tell(c2s_club_saint_rank{1, 2}), HasSubstr("云中子"));
    EXPECT_THAT(tell(c2s_get_rank{.type = 12}), HasSubstr("云台门"));
    // Nine hours lead past the closing time of 21, so the same beast is refused now and the reward
    // has come by mail.
    clock.move(std::chrono::hours(9)); // past the settlement
    EXPECT_THAT(fight(2), HasSubstr("9点到21点"));
    EXPECT_THAT(own().mails.back().message, HasSubstr("白虎圣兽试炼"));
}

} // namespace
