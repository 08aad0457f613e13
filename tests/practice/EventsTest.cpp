#include "client/src/network/messages/Beasts.h"
#include "client/src/network/messages/Expedition.h"
#include "client/src/network/messages/Rankings.h"
#include "tests/practice/PlayerTest.h"

namespace {

using namespace practice;

using EventsTest = PlayerTest;

TEST_F(EventsTest, HeroesWearTheRebelsDown)
{
    const auto send = [this](std::int32_t hero_id) { return client.ask(c2s_expedition_challenge{hero_id}); };
    EXPECT_THAT(send(1015), ElementsAre(HasSubstr("s2c_error")));
    client.ask(c2s_expedition_set_difficulty{.difficulty = 1});
    EXPECT_THAT(client.ask(c2s_expedition_set_difficulty{.difficulty = 0}), ElementsAre(HasSubstr("s2c_error")));

    send(1015);
    EXPECT_EQ(own().expedition.process, 0);
    EXPECT_EQ(own().expedition.dmg, own().expedition.army_lock[1015]);
    EXPECT_EQ(own().expedition.army[1015], 0);
    EXPECT_THAT(send(1015), ElementsAre(HasSubstr("s2c_error")));
    send(1001); // the strongest
    EXPECT_EQ(own().expedition.process, 1);
    EXPECT_GT(own().expedition.army[1001], 0);
    send(c2s_expedition_challenge::All);
    EXPECT_GT(own().expedition.process, 1);
    EXPECT_EQ(own().expedition.army[1001], 0);

    EXPECT_THAT(client.ask(c2s_expedition_reset{}),
                Contains(StartsWith(R"(s2c_expedition_reset_result {"reset_times":1)")));
    EXPECT_EQ(own().expedition.process, 0);
    send(c2s_expedition_challenge::Super);
    EXPECT_EQ(own().expedition.reset_times, 2);
    EXPECT_THAT(client.ask(c2s_expedition_reset{}), ElementsAre(HasSubstr("s2c_error")));

    clock.move(std::chrono::hours(24));
    EXPECT_THAT(client.ask(c2s_expedition_my_info{}), Contains(HasSubstr(R"("difficulty":-1,"process":0,)")));
}

TEST_F(EventsTest, BeastsAreHuntedForContribution)
{
    const auto hunt = [this](std::int32_t beast) {
        const std::string answer = client.ask(c2s_battle_monster{beast}).back();
        return answer.starts_with("s2c_battle_start") ? hearFight().back() : answer;
    };
    EXPECT_THAT(hunt(1), HasSubstr("没有出没")); // on a Thursday
    EXPECT_THAT(hunt(3), AllOf(StartsWith("s2c_battle_end "), HasSubstr(R"("recv_dmg":)")));
    EXPECT_EQ(own().bag[53], 400);
    own().info.vip_lv = 5;
    hunt(3);
    EXPECT_THAT(client.ask(c2s_battle_monster_info{}), ElementsAre(HasSubstr(R"({"type":3,"times":2,"freetimes":2,)")));
    hunt(3);
    EXPECT_EQ(own().info.yuanbao, 1800);
    own().info.yuanbao = 199;
    EXPECT_THAT(hunt(3), HasSubstr("元宝不足"));
    EXPECT_THAT(client.ask(c2s_get_rank{.type = 34}), ElementsAre(HasSubstr(R"("nickname":"青云居士")")));

    clock.move(std::chrono::hours(10)); // past the settlement
    client.ask(c2s_heartbeat{});
    EXPECT_THAT(hunt(3), HasSubstr("不是挑战时间"));
    EXPECT_THAT(own().mails.back().message, HasSubstr("梼杌"));
    const std::size_t mails = own().mails.size();
    client.ask(c2s_battle_monster_info{});
    EXPECT_EQ(own().mails.size(), mails); // once
}

} // namespace
