#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/store/PersonDataHandle.h"
#include "tests/client/StoreTest.h"

namespace {

TEST_F(LoggedInTest, OffersStaminaThreeTimesADay)
{
    tell("s2c_daily_vita_state", R"({"vita_2":1,"skip_times":4})");
    struct Moment {
        std::int32_t hour;
        std::int32_t gift;
    };
    for (const Moment& moment : {Moment{11, 0}, {12, 1}, {13, 1}, {14, 0}, {18, 0}, {21, 3}, {22, 3}, {23, 0}}) {
        store.OSTimes = (moment.hour - 8) * 3600 + 3599; // the game's day is that of China
        EXPECT_EQ(store.Person.JudgeTiLi(), moment.gift) << moment.hour;
    }
    store.OSTimes = (21 - 8) * 3600;
    store.Person.ClaimTiLi(3);
    EXPECT_EQ(store.Person.JudgeTiLi(), 0);
    tell("s2c_daily_vita_state", "{}");
    EXPECT_EQ(role.SkipTimes, 4) << "not named, not changed";
}

TEST_F(LoggedInTest, KnowsTheRoleFromTheLogin)
{
    EXPECT_EQ(role.TiLi.max, 110);
    tell("s2c_role_info", R"({"role_id":1,"level":150,"vitality":200,"gender":2})");
    EXPECT_EQ(role.Exp.max, -1) << "there is no further level";
    EXPECT_EQ(role.TiLi.cur, 200);
    EXPECT_EQ(role.TiLi.max, 160);
    EXPECT_EQ(role.sex, "女");
}

TEST_F(StoreTest, SumsUpTheFiveStrongestHeroes)
{
    EXPECT_EQ(store.Heroes.GetTopTeamPower(), 0);
    for (const double power : {100.7, 50.6})
        store.Heroes.HeroList.push_back({.Power = power});
    EXPECT_EQ(store.Heroes.GetTopTeamPower(), 151);
    for (const double power : {60.0, 70.0, 80.0, 40.0})
        store.Heroes.HeroList.push_back({.Power = power});
    EXPECT_EQ(store.Heroes.GetTopTeamPower(), 361);
}

} // namespace
