#include "client/src/plaza/store/HomelandTexts.h"
#include "tests/client/StoreTest.h"

namespace {

using HomelandTest = LoggedInTest;

TEST_F(HomelandTest, EachStarOpensOrImprovesAPlot)
{
    struct Case {
        std::int32_t level;
        std::string tiers; // of its plots
    };
    for (const Case& each : std::initializer_list<Case>{
             {11, "1"}, {13, "111"}, {15, "11111"}, {21, "21111"}, {23, "22211"}, {35, "33333"}, {41, "43333"}}) {
        const HomelandLand land{.level = each.level};
        std::string tiers;
        for (const std::int32_t plot : land.FreePlots())
            tiers += std::to_string(land.TierOf(plot));
        EXPECT_EQ(tiers, each.tiers) << each.level;
    }
}

TEST_F(HomelandTest, AWorkerWantsToBeSeenToEveryThreeHours)
{
    constexpr std::int64_t shift = 28'800, longer = 7'200, patience = 10'800;
    struct Case {
        HomelandPlot plot;
        bool isDue;
        bool hasRunOut;
    };
    const std::int64_t time = 1'000'000;
    for (const Case& each : std::initializer_list<Case>{
             {{.update_time = time - patience, .role_id = 7, .start_time = time}, false, false},
             {{.update_time = time - patience - 1, .role_id = 7, .start_time = time - shift + 1}, true, false},
             {{.update_time = 0, .role_id = 7, .start_time = time - shift}, true, true},
             {{.update_time = time, .role_id = 7, .start_time = time - shift, .adjusted = 1}, false, false},
             {{.update_time = time, .role_id = 7, .start_time = time - shift - longer, .adjusted = 1}, false, true},
             {{.update_time = 0, .role_id = HomelandPlot::hired, .start_time = time}, false, false},
             {{.update_time = 0, .role_id = HomelandPlot::workDone}, false, false},
         }) {
        EXPECT_EQ(each.plot.IsWorkerDue(time), each.isDue);
        EXPECT_EQ(each.plot.HasRunOut(time), each.hasRunOut);
    }
}

TEST_F(HomelandTest, TheNextLevelHasItsPrice)
{
    struct Case {
        std::int32_t level;
        std::string_view question;
    };
    for (const Case& each : std::initializer_list<Case>{
             {11, "是否选择消耗一张黄级地契和5000汽运将家园等级提升至黄级二星"},
             {15, "是否选择消耗一张玄级地契和10000汽运将家园等级提升至玄级一星"},
             {35, "是否选择消耗一张天级地契和20000汽运将家园等级提升至天级一星"},
             {44, "是否选择消耗一张天级地契和20000汽运将家园等级提升至天级五星"},
         }) {
        tell("s2c_homeland_my_info", R"({"level":)" + std::to_string(each.level) + "}");
        EXPECT_EQ(HomelandUpgradeQuestion(game), each.question);
    }
}

} // namespace
