#include "client/src/network/messages/Rankings.h"
#include "client/src/plaza/models/ENUM.h"
#include "practice/src/Random.h"
#include "practice/src/game/WarDeeds.h"
#include "tests/practice/PlayerTest.h"

#include <set>

namespace {

using namespace practice;

// Thursday, at ten in the evening.
class SectWarTest : public PlayerTest {
protected:
    SectWarTest()
    {
        repeatRandomNumbers();
        clock.move(std::chrono::hours(9) + std::chrono::minutes(30));
    }
    void pass(int seconds)
    {
        for (; seconds > 0; --seconds) {
            clock.move(std::chrono::seconds(1));
            evening.server.step();
        }
    }
};

TEST_F(SectWarTest, GoesOnByItselfToItsEnd)
{
    EXPECT_THAT(client.ask(c2s_club_battle_get_info{}), ElementsAre(HasSubstr(R"("status":0)")));
    pass(1);
    EXPECT_THAT(client.heard, Contains(R"(s2c_club_battle_notify {"type":6})"));
    EXPECT_THAT(client.ask(c2s_club_battle_get_info{}), Contains(HasSubstr(R"("status":1)")));
    client.heard.clear();
    pass(45 * 60);
    std::set<std::string> news;
    for (const std::string& message : client.heard)
        news.insert(message.substr(0, message.find(' ')));
    EXPECT_THAT(news, ::testing::IsSupersetOf({"s2c_club_battle_pick_up_flag", "s2c_club_battle_drop_flag",
                                               "s2c_club_battle_transfer_flag", "s2c_club_battle_quit",
                                               "s2c_club_battle_range_update", "s2c_club_battle_add_point"}));
    EXPECT_THAT(client.heard.back(), R"(s2c_club_battle_notify {"type":0})");
    EXPECT_THAT(client.ask(c2s_get_rank{.type = ENUM::RANKTYPE::XIANMENRank2}), ElementsAre(HasSubstr("青云门")));
    EXPECT_THAT(client.ask(c2s_club_battle_get_info{}), ElementsAre(HasSubstr(R"("status":0)")));
    pass(60);
    EXPECT_THAT(client.ask(c2s_club_battle_get_info{}), ElementsAre(HasSubstr(R"("status":0)"))); // once a night
}

TEST_F(SectWarTest, PlayersCollectAndFightThere)
{
    pass(1);
    client.ask(c2s_club_battle_get_info{});
    const auto hears = [this](std::string_view message) {
        return std::ranges::any_of(client.heard, [&](const std::string& each) { return each.starts_with(message); });
    };
    // To the middle, where somebody always comes by.
    const auto walk = [this](const char* axis, std::int32_t direction) {
        const std::string place = std::string(axis) + "50,";
        for (int step = 0;
             step < 99 && client.ask(c2s_club_battle_move{direction}).front().find(place) == std::string::npos; ++step)
            pass(1);
    };
    walk(R"("posX":)", 1);
    walk(R"("posY":)", 3);
    for (int turn = 0; turn < 300 && !hears("s2c_battle_start"); ++turn) {
        client.ask(c2s_club_battle_move{turn % 2 + 1});
        pass(2);
    }
    ASSERT_TRUE(hears("s2c_battle_start"));
    EXPECT_THAT(hearFight().back(), StartsWith("s2c_battle_end "));
    EXPECT_THAT(client.ask(c2s_club_battle_challenge{.role_id = 5}), ElementsAre(HasSubstr("不能挑战")));
    EXPECT_THAT(client.ask(c2s_club_battle_pick_up_prefab{.perfab_id = -1}), ElementsAre(HasSubstr("拾取失败")));
}

} // namespace
