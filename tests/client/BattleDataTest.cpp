#include "client/src/plaza/datas/BattleDataHandle.h"
#include "tests/client/StoreTest.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;

class BattleDataTest : public StoreTest {
protected:
    BattleDataTest() { login(); }

    BattleDataHandle& battles = store.Battles;
};

TEST_F(BattleDataTest, KeepsLineUpsOfHisOwnHeroes)
{
    tell("s2c_role_hero[]", R"([{"hero_id":1001,"level":1,"star":1,"grade":1,"jingjie":1}])");
    EXPECT_FALSE(battles.hasSetBattleTeam(ENUM::ARRAYTYPE::CHALLENGEATK));
    tell("s2c_battle_team[]", R"([{"type":3,"hero_ids":[0,0,0,0,0,0]},{"type":4,"hero_ids":[0,1001,0,0,1003,0]}])");
    EXPECT_TRUE(battles.hasSetBattleTeam(ENUM::ARRAYTYPE::CHALLENGEATK));
    EXPECT_FALSE(hasHeroes(battles.MyArrayData(ENUM::ARRAYTYPE::CHALLENGEATK)));
    EXPECT_THAT(battles.MyArrayData(ENUM::ARRAYTYPE::CHALLENGEDEF), ElementsAre(0, 1001, 0, 0, 0, 0));
}

} // namespace
