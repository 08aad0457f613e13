/*
 * Checks that the practice server changes runes, halos and leaders by its rules. Requests build on
 * one another: a rune that is equipped blocks its slot for the next, and a halo or leader set by
 * one request decides whether a later one is refused. Most checks read the answers; the levels of
 * a rune strengthened at random are read from the stored progress.
 */
#include "client/src/network/messages/Runes.h"
#include "client/src/network/messages/Heroes.h"
#include "client/src/plaza/rules/ENUM.h"
#include "tests/practice/PlayerTest.h"

#include <numeric>

namespace {

using namespace practice;

using RunesTest = PlayerTest;

TEST_F(RunesTest, ChangesRunesAsTheirHelpSays)
{
    const auto rune = [](std::string_view members) { return HasSubstr(members); };
    // A change that is made has a code of its own, while 0 comes with a refusal, as for the taken
    // slot below.
    const auto success = [](std::int32_t code) { return HasSubstr("\"code\":" + std::to_string(code)); };
    // A new one can't fail yet.
    EXPECT_THAT(client.ask(c2s_rune_strengthen{.rune_id = 6}),
                ElementsAre(HasSubstr(R"({"item_id":6003,"num":59})"), StartsWith(R"(s2c_role_rune {"rune_id":6)"),
                            HasSubstr(R"("level":1)")));
    EXPECT_THAT(client.ask(c2s_rune_equip{1005, 6, 1}), ElementsAre(rune(R"("hero_id":1005)"), success(10051)));
    EXPECT_THAT(client.ask(c2s_rune_equip{1005, 7, 1}), ElementsAre(success(0))) << "the slot is taken";
    // Rune 7 was refused by the slot and is still free, so it can be taken apart.
    EXPECT_THAT(client.ask(c2s_rune_extract{7}),
                ElementsAre(HasSubstr(R"({"item_id":6011,"num":35})"), success(10058)));
    EXPECT_THAT(client.ask(c2s_rune_sanctified{5}), ElementsAre(rune(R"("level_holy":0)"), success(10060)));
    EXPECT_THAT(client.ask(c2s_rune_strengthen_holy{.rune_id = 5}),
                Contains(R"(s2c_rune_strengthen_holy_result {"level":1})"));
    // After cleaning, the nine levels add up to 29, spread anew over the places.
    EXPECT_THAT(client.ask(c2s_rune_clean{5, 3}), Contains(rune(R"("level":[0,5,0,0,7,6,0,6,5])")));

    // Rune 4 is at 39. With everything that protects it, it loses two levels at most.
    for (int step = 0; step < 5; ++step)
        client.ask(c2s_rune_strengthen{.banId = 1, .banType = c2s_rune_strengthen::Attribute, .type = 3, .rune_id = 4});
    const std::array<std::int16_t, 9>& level = own().runes[3].level;
    // Five tries at two levels each can cost 10 at most, so at least 39 - 10 = 29 must be left.
    // The outcome is random, so only bounds can be checked.
    EXPECT_GE(std::accumulate(level.begin(), level.end(), 0), 39 - 5 * 2);
    // With attribute 1 banned in every try, the first three places together must not rise above
    // 13.
    EXPECT_LE(level[0] + level[1] + level[2], 13) << "kept out";
    EXPECT_THAT(client.ask(c2s_use_item{3617, ENUM::OPEARTTYPE::BOX, 1, -1}), Contains(StartsWith("s2c_role_rune ")));
}

TEST_F(RunesTest, KeepsHalosAndLeaders)
{
    // Exactly one message has to answer each request, an error included.
    const auto expect = [&](const auto& request, std::string_view members) {
        EXPECT_THAT(client.ask(request), ElementsAre(HasSubstr(members)));
    };
    expect(c2s_get_halo{}, R"("halo":[13],"haloAdd":)");
    expect(c2s_set_halo{c2s_set_halo::Activate, 2}, R"("halo":[13,2])");
    expect(c2s_set_halo{c2s_set_halo::Activate, 2}, "s2c_error");
    expect(c2s_set_halo{c2s_set_halo::PutAway, 13}, R"("halo":[2])");
    // Places count from 0, so place 3 is the fourth number. While hero 1028 leads there, he can't
    // be appointed to place 1 as well.
    expect(c2s_set_leader{c2s_set_leader::Appoint, 3, 1028}, R"("leader":[0,0,0,1028])");
    expect(c2s_set_leader{c2s_set_leader::Appoint, 1, 1028}, "s2c_error");
    expect(c2s_set_leader{c2s_set_leader::Dismiss, 3, 0}, R"("leader":[0,0,0,0],"leaderAdd":0)");
}

} // namespace
