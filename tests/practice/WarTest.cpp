/*
 * Runs the sect war of one evening under a clock that the tests move by hand, and judges it by the
 * messages the player's client gets back or hears. The first four tests speak to the server as a
 * client would: they ask, let seconds pass through pass(), and look at the text of the answers.
 * The last one calls the war's functions directly on a world of its own. Nothing happens between
 * two requests unless pass() is called, and the war has to be on before a player can move or fight
 * in it.
 */
#include "client/src/network/messages/Rankings.h"
#include "client/src/plaza/rules/ENUM.h"
#include "practice/src/Random.h"
#include "practice/src/game/People.h"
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
        // With random numbers that repeat, the meetings and fights come out alike in each run, so
        // the limits in the loops below can be relied on.
        repeatRandomNumbers();
        // This stops just short of the start: the war is still off when a test begins, and one
        // second more sets it going.
        clock.move(std::chrono::hours(9) + std::chrono::minutes(30));
    }
    // Moves the clock and steps the server once for each second. One jump of the whole time would
    // give the server a single step, and what should happen second by second would not unfold.
    void pass(int seconds)
    {
        for (; seconds > 0; --seconds) {
            clock.move(std::chrono::seconds(1));
            evening.server.step();
        }
    }
};

// Nobody plays here: the client only listens while the 45 minutes go by, so all that is heard
// comes from the server's own steps.
TEST_F(SectWarTest, GoesOnByItselfToItsEnd)
{
    EXPECT_THAT(client.ask(c2s_club_battle_get_info{}), ElementsAre(HasSubstr(R"("status":0)")));
    pass(1);
    EXPECT_THAT(client.heard, Contains(R"(s2c_club_battle_notify {"type":6})"));
    EXPECT_THAT(client.ask(c2s_club_battle_get_info{}), Contains(HasSubstr(R"("status":1)")));
    // What the start has sent is dropped, so that the names gathered below come from the course of
    // the war alone.
    client.heard.clear();
    pass(45 * 60);
    std::set<std::string> news;
    // Keeps the name of each message, which is what stands before the first blank. The set drops
    // repetitions, as the same kind of message comes many times.
    for (const std::string& message : client.heard)
        news.insert(message.substr(0, message.find(' ')));
    // Other kinds of messages may come as well; these six must each come at least once.
    EXPECT_THAT(news, ::testing::IsSupersetOf({"s2c_club_battle_pick_up_flag", "s2c_club_battle_drop_flag",
                                               "s2c_club_battle_transfer_flag", "s2c_club_battle_quit",
                                               "s2c_club_battle_range_update", "s2c_club_battle_add_point"}));
    EXPECT_THAT(client.heard.back(), R"(s2c_club_battle_notify {"type":0})");
    EXPECT_THAT(client.ask(c2s_get_rank{.type = ENUM::RANKTYPE::XIANMENRank2}), ElementsAre(HasSubstr("云台门")));
    EXPECT_THAT(client.ask(c2s_club_battle_get_info{}), ElementsAre(HasSubstr(R"("status":0)")));
    pass(60);
    EXPECT_THAT(client.ask(c2s_club_battle_get_info{}), ElementsAre(HasSubstr(R"("status":0)"))); // once a night
}

