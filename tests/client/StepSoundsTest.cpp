#include "client/src/plaza/views/Battle/StepSounds.h"

#include "client/src/plaza/views/Battle/BattleSound.h"
#include "tests/client/prop_data/Shipped.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

class StepSoundsTest : public testing::Test {
protected:
    // The player's heroes are numbered from 1, the enemies from 11.
    void stand(std::vector<FighterState> mine, std::vector<FighterState> enemies = {})
    {
        BattleTeamsInfo teams;
        for (std::size_t position = 0; position < mine.size(); ++position) {
            mine[position].brole_id = static_cast<std::int32_t>(position) + 1;
            teams.atkTeam[position] = mine[position];
        }
        for (std::size_t position = 0; position < enemies.size(); ++position) {
            enemies[position].brole_id = static_cast<std::int32_t>(position) + 11;
            teams.defTeam[position] = enemies[position];
        }
        sides.Read(records::toJson(teams));
    }
    StepSounds hear(std::int32_t fighter, std::int32_t skill, std::vector<std::int32_t> fallen = {}) const
    {
        return {tables, sides, {.brole_id = fighter, .voice = records::toJson(BattleVoice{skill, std::move(fallen)})}};
    }

    szCurList tables = shippedTables();
    BattleSides sides{tables, true};
};

TEST_F(StepSoundsTest, EachBlowHasItsSound)
{
    struct Blow {
        std::int32_t hero_id;
        std::int32_t skill;
        const char* sound;
    };
    constexpr Blow blows[] = {
        {1001, 1, "1001/Attack_2.ogg"},
        {1100, 1, ""},
        {100400, 2, "100400/Attack_2.ogg"},
        {100401, 2, ""},
        {1100, 1001, "1100/Skill_2_1.ogg"},
        {1001, 1186, "1001/Skill_2_1.ogg"},
        {1001, 1300, ""},
        {1001, 1500, "1001/Skill_2_1.ogg"},
        {1001, 2189, "1001/Skill_2_2.ogg"},
        {1001, 1100, ""},
        {1023, 10056, "1023/FaBao_2_3.ogg"},
        {1023, 10001, "1023/FaBao_2_0.ogg"},
        {999999, 10001, "999999/FaBao_2_0.ogg"},
        {1001, 0, ""},
    };
    for (const Blow& blow : blows) {
        stand({{.hero_id = blow.hero_id}});
        const std::string file = *blow.sound ? "sound/yingjie/" + std::string(blow.sound) : "";
        EXPECT_EQ(hear(1, blow.skill).attack, file) << blow.hero_id << " " << blow.skill;
    }
    EXPECT_EQ(hear(99, 1).attack, "");
}

TEST_F(StepSoundsTest, TheFallenCryOneAfterTheOther)
{
    stand({{.hero_id = 1034}, {.hero_id = 1001}}, {{.hero_id = 1005}, {.hero_id = 1100}});
    const StepSounds blow = hear(11, 1, {1, 11, 12, 2}); // the third has no voice, and ends it
    EXPECT_EQ(blow.attack, "sound/yingjie/1005/Attack_1.ogg");
    EXPECT_THAT(blow.cries, ElementsAre("sound/yingjie/1034/Died_2.ogg", "sound/yingjie/1005/Died_1.ogg"));

    stand({{.hero_id = 1001}}, {{.hero_id = 1034}});
    EXPECT_EQ(hear(11, 1, {1}).criesAt, 1.030);
    EXPECT_EQ(hear(11, 1).criesAt, std::nullopt);
}

TEST_F(StepSoundsTest, MagicWeaponsWaitForTheirRage)
{
    constexpr double enough = 100;
    stand({{.hero_id = 1001, .hp = 1, .nuqi = 90},
           {.hero_id = 1001, .hp = 1, .nuqi = enough, .fabaoPrepared = true},
           {.hero_id = 1001, .hp = 0, .nuqi = enough},
           {.hero_id = 1001, .hp = 1, .nuqi = enough, .fabao_cur = 7}});
    sides.FindWeapons();
    stand({{.hero_id = 1001, .hp = 1, .nuqi = enough}, {.hero_id = 1001, .hp = 1, .nuqi = enough}});
    EXPECT_THAT(sides.FindWeapons(), ElementsAre(1001)); // the second one had it before
    EXPECT_TRUE(sides.mine[0].canReleaseFaBao);
    EXPECT_TRUE(sides.mine[1].canReleaseFaBao);
    EXPECT_FALSE(sides.mine[2].canReleaseFaBao);
    EXPECT_FALSE(sides.mine[3].canReleaseFaBao);
}

TEST_F(StepSoundsTest, ShippedSoundsLastAsLongAsFightsExpect)
{
    const BattleSoundRow expected[] = {{"1034/Attack_1.ogg", 1325, 1030},
                                       {"1034/Skill_1_2.ogg", 6047, 4703},
                                       {"1034/FaBao_1_1.ogg", 7502, 5834},
                                       {"100057/Attack_1.ogg", 1003, 780},
                                       {"100057/Died_1.ogg", 523, 406}};
    for (const BattleSoundRow& each : expected) {
        const BattleSoundRow* row = BattleSound(each.file);
        ASSERT_TRUE(row) << each.file;
        EXPECT_EQ(std::pair(row->duration, row->tick), std::pair(each.duration, each.tick)) << each.file;
    }
    EXPECT_EQ(BattleSound("1034/Attack_3.ogg"), nullptr);
}

} // namespace
