#include "tests/practice/PlayerTest.h"

namespace {

using namespace practice;

using DuelsTest = PlayerTest;

TEST_F(DuelsTest, AVictoryOnTheLadderTakesThePlaceOfTheBeaten)
{
    const auto start = [this] { return client.ask(c2s_battle_rank_launch{1, 910275}); };
    own().ladder.rank = 280;
    EXPECT_THAT(client.ask(c2s_battle_rank_list{}),
                ElementsAre(AllOf(HasSubstr(R"({"rank":275,"role_id":910275)"), HasSubstr(R"({"rank":281)"))));
    start();
    EXPECT_THAT(hearFight().back(), AllOf(StartsWith("s2c_battle_end "), HasSubstr(R"("jjjf":630)")));
    EXPECT_THAT(client.ask(c2s_battle_rank_info{}),
                ElementsAre(HasSubstr(R"({"rank":275,"skip_times":0,"free_times":4,"buy_times":10)")));
    EXPECT_THAT(client.ask(c2s_battle_rank_launch{1, 910275}), ElementsAre(StartsWith("s2c_error"))); // too early
    EXPECT_THAT(client.ask(c2s_battle_rank_operate{2}), Contains(HasSubstr(R"("xianshi":2980)")));
    EXPECT_THAT(client.ask(c2s_battle_rank_launch{1, 910001}), ElementsAre(StartsWith("s2c_error"))); // far above him
    EXPECT_THAT(start(), ElementsAre(StartsWith("s2c_battle_start")));

    clock.move(std::chrono::hours(9)); // the prizes are paid in the evening
    client.ask(c2s_battle_rank_info{});
    EXPECT_EQ(own().mails.back().entry.title, "竞技天梯排名奖励");
}

TEST_F(DuelsTest, AFightIsHeardAgainAsItWas)
{
    own().ladder.rank = 250;
    client.ask(c2s_battle_rank_launch{1, 910250});
    std::vector<std::string> fight = hearFight(2);
    own().heroes.front().level = 90;
    own().config.battle_auto = 1;
    const std::int32_t record = own().ladderDuels.back().fight.record_id;
    EXPECT_THAT(client.ask(c2s_get_rank_record_list{}), Contains(HasSubstr(R"("role_id":910250)")));
    client.ask(c2s_battle_rank_record{record});
    std::vector<std::string> again = hearFight();
    EXPECT_GE(fight.size(), 20U);
    EXPECT_EQ(fight.back().substr(0, 26), again.back().substr(0, 26)); // the stars
    fight.pop_back();
    again.pop_back();
    EXPECT_EQ(fight, again);
}

TEST_F(DuelsTest, ACavePaysByTheMinuteAndIsFoughtFor)
{
    const auto enter = [this](std::int32_t cave) { return client.ask(c2s_enter_dongtian{cave}); };
    EXPECT_THAT(enter(5), ElementsAre(HasSubstr(R"({"result":1,"dt_id":5)")));
    EXPECT_THAT(enter(5), ElementsAre(HasSubstr(R"("result":-1)")));
    clock.move(std::chrono::minutes(10));
    EXPECT_THAT(client.ask(c2s_get_my_dongtian{}),
                ElementsAre(HasSubstr(R"("lbsp":20560)"), HasSubstr(R"("dt_id":5)")));

    EXPECT_THAT(enter(4), ElementsAre(HasSubstr(R"("result":0)")));
    EXPECT_THAT(client.ask(c2s_battle_rank_launch{2, 4}), ElementsAre(StartsWith("s2c_battle_start")));
    EXPECT_THAT(hearFight().back(), StartsWith("s2c_battle_end "));
    EXPECT_EQ(own().cave.dt_id, 4);
    EXPECT_THAT(client.ask(c2s_battle_rank_launch{2, 3}), ElementsAre(StartsWith("s2c_error"))); // too early

    clock.move(std::chrono::hours(3)); // each hour somebody wants his place
    client.ask(c2s_get_my_dongtian{});
    EXPECT_THAT(own().caveDuels, SizeIs(4));
    own().cave.dt_id = 4;
    clock.move(std::chrono::hours(24)); // all have to leave at noon
    EXPECT_THAT(client.ask(c2s_heartbeat{}), Contains(HasSubstr(R"("dt_id":-1)")));
}

} // namespace
