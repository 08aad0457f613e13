/*
 * Feeds club battle messages to a logged-in client and checks what the store derives from them.
 * begin() starts a battle, tell() adds players, heroes or teams, and the tests then query field
 * and teams, which refer to the store's own data. Expected values therefore depend on the messages
 * sent before them.
 */
#include "client/src/network/messages/Battle.h"
#include "client/src/plaza/store/WanXianData.h"
#include "tests/client/StoreTest.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

class WarTest : public LoggedInTest {
protected:
    // The extra text is put in just before the closing brace, so it must begin with a comma.
    void begin(const std::string& more = "")
    {
        tell("s2c_club_battle_init", R"({"status":1,"posX":50,"posY":50,"super_hero_atk":1000)" + more + "}");
    }

    WarField& field = store.WanXianData.Field;
    WarTeams& teams = store.WanXianData.Teams;
};

TEST_F(WarTest, PlacesHaveANameAndTheirOwnSteps)
{
    begin();
    struct Case {
        std::int32_t x, y;
        const char* name;
        const char* sounds;
    };
    for (const auto& [x, y, name, sounds] : {
             Case{2, 2, "穷奇阵眼", "sound/WanXian/ZhenYan/"},
             Case{79, 79, "梼杌法台", "sound/WanXian/FaTai/"},
             Case{21, 20, "万仙阵中", "sound/WanXian/XianZhen/"},
             Case{40, 40, "四象法台", "sound/WanXian/FaTai/"},
         }) {
        // The position is written straight into the field, so the name and the sound must be
        // worked out from it at the time of the call.
        field.posX = x;
        field.posY = y;
        EXPECT_EQ(field.PointToName(), name);
        EXPECT_EQ(field.TypeToSound().sounds, sounds);
    }
}

TEST_F(WarTest, OrbsAndChartsStrengthen)
{
    begin(R"(,"soulFlags":{"1":{"type":3,"role_id":2}})");
    tell("s2c_club_battle_role_list[]",
         R"([{"role_id":2,"club_id":5,"team_power":1000.5,"atk_power":200},
             {"role_id":3,"club_id":5,"team_power":1000.5,"atk_power":200},
             {"role_id":4,"club_id":6,"team_power":1000.5,"atk_power":200}])");
    const auto power = [this](std::int32_t role_id, std::int32_t orbs) { return field.GetPower(role_id, orbs); };
    // Fractions are dropped at the end: 1000.5 gives 1000, and one orb gives 1000.5 + 13.75 =
    // 1014.25, hence 1014. Five orbs add far less than five times that.
    EXPECT_EQ(power(4, 0), 1000);
    EXPECT_EQ(power(4, 1), 1014); // 10 and 3.75
    EXPECT_EQ(power(4, 5), 1041);
    EXPECT_EQ(power(3, 0), 1138); // his mate has the chart
    EXPECT_EQ(power(2, 5), 1000); // whoever carries something fights without
}

TEST_F(WarTest, TeamsAreMadeOfGivenHeroes)
{
    tell("s2c_club_donate_heros_info[]",
         R"([{"role_id":7,"hero_id":1001,"power":100},{"role_id":8,"hero_id":1001,"power":500},
             {"role_id":7,"hero_id":1002,"power":900},{"role_id":8,"hero_id":1003,"power":700}])");
    tell("s2c_club_donate_heros_team[]",
         R"([{"team_id":3,"role_id":1,"team":[0,81003,0,0,0,0]},{"team_id":0,"team":[0,0,0,0,0,0]},
             {"team_id":1,"role_id":9,"team":[91001,0,0,0,0,0]}])");
    // A hero's key is the giver's role_id followed by the hero_id, so 7 and 1002 make 71002. 81003
    // is missing because team 3 has it. Giver 7 comes first, his stronger hero ahead of the
    // weaker.
    EXPECT_THAT(teams.FreeHeroes(), ElementsAre(71002, 71001, 81001));
    EXPECT_THAT(teams.HeroesLedBy(1), ElementsAre(81003));
    EXPECT_EQ(teams.MyTeamCount(), 1);
    // Teams 1 and 3 exist, so the gap at 2 is the next number; the entry with id 0 takes none.
    EXPECT_EQ(teams.getTeamID(), 2);
    tell("s2c_club_donate_heros_team[]", R"([{"team_id":0},{"team_id":1}])");
    EXPECT_EQ(teams.getTeamID(), 2);
}

} // namespace
