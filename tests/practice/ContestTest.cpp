#include "client/src/network/messages/Rankings.h"
#include "client/src/network/messages/Teams.h"
#include "client/src/plaza/rules/ENUM.h"
#include "tests/practice/PlayerTest.h"

namespace {

using namespace practice;

class ContestTest : public PlayerTest {
protected:
    // What the player hears meanwhile.
    std::vector<std::string> wait(std::int32_t seconds)
    {
        client.heard.clear();
        for (; seconds > 0; --seconds) {
            clock.move(std::chrono::seconds(1));
            evening.server.step();
        }
        return client.heard;
    }
};

TEST_F(ContestTest, ATeamCanPlayOnSaturdaysAndStaysTogetherMeanwhile)
{
    client.ask(c2s_arena_t_create{});
    EXPECT_THAT(client.ask(c2s_arena_t_create{}), ElementsAre(HasSubstr("您已经有队伍了")));
    client.ask(c2s_arena_t_invite{900002});
    wait(60);
    EXPECT_THAT(client.ask(c2s_arena_t_invite{900002}), ElementsAre(HasSubstr("对方已经有队伍了")));
    EXPECT_THAT(client.ask(c2s_arena_t_sign_up{}), ElementsAre(HasSubstr("现在不能报名参赛")));
    EXPECT_THAT(client.ask(c2s_arena_t_enter_battle{}), ElementsAre(HasSubstr(R"("state":-1)")));
    clock.move(std::chrono::hours(48));
    EXPECT_THAT(client.ask(c2s_arena_t_sign_up{}), Contains(HasSubstr(R"(s2c_arena_t_message {"action":0)")));
    EXPECT_THAT(client.ask(c2s_arena_t_my_info{}), ElementsAre(AllOf(HasSubstr(R"("state":1)"), HasSubstr("采药人"))));
    EXPECT_THAT(client.ask(c2s_arena_t_leave{-1}), ElementsAre(HasSubstr("比赛期间不能调整队伍")));
}

TEST_F(ContestTest, AMemberCanLeaveUntilTheMatchBegins)
{
    clock.move(std::chrono::hours(48));
    const auto leaveAfter = [this](std::int32_t seconds) {
        constexpr std::int32_t own = 1, teamOfPeople = 910093;
        client.ask(c2s_arena_t_join{teamOfPeople, own});
        wait(seconds);
        return client.ask(c2s_arena_t_leave{own});
    };
    EXPECT_THAT(leaveAfter(60), ElementsAre(HasSubstr(R"("team_id":-1)")));
    EXPECT_THAT(leaveAfter(360), ElementsAre(HasSubstr("比赛期间不能调整队伍")));
}

TEST_F(ContestTest, TheServerPlaysForWhoeverTakesTooLong)
{
    clock.move(std::chrono::hours(56)); // to the knockout
    client.ask(c2s_arena_t_create{});
    client.ask(c2s_arena_t_sign_up{});
    wait(900 + 10);
    const auto place = [this](std::int32_t slot) {
        return client.ask(c2s_arena_t_action{.action = 1012, .action_type = slot});
    };
    EXPECT_THAT(place(6), ElementsAre(HasSubstr("s2c_error")));
    EXPECT_THAT(place(200), ElementsAre(HasSubstr("s2c_error")));
    EXPECT_THAT(wait(100), Contains(HasSubstr(R"(s2c_arena_t_action {"action":3})")));
    const auto spread = [this](std::int32_t num) {
        return client.ask(c2s_arena_t_add_point{.type = 1, .content = {{}, {0, 1, num}, {1, 1, num}}});
    };
    EXPECT_THAT(spread(21), ElementsAre(HasSubstr("点数分配有误")));
    EXPECT_THAT(spread(19), ElementsAre(HasSubstr("点数分配有误")));
    const std::vector<std::string> heard = wait(200);
    for (const char* stage : {R"("progress":7)", R"("progress":8)", R"("progress":0)"})
        EXPECT_THAT(heard, Contains(HasSubstr(stage)));
    EXPECT_THAT(heard.back(), HasSubstr(R"(s2c_battle_start {"battle_type":10)"));
    EXPECT_THAT(hearFight().back(), HasSubstr(R"("battle_count":1)"));
    EXPECT_THAT(client.ask(c2s_get_rank{.type = ENUM::RANKTYPE::ZUDUI_ARENA_PROMOTION}),
                ElementsAre(::testing::ContainsRegex(R"(\{"role_id":(16|32),"nickname":"","value":(16|32)\})")));
}

} // namespace
