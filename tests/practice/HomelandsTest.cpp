/*
 * Sends homeland operations to the practice server and checks the result code of the last answer.
 * Operation 6 takes the crop, from the player's own land or from a friend's, depending on the role
 * id in the request. The tests change stored land and fatigue directly, or move the clock, to
 * reach the next refusal.
 */
#include "tests/practice/PlayerTest.h"

namespace {

using namespace practice;

// A friend's land keeps something for its owner, and a guard everything.
TEST_F(PlayerTest, TakesFromFriendsWhatTheyCanSpare)
{
    constexpr std::int32_t generous = 900001, guarded = 910145;
    const auto steal = [&](std::int32_t role_id, std::int32_t field_id, std::int32_t farmType) {
        return client.ask(c2s_homeland_operate{6, field_id, role_id, farmType, -1}).back();
    };
    EXPECT_THAT(steal(generous, 1, 1), AllOf(HasSubstr(R"("result":1)"), HasSubstr(R"("param":2)")));
    EXPECT_THAT(steal(generous, 1, 1), HasSubstr(R"("result":101)"));
    EXPECT_THAT(steal(guarded, 1, 2), HasSubstr(R"("result":103)"));
    EXPECT_THAT(steal(generous, 9, 3), HasSubstr(R"("result":105)"));
    // The plot is lowered on the host's stored land, so field 2 now refuses with 102 where field 1
    // gave something.
    own().hosts.at(generous).land(1).plots.at(2).shown.num = 5;
    EXPECT_THAT(steal(generous, 2, 1), HasSubstr(R"("result":102)"));
    own().homeland.fatigue = 10;
    EXPECT_THAT(steal(generous, 3, 1), HasSubstr(R"("result":107)"));
}

TEST_F(PlayerTest, HarvestsWhatHeHasFertilized)
{
    const auto operate = [&](std::int32_t type) { return client.ask(c2s_homeland_operate{type, 2, 1, 1, -1}).back(); };
    EXPECT_THAT(operate(2), HasSubstr(R"("result":1)"));
    EXPECT_THAT(operate(2), HasSubstr(R"("result":120)"));
    // Right after fertilizing, both operations are refused with 120. Five minutes later the crop
    // is ripe: fertilizing gives 106 and harvesting succeeds.
    EXPECT_THAT(operate(6), HasSubstr(R"("result":120)"));
    clock.move(std::chrono::minutes(5));
    EXPECT_THAT(operate(2), HasSubstr(R"("result":106)"));
    EXPECT_THAT(client.ask(c2s_homeland_my_info{}).back(), HasSubstr(R"("state":1)"));
    EXPECT_THAT(operate(6), AllOf(HasSubstr(R"("result":1)"), HasSubstr(R"("state":-1)")));
}

} // namespace
