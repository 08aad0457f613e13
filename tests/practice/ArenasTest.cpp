#include "base/src/records/Json.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "tests/practice/PlayerTest.h"

#include <fmt/format.h>

namespace {

using namespace practice;

using ArenasTest = PlayerTest;

TEST_F(ArenasTest, ADayInTheDestinyArenaEndsAtTen)
{
    EXPECT_THAT(client.ask(c2s_arena_get_elig{}), Contains(StartsWith("s2c_arena_get_elig_success")));
    EXPECT_THAT(client.ask(c2s_arena_get_elig{}), ElementsAre(HasSubstr("已经有参赛资格")));
    EXPECT_THAT(client.ask(c2s_arena_sign_up{}), ElementsAre(HasSubstr("请先设置阵容")));
    const std::vector<std::int32_t> offered(own().arenas.destiny.deck.begin(), own().arenas.destiny.deck.begin() + 5);
    EXPECT_THAT(client.ask(c2s_arena_choose_hero{own().arenas.destiny.deck[5]}), ElementsAre(HasSubstr("s2c_error")));
    client.ask(c2s_arena_choose_hero{offered[2]});
    EXPECT_THAT(client.ask(c2s_arena_my_info{}), ElementsAre(HasSubstr(R"({"state":1,)")));
    EXPECT_EQ(own().arenas.destiny.selected, std::vector{offered[2]});

    clock.move(std::chrono::hours(10)); // from half past twelve
    EXPECT_THAT(client.ask(c2s_arena_my_info{}), Contains(HasSubstr(R"({"state":0,)")));
    EXPECT_THAT(client.ask(c2s_arena_get_elig{}), Contains(StartsWith("s2c_arena_get_elig_success")));
}

TEST_F(ArenasTest, TheBestOfAWeekArePaidByMail)
{
    own().arenas.points[1][static_cast<std::int32_t>(yl::getDestinyTimeThingWeekID({clock.wall(), clock}))] = 10'000;
    own().arenas.zhenming.score = 10'000;
    client.ask(c2s_heartbeat{});
    EXPECT_EQ(own().arenas.zhenming.score, 10'000);
    clock.move(std::chrono::hours(24 * 4)); // to Monday
    EXPECT_THAT(client.ask(c2s_heartbeat{}),
                Contains(AllOf(HasSubstr("天命周赛奖励"), HasSubstr("真命竞技场周榜奖励"))));
    EXPECT_EQ(own().arenas.zhenming.score, 0);
}

TEST_F(ArenasTest, WhoGetsMostVotesIsBannedInTheNextWeek)
{
    EXPECT_THAT(client.ask(c2s_arena_vote{1001}), ElementsAre(HasSubstr("现在不能投票"))); // on a Thursday
    clock.move(std::chrono::hours(48));
    for (const std::int32_t hero : {1001, 1002, 1003})
        EXPECT_THAT(client.ask(c2s_arena_vote{hero}), Contains(HasSubstr("10038")));
    EXPECT_THAT(client.ask(c2s_arena_vote{1004}), ElementsAre(HasSubstr("现在不能投票")));

    const std::string votes = client.ask(c2s_arena_get_vote_rank{}).front();
    const auto ranking = records::fromJson<std::vector<s2c_arena_vote_rank>>(votes.substr(votes.find(' ')));
    const std::int32_t first = std::ranges::max(ranking.value(), {}, &s2c_arena_vote_rank::value).hero_id;
    clock.move(std::chrono::hours(48));
    EXPECT_THAT(client.ask(c2s_arena_my_info{}), Contains(HasSubstr(fmt::format(R"("ban":{{"hero_id":{})", first))));
}

} // namespace
