#include "base/src/app/appdf.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/ActivityDataHandle.h"
#include "client/src/plaza/views/Activity/ActivityLayer.h"
#include "client/src/plaza/views/Activity/CheckInLayer.h"
#include "client/src/plaza/views/Activity/TaskLayer.h"
#include "client/src/plaza/views/Profile/PersonLayer.h"
#include "client/src/prop_data/prop_daily.h"
#include "tests/client/StoreTest.h"

#include <algorithm>

namespace {

class ActivityTest : public LoggedInTest {
protected:
    const TaskItem& task(std::int32_t id) { return *std::ranges::find(activity.TaskItems, id, &TaskItem::ID); }
    template <class Screen>
    std::string firstWords(std::int32_t reminder)
    {
        forget();
        game.appdf.hearingLayer()->addChild(std::make_unique<Screen>(game, reminder));
        return heard("say").at(0);
    }

    ActivityDataHandle& activity = store.ActivityData;
};

TEST_F(ActivityTest, ReadsTheSignedDaysOfTheMonth)
{
    const std::size_t days = game.GlobalUserItem.szCurList.prop_check.find(30)->size(); // June 2023
    ASSERT_EQ(days, 30U);
    struct Month {
        std::int64_t state;
        std::int32_t signedDays;
        std::int32_t day;
    };
    for (const Month& month :
         {Month{0, 0, 0}, Month{1, 1, 1}, Month{1 << 14, 1, 15}, Month{1 << 30, 0, 0}, Month{(1 << 30) - 1, 30, 30}}) {
        tell("s2c_check_state", R"({"month_id":30,"day_id":15,"state":)" + std::to_string(month.state) + "}");
        EXPECT_EQ(activity.CheckInItem.CheckSum, month.signedDays) << month.state;
        EXPECT_EQ(activity.CheckInItem.Day(month.day).state, month.day > 0) << month.state;
        EXPECT_EQ(activity.CheckInItem.Day(15).state, (month.state >> 14 & 1) == 1) << month.state;
    }
    EXPECT_NE(activity.CheckInItem.Day(15).RewardString, "");
    EXPECT_EQ(activity.CheckInItem.Day(31).RewardString, "");
}

TEST_F(ActivityTest, SaysHowFarATaskIs)
{
    using namespace ENUM::TASKSTATUS;
    struct Case {
        std::int32_t id;
        std::int32_t state;
        std::int32_t progress;
        std::int32_t status;
        std::string_view progressText;
        std::string_view next;
    };
    for (const Case& each : std::initializer_list<Case>{
             {101, 0, 0, UNFINISH, "", "通关灼澜剧情冀州烽火-"},
             {103, 3, 0, UNFINISH, "，当前已收集3个英杰，", "收集5个英杰"},
             {103, 12, 0, CANLINGQU, "，当前已收集5个英杰，", "收集5个英杰"},
             {105, 15, 0, UNFINISH, "，当前已升级到1.5，", "将一个英杰的品阶升到绿色"},
             {109, 1, 0, UNFINISH, "，当前已提升到修士，", "将一个英杰的境界提升到超凡"},
             {112, 6, 5, FINISHED, "，当前已升级到洪荒至宝，", "将一件法宝的品质升到洪荒至宝"},
             {113, 105, 1, UNFINISH, "，当前已升级到精良5阶，", "将一件装备的品级升到优质"},
             {115, 17, 0, UNFINISH, ",当前已获得17颗星", "在灼澜剧情中累计获得18颗星"},
             {118, 0, 0, UNFINISH, "vip0的掌控者可获得", "可领取VIP1奖励"},
         }) {
        tell("s2c_task_state", "{\"task_id\":" + std::to_string(each.id) + ",\"state\":" + std::to_string(each.state) +
                                   ",\"progress\":" + std::to_string(each.progress) + "}");
        EXPECT_EQ(task(each.id).StateString, each.status) << each.id;
        EXPECT_EQ(task(each.id).ProgressString, each.progressText);
        EXPECT_TRUE(task(each.id).NewDescription.starts_with(each.next)) << task(each.id).NewDescription;
    }
    tell("s2c_task_state[]", R"([{"task_id":110,"state":99},{"task_id":104,"state":1},{"task_id":77}])");
    std::string order;
    for (const TaskItem& each : activity.TaskItems)
        order += std::to_string(each.ID) + " ";
    EXPECT_EQ(order, "103 104 110 101 105 109 113 115 118 112 102 106 107 108 111 114 116 117 ");
}

TEST_F(ActivityTest, TakesTheGoalsOfTheWeek)
{
    const auto& weeks = game.GlobalUserItem.szCurList.prop_daily_week.rows();
    ASSERT_FALSE(weeks.empty());
    constexpr std::int64_t week = 7 * 86400;
    activity.ActivityJsonHandle();
    const std::string usual = activity.ActiveItem.Data.front().RewardString;
    store.OSTimes = weeks.begin()->first * week + 86400 - 8 * 3600; // Friday, midnight of the game day
    activity.ActivityJsonHandle();
    EXPECT_NE(activity.ActiveItem.Data.front().RewardString, usual);
    *store.OSTimes -= 1;
    activity.ActivityJsonHandle();
    EXPECT_EQ(activity.ActiveItem.Data.front().RewardString, usual);
    platform.run(client, 2s); // he plays on through the night
    EXPECT_NE(activity.ActiveItem.Data.front().RewardString, usual);
}

TEST_F(ActivityTest, OpensOnWhatAReminderIsAbout)
{
    tell("s2c_check_state", R"({"month_id":30,"day_id":15,"state":127,"progress":1})");
    tell("s2c_daily_state", R"({"charge":6,"charge_gift_progress":1,"xianshi_cost":10})");
    tell("s2c_task_state[]", R"([{"task_id":103,"state":5},{"task_id":104,"state":99}])");
    EXPECT_EQ(firstWords<CheckInLayer>(ENUM::REWARDTYPE::LEIJIQIANDAO), "上滑领取累计签到7天奖励");
    EXPECT_EQ(firstWords<ActivityLayer>(ENUM::REWARDTYPE::DAILYCHARGE), "领取充值6元奖励");
    EXPECT_EQ(firstWords<ActivityLayer>(ENUM::REWARDTYPE::DAILYXSCOST), "领取消费10仙石奖励");
    EXPECT_TRUE(firstWords<TaskLayer>(104).starts_with(task(104).name));
    EXPECT_TRUE(firstWords<PersonLayer>(PersonLayer::staminaEntry).starts_with("体力："));
}

} // namespace
