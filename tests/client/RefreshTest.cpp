#include "client/src/common/Format.h"
#include "client/src/plaza/store/BagDataHandle.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "tests/client/StoreTest.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

constexpr std::string_view twoHeroes = R"([
    {"hero_id":1001,"level":10,"star":1,"grade":1,"jingjie":1,"skill_lv":[1,1],"fabao_lv":[1]},
    {"hero_id":1002,"level":20,"star":1,"grade":1,"jingjie":1,"skill_lv":[1,1],"fabao_lv":[1]}])";

using RefreshTest = LoggedInTest;

TEST_F(RefreshTest, TellsTheNewLevel)
{
    store.RefreshData(R"({"role_id":1,"level":10,"vitality":50,"vitality_max":100})");
    store.RefreshData(R"([{"role_id":1,"level":11,"vitality":60,"vitality_max":110}])");
    EXPECT_EQ(store.UserLeverChangeDescription, "恭喜，你升级了，当前等级：11，体力加10，体力上限加10。");
    store.RefreshData("");
    EXPECT_NE(store.UserLeverChangeDescription, "") << "nothing was refreshed";
    store.RefreshData("[]");
    EXPECT_EQ(store.UserLeverChangeDescription, "");
}

TEST_F(RefreshTest, WritesTheRole)
{
    store.RefreshData(R"({"role_id":1,"gender":2,"nickname":"李四","lingshi":1e12,"charge_text":"{\"21\":3}"})");
    EXPECT_EQ(role.sex, "女");
    EXPECT_EQ(role.sexID, 2);
    EXPECT_EQ(role.nickname, "李四");
    EXPECT_EQ(role.LingShi, 1e12);
    EXPECT_THAT(role.ChargeText, ElementsAre(std::pair(21, 3)));
    EXPECT_EQ(role.TiLi.cur, 50) << "not named, not changed";
}

TEST_F(RefreshTest, LeavesEverythingAsItWasWhenItCannotBeRead)
{
    for (const char* refresh : {R"([{"item_id":3001,"num":5},)", "5", "[5]", R"([{"item_id":3001,"num":5},"x"])"}) {
        forget();
        store.RefreshData(refresh);
        EXPECT_EQ(store.Bag.GetBagItemByID(3001), nullptr) << refresh;
        EXPECT_THAT(heard("log"), ElementsAre(HasSubstr(refresh)));
    }
    store.RefreshData(R"([{"item_id":999999,"num":5},{"item_id":3001},{"item_id":3001,"num":5},{},{"recv_dmg":9}])");
    EXPECT_EQ(store.Bag.GetBagItemByID(3001)->Num, 5) << "one bad row spares the others";
}

TEST_F(RefreshTest, ComesWithWhateverMessageCarriesIt)
{
    tell("s2c_guide_info", R"({"guide_id":33,"refresh":{"role_id":1,"level":12}})");
    EXPECT_EQ(role.Lever, 12);
    tell("s2c_battle_end", R"({"refresh":[{"battle_auto":1},{"item_id":53,"num":7}]})");
    EXPECT_EQ(role.BattleAutoStatus, 1);
    EXPECT_EQ(store.Bag.NumOf(53), 7);
}

TEST_F(RefreshTest, RebuildsAHeroFromWhatIsKnownOfHim)
{
    tell("s2c_role_hero[]", twoHeroes);
    ASSERT_EQ(store.Heroes.HeroList.size(), 2U);
    EXPECT_EQ(store.Heroes.HeroList.front().ID, 1002);
    const double power = store.Heroes.GetHeroByID(1001)->Power;

    store.RefreshData(R"({"hero_id":1001,"star":5})");
    const HeroRecord* hero = store.Heroes.GetHeroByID(1001);
    EXPECT_EQ(hero->StarGrade, 5);
    EXPECT_EQ(hero->Lever, 10);
    EXPECT_FALSE(store.HeroLeverChangeFlag);
    EXPECT_EQ(store.Heroes.TakeHeroPowerChange(),
              FormatText("战力增加%d", std::floor(hero->Power - std::floor(power))));
    EXPECT_EQ(store.Heroes.TakeHeroPowerChange(), "");

    store.RefreshData(R"([{"hero_id":1001,"level":90},{"hero_id":1003,"star":1,"grade":1,"jingjie":1}])");
    EXPECT_TRUE(store.HeroLeverChangeFlag);
    EXPECT_EQ(store.Heroes.HeroList.front().ID, 1001) << "now the strongest";
    EXPECT_EQ(store.Heroes.HeroList.size(), 3U);

    for (const char* refresh :
         {R"({"hero_id":1001,"level":1,"equip_lv":[100,100]})", R"({"hero_id":1001,"fabao_cur":9})",
          R"({"hero_id":1001,"equip_lv":[9900,0,0,0,0,0]})", R"({"hero_id":5})"}) {
        forget();
        store.RefreshData(refresh);
        EXPECT_EQ(store.Heroes.GetHeroByID(1001)->Lever, 90) << refresh;
        EXPECT_EQ(heard("log").size(), 1U) << refresh;
    }
}

} // namespace
