/*
 * Sends line-ups to the practice server and checks which are refused, and that an accepted one
 * comes back unchanged, with its empty positions, both from a query for its type and from one for
 * all types.
 */
#include "client/src/plaza/rules/ENUM.h"
#include "tests/practice/PlayerTest.h"

namespace {

using namespace practice;

TEST_F(PlayerTest, KeepsTheLineUpsThatThePlayerCanSend)
{
    const auto set = [this](const std::array<std::int32_t, 6>& heroes) {
        return client.ask(c2s_battle_set_team{ENUM::ARRAYTYPE::CHALLENGEDEF, heroes});
    };
    // In turn: nobody at all, the same hero twice, the id 7, and six heroes where one position has
    // to stay empty.
    for (const std::array<std::int32_t, 6>& wrong : {std::array{0, 0, 0, 0, 0, 0},
                                                     {1015, 1015, 0, 0, 0, 0},
                                                     {7, 0, 0, 0, 0, 0},
                                                     {1015, 1023, 1028, 1005, 1006, 1010}})
        EXPECT_THAT(set(wrong), ElementsAre(HasSubstr(R"("code":1,)")));
    const auto kept = ElementsAre(HasSubstr(R"({"type":4,"hero_ids":[0,1015,0,0,1023,0]})"));
    EXPECT_THAT(set({0, 1015, 0, 0, 1023, 0}), kept);
    EXPECT_THAT(client.ask(c2s_battle_get_team{ENUM::ARRAYTYPE::CHALLENGEDEF}), kept);
    EXPECT_THAT(client.ask(c2s_battle_get_team{ENUM::ARRAYTYPE::ALL}), kept) << "beside those of the campaigns";
}

} // namespace