// A role gets into the war as leader of a team: with team 0 led by a neighbour the player is
// turned away, and with role 1 as its leader he is let in.
TEST_F(SectWarTest, WhoLeadsATeamFightsForHisSect)
{
    const auto accept = [](std::int32_t code) { return ElementsAre(HasSubstr(std::to_string(code))); };
    // A hero's number in a team is 10000 more than his hero_id, so hero_id 7 is sent as 10007.
    const auto heroOf = [this](std::size_t place) { return std::int64_t{10'000} + own().heroes.at(place).hero_id; };
    const std::int32_t neighbour = neighbours().front().role_id;
    using namespace ENUM::MESSAGECODE;
    EXPECT_THAT(client.ask(c2s_club_set_team{{heroOf(0), 0, heroOf(1)}, 0}), accept(SetClubTeamSuccess));
    EXPECT_THAT(client.ask(c2s_club_set_team{{heroOf(1)}, 1}), ElementsAre(HasSubstr("编队失败"))); // is in the first
    EXPECT_THAT(client.ask(c2s_club_set_team_owner{0, neighbour}), accept(CanceTeamSuccess));
    pass(1);
    EXPECT_THAT(client.ask(c2s_club_battle_get_info{}), ElementsAre(HasSubstr("没有指定您")));
    EXPECT_THAT(client.ask(c2s_club_set_team_owner{0, 1}), accept(CanceTeamSuccess));
    EXPECT_THAT(client.ask(c2s_club_battle_get_info{}), Contains(HasSubstr(R"("status":1)")));
    // Role 1 now belongs to an account other than Account::master, and the same client is refused
    // the management of the war.
    evening.accounts.findRole(1)->account_id = Account::master + 1;
    EXPECT_THAT(client.ask(c2s_club_battle_manage{6}), ElementsAre(HasSubstr("没有这个权限")));
}

TEST_F(SectWarTest, PlayersCollectAndFightThere)
{
    pass(1);
    client.ask(c2s_club_battle_get_info{});
    // Looks for the beginning of a message in all that was heard since the client's list was last
    // cleared, not only in the latest answer.
    const auto hears = [this](std::string_view message) {
        return std::ranges::any_of(client.heard, [&](const std::string& each) { return each.starts_with(message); });
    };
    // To the middle, where somebody always comes by.
    const auto walk = [this](const char* axis, std::int32_t direction) {
        // The comma closes the number, so that 50 is not found in 500.
        const std::string place = std::string(axis) + "50,";
        for (int step = 0;
             step < 99 && client.ask(c2s_club_battle_move{direction}).front().find(place) == std::string::npos; ++step)
            pass(1);
    };
    walk(R"("posX":)", 1);
    walk(R"("posY":)", 3);
    // Switches between directions 1 and 2 to stay about the same place until somebody attacks. 300
    // turns of 2 seconds make 10 minutes at most, after which the assertion fails instead of the
    // test running on.
    for (int turn = 0; turn < 300 && !hears("s2c_battle_start"); ++turn) {
        client.ask(c2s_club_battle_move{turn % 2 + 1});
        pass(2);
    }
    ASSERT_TRUE(hears("s2c_battle_start"));
    EXPECT_THAT(hearFight().back(), StartsWith("s2c_battle_end "));
    EXPECT_THAT(client.ask(c2s_club_battle_challenge{.role_id = 5}), ElementsAre(HasSubstr("不能挑战")));
    EXPECT_THAT(client.ask(c2s_club_battle_pick_up_prefab{.perfab_id = -1}), ElementsAre(HasSubstr("拾取失败")));
}

TEST_F(SectWarTest, WhoeverTheFieldLeavesBehindCanWalkBack)
{
    pass(1);
    client.ask(c2s_club_battle_get_info{});
    // Each request narrows the field, and after the fifth its rows have at some time been 51 to
    // 99, which leaves the player's row far outside.
    for (int times = 0; times < 5; ++times)
        client.ask(c2s_club_battle_manage{2});
    EXPECT_THAT(client.heard, Contains(HasSubstr(R"("range_y":[51,99])")));
    EXPECT_THAT(client.ask(c2s_club_battle_move{3}).front(), HasSubstr(R"("posY":13,)"));
    // Direction 3 has brought him to row 13, and direction 4 leaves him there: outside of the
    // field a step in that direction is not carried out.
    EXPECT_THAT(client.ask(c2s_club_battle_move{4}).front(), HasSubstr(R"("posY":13,)"));
}

// The holder and his friend are of club 1, the loser is of club 2. As long as the holder carries
// the object, a defeat by his friend also halves what the loser gains.
TEST_F(SectWarTest, WhoLosesToTheYellowRiverGainsHalfWhileItIsCarried)
{
    const auto made = std::make_unique<World>(evening.accounts, evening.accounts.shared(),
                                              Tables({scripted::shippedTable, {}}), clock, SmsCodes({}));
    World& world = *made;
    const auto enter = [&world](std::int32_t club_id, std::size_t neighbour) -> WarFighter& {
        return enterWar(world, {.entry = {.club_id = club_id}}, neighbours()[neighbour].role_id);
    };
    // These references are used after all three have entered, so the war must keep its fighters in
    // place while more of them come in.
    WarFighter &holder = enter(1, 0), &friendOfHis = enter(1, 1), &loser = enter(2, 2);
    addObject(world, {.type = SectWarObjectRecord::YellowRiver, .x = holder.x, .y = holder.y});
    // The object lies where the holder stands, and lastId is the number it has just been given.
    // Without the pick-up the rest would prove nothing, so the test ends here if it fails.
    ASSERT_TRUE(pickUp(world, holder, world.war.lastId));
    defeat(world, friendOfHis, loser);
    addScore(world, loser, 20);
    EXPECT_EQ(loser.score, 10);
    defeat(world, loser, holder); // and the chart falls
    addScore(world, loser, 20);
    // 10 are left from before, 30 come from the victory over the holder, and the last 20 count in
    // full because nobody carries the object any more.
    EXPECT_EQ(loser.score, 10 + 30 + 20);
}

} // namespace
