/*
 * Takes a team through one visit to the island: signing up, walking to a chest, picking it up and
 * getting a mail at the end. Each refusal is followed by the step that removes its cause, so the
 * order of the requests matters.
 */
#include "client/src/network/messages/Island.h"
#include "client/src/network/messages/Teams.h"
#include "tests/practice/PlayerTest.h"

namespace {

using namespace practice;

using IslandTest = PlayerTest;

TEST_F(IslandTest, ATeamThatHasGatheredStaysTogetherAndIsPaidForItsPoints)
{
    const auto signUp = [this] { return client.ask(c2s_team_map_sign_up{}); };
    EXPECT_THAT(signUp(), ElementsAre(HasSubstr("只有队长可以这样做")));
    client.ask(c2s_team_create{});
    EXPECT_THAT(signUp(), ElementsAre(HasSubstr("请先设置进攻阵容")));
    own().lineUps[12] = {12, {1005, 1023, 1015, 1006, 0, 1028}};
    EXPECT_THAT(signUp(), Contains(HasSubstr(R"("count":10)")));
    EXPECT_THAT(client.ask(c2s_team_leave{.role_id = -1}), Contains(HasSubstr("集结后不能调整队伍")));

    // Along a whole row there is a chest somewhere.
    client.ask(c2s_team_map_enter{});
    const auto seesChest = [this] { return client.heard.back().find("},{") != std::string::npos; };
    // Goes up to 30 steps one way and then up to 30 another, and stops once the last message lists
    // two objects side by side.
    for (std::int32_t step = 0; step < 60 && !seesChest(); ++step)
        client.ask(c2s_team_map_move{step < 30 ? 1 : 2});
    EXPECT_THAT(client.ask(c2s_team_map_pick_up{}), Contains(HasSubstr("s2c_team_map_socre")));

    // What step() sends doesn't pass through ask(), so the old messages are cleared by hand.
    client.heard.clear();
    clock.move(std::chrono::minutes(30));
    evening.server.step();
    EXPECT_THAT(client.heard, Contains(HasSubstr("s2c_team_map_close")));
    EXPECT_EQ(own().mails.back().entry.title, "玄虚岛探秘奖励");
}

} // namespace
