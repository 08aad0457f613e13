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
        for (std::uint32_t seed = 0; seed < 50; ++seed) {
            Fight fight({.attackers = attackers, .defenders = {defenders}}, seed);
            fight.setAutomatic(true);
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
    int full = 0, incomplete = 0;
    for (std::int32_t who = 0; who < 16; ++who) {
        const LineUp strong = musterRival(tables, who, 40), weak = musterRival(tables, who + 1, 32);
        EXPECT_GT(winsOf(strong, weak), 45) << who;
        EXPECT_LT(winsOf(weak, strong), 5) << who;

        LineUp fewer = strong;
        *std::ranges::find_if(fewer, &std::optional<Fighter>::has_value) = std::nullopt;
        const LineUp equal = musterRival(tables, who + 1, 40);
        full += winsOf(strong, equal);
        incomplete += winsOf(fewer, equal);
    }
    EXPECT_GT(full, incomplete * 3 / 2) << "a fifth hero decides many fights";
}

TEST_F(FightTest, ABeginnersHeroWinsTheFirstCheckpoint)
{
    const prop_data::StageRow& stage = *tables.prop_stage.find(1001, 100101);
    Sides sides{.defenders = {muster(tables, stage.wave_group_1), muster(tables, stage.wave_group_2),
                              muster(tables, stage.wave_group_3)}};
    sides.attackers[1] =
        muster(tables, {.hero_id = 1005, .level = 1, .star = 1, .grade = 1, .jingjie = 1, .fabao_grade = {1}});
    Fight fight(sides, 1);
    int steps = 0;
    while (fight.next())
        ++steps;
    EXPECT_EQ(fight.outcome().stars(Side::Attacker), 3);
    EXPECT_GT(steps, 12);
}

} // namespace
