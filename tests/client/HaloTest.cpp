#include "client/src/plaza/store/BuffData.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/store/RuneDataHandle.h"
#include "tests/client/StoreTest.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class HaloTest : public LoggedInTest {
protected:
    void own(std::int32_t hero_id, std::string_view members)
    {
        store.RefreshData(R"({"hero_id":)" + std::to_string(hero_id) + R"(,"star":1,"grade":1,"jingjie":1,)" +
                          std::string(members) + "}");
    }
};

TEST_F(HaloTest, AGroupIsAsStrongAsItsWeakestHero)
{
    constexpr std::int32_t alone = 1028;
    constexpr std::int32_t groupOfOne = 13;
    struct Case {
        std::string_view members;
        double bonus;
    };
    for (const Case& each : std::initializer_list<Case>{
             {R"("level":9)", 0},
             {R"("level":10)", 0.025},
             {R"("level":125)", 0.5},
             {R"("level":1,"grade":15,"unlocked":[1,1,1,1,1,1])", 0.25},
             {R"("level":1,"grade":15,"unlocked":[1,1,0,0,0,0])", 0.225},
             {R"("level":1,"grade":1,"equip_lv":[305,305,305,305,305,305])", 0.075},
             {R"("level":1,"equip_lv":[400,305,400,400,400,400])", 0.075},
             {R"("level":1,"equip_lv":[9,9,9,9,9,9])", 0},
             {R"("level":1,"skill_lv":[15,99],"horse_lv":37)", 0.025 + 0.075},
             {R"("level":1,"skill_lv":[0,0],"horse_lv":0,"star":3)", 0.075},
         }) {
        own(alone, each.members);
        EXPECT_NEAR(store.BuffData.Rules().getAllAdd(groupOfOne), each.bonus, 1e-9) << each.members;
        EXPECT_EQ(store.BuffData.Rules().getOneHeroAdd(alone), store.BuffData.Rules().getAllAdd(groupOfOne));
    }
    own(1012, R"("level":40)");
    EXPECT_EQ(store.BuffData.Rules().getAllAdd(11), 0) << "1001 is missing";
    own(1001, R"("level":100)");
    EXPECT_NEAR(store.BuffData.Rules().getAllAdd(11), 0.2, 1e-9);
    own(1001, R"("level":1,"fabao_lv":[9,50,50],"fabao_grade":[1,6,6])");
    EXPECT_EQ(store.BuffData.Rules().getOneHeroAdd(1001), 0) << "he has a single magic weapon";
}

TEST_F(HaloTest, TellsWhatToAimFor)
{
    struct Case {
        std::string_view members;
        std::size_t measure;
        std::string_view next;
        double add;
    };
    for (const Case& each : std::initializer_list<Case>{
             {R"("level":120)", 0, "120级", 0.5}, // there is nothing beyond
             {R"("level":1,"grade":15,"unlocked":[1,1,1,0,0,0])", 1, "16", 0.25},
             {R"("level":1,"grade":15,"unlocked":[1,1,1,1,1,1])", 1, "橙色加4", 0.25},
             {R"("level":1,"equip_lv":[5,5,5,5,5,5])", 2, "普通10阶", 0.025},
             {R"("level":1,"fabao_grade":[2,0,0])", 7, "先天灵宝", 0.025},
         }) {
        own(1028, each.members);
        const HaloRules::Goal goal = store.BuffData.Rules().Goals(13).at(each.measure);
        EXPECT_EQ(goal.measure.tell(goal.next), each.next);
        EXPECT_DOUBLE_EQ(goal.nextAdd, each.add) << each.next;
    }
}

TEST_F(HaloTest, StrengthensEveryHero)
{
    own(1012, R"("level":40)");
    own(1001, R"("level":100)");
    own(1002, R"("level":10)");
    const auto power = [this] { return store.Heroes.GetHeroByID(1002)->Power; };
    const double without = power();
    tell("s2c_get_halo", R"({"halo":"[11]","haloAdd":30000,"leader":"[0,0,1001,0]","leaderAdd":15000})");
    EXPECT_THAT(store.BuffData.ExBuffArry, ElementsAre(0, 0, 1001, 0));
    const double withServersSum = power();
    EXPECT_GT(withServersSum, without);
    EXPECT_NEAR(store.Heroes.GetHeroByID(1002)->ExtraAllAdd, 0.45, 1e-9);

    store.RefreshData(R"({"hero_id":1012,"exp":5})");
    EXPECT_NEAR(store.BuffData.Alladd, 0.2, 1e-9) << "summed up anew";
    EXPECT_LT(power(), withServersSum);
    tell("s2c_get_halo", R"({"halo":"[]","leader":"[0,0,0,0]"})");
    EXPECT_THAT(store.BuffData.BuffArry, IsEmpty());
    EXPECT_DOUBLE_EQ(power(), without);
}

TEST_F(HaloTest, ARuneStrengthensTheHeroWhoCarriesIt)
{
    own(1001, R"("level":100)");
    const double without = store.Heroes.GetHeroByID(1001)->Power;
    tell("s2c_role_rune", R"({"rune_id":5,"hero_id":1001,"type":1,"grade":2,"level":[1,0,2],"level_holy":0})");
    const RuneRecord& rune = store.Runes.FuWenItems.at(0);
    EXPECT_EQ(rune.Name, "日曜圣文");
    EXPECT_EQ(rune.TrueLever, 3);
    EXPECT_GT(store.Heroes.GetHeroByID(1001)->Power, without);
    EXPECT_TRUE(store.Heroes.TakeHeroPowerChange().starts_with("战力增加"));

    tell("s2c_rune_status[]", R"([{"rune_id":5,"type":1},{"rune_id":6,"type":2}])");
    EXPECT_EQ(rune.on_sale, 1);
    tell("s2c_rune_status", R"({"rune_id":5,"type":2})");
    EXPECT_THAT(store.Runes.FuWenItems, IsEmpty());
}

} // namespace
