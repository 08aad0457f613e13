#include "client/src/network/messages/StarSouls.h"
#include "practice/src/game/People.h"
#include "tests/practice/PlayerTest.h"

namespace {

using namespace practice;

using FriendsTest = PlayerTest;

TEST_F(FriendsTest, MakesFriendsWithThoseWhoAgree)
{
    const auto operate = [this](std::int32_t type, std::int32_t role_id) {
        return client.ask(c2s_friend_operation{type, role_id});
    };
    const auto isDone = ElementsAre(HasSubstr(R"("result":1)"));
    const auto isRefused = ElementsAre(HasSubstr(R"("result":0)"));
    const auto letTimePass = [this] {
        for (int second = 0; second < 10; ++second) {
            clock.move(std::chrono::seconds(1));
            evening.server.step();
        }
    };
    const std::int32_t strongest = rivals().front().role_id, weakest = rivals().back().role_id;
    own().friendship.friends.clear();
    EXPECT_THAT(operate(10001, strongest), isDone);
    EXPECT_THAT(operate(10001, weakest), isDone);
    EXPECT_THAT(operate(10001, weakest), isRefused);
    EXPECT_THAT(operate(10001, 1), isRefused); // himself
    letTimePass();
    EXPECT_THAT(own().friendship.friends, ElementsAre(weakest));
    EXPECT_THAT(client.ask(c2s_get_friend_list{.page = 1, .page_size = 10}), ElementsAre(HasSubstr(R"("role_id":-1)")));
    EXPECT_THAT(operate(10005, weakest), isDone);
    EXPECT_THAT(own().friendship.friends, SizeIs(0));
    EXPECT_THAT(client.ask(c2s_get_friend_black_list{}), ElementsAre(HasSubstr(std::to_string(weakest))));
    EXPECT_THAT(operate(10003, strongest), isRefused); // he never asked
}

TEST_F(FriendsTest, ExchangesStarSoulsWithinTheLimits)
{
    constexpr std::int32_t friendly = 900001, shelf = 1, wanted = 2;
    own().info.vip_lv = 0;
    own().bag[4002] = 2;
    const auto set = [this](std::int32_t type, std::int32_t item_id, std::int32_t num) {
        return client.ask(c2s_set_switch_starsoul{type, item_id, num}).back();
    };
    EXPECT_THAT(set(shelf, 4002, 3), HasSubstr(R"("result":0)"));
    EXPECT_THAT(set(shelf, 4002, 2), AllOf(HasSubstr(R"("result":1)"), HasSubstr(R"("item_id":4002,"num":0)")));
    EXPECT_THAT(set(shelf, 4002, 1), HasSubstr(R"("item_id":4002,"num":1)"));
    EXPECT_THAT(set(wanted, 4002, 2), HasSubstr(R"("result":0)")); // one of a kind without VIP

    StarSoulTrade& trade = own().friendship.neighbours[friendly];
    client.ask(c2s_get_switch_starsoul_info{friendly});
    trade.wanna = {{4015, 1}, {4023, 1}};
    trade.shelves = {{4030, 2}, {4031, 1}};
    const auto exchange = [this](std::int32_t given, std::int32_t taken) {
        return client.ask(c2s_query_switch_starsoul{1, friendly, given, taken}).back();
    };
    EXPECT_THAT(exchange(4028, 4030), HasSubstr(R"("result":106)"));
    EXPECT_THAT(exchange(4015, 4032), HasSubstr(R"("result":105)"));
    EXPECT_THAT(exchange(4015, 4030), AllOf(HasSubstr(R"("result":1,)"), HasSubstr(R"("item_id":4030,"num":1)")));
    EXPECT_THAT(exchange(4023, 4030), HasSubstr(R"("result":101)"));
    EXPECT_THAT(exchange(4015, 4031), HasSubstr(R"("result":102)"));
    clock.move(std::chrono::hours(24));
    client.ask(c2s_heartbeat{});
    EXPECT_THAT(client.ask(c2s_get_switch_starsoul_info{friendly}), ElementsAre(HasSubstr(R"("daily":{})")));
}

} // namespace
