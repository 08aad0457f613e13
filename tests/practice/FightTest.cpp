#include "practice/src/game/fight/Fight.h"

#include "client/src/prop_data/prop_stage.h"
#include "practice/src/game/fight/Muster.h"
#include "tests/client/prop_data/Shipped.h"

#include <gmock/gmock.h>

namespace {

using namespace practice;
using namespace practice::fight;

class FightTest : public ::testing::Test {
protected:
    int winsOf(const LineUp& attackers, const LineUp& defenders) const
    {
        int wins = 0;
        for (std::uint32_t seed = 0; seed < 100; ++seed) {
            Fight fight({.attackers = attackers, .defenders = {defenders}, .isAutomatic = true}, seed);
            while (fight.next()) {
            }
            wins += fight.outcome().attackersWon;
        }
        return wins;
    }

    const Tables tables{*shippedTables().files};
};

TEST_F(FightTest, TheStrongerSideUsuallyWins)
{
    for (std::int32_t who = 0; who < 8; ++who) {
        const LineUp strong = musterRival(tables, who, 44), even = musterRival(tables, who + 1, 40);
        LineUp fewer = strong;
        *std::ranges::find_if(fewer, &std::optional<Fighter>::has_value) = std::nullopt;
        EXPECT_GT(winsOf(strong, musterRival(tables, who + 1, 34)), 90) << who;
        EXPECT_LT(winsOf(musterRival(tables, who + 1, 34), strong), 10) << who;
        std::cout << winsOf(strong, even) << " " << winsOf(fewer, even) << "\n";
    }
}

} // namespace
