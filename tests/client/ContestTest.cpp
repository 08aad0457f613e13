#include "client/src/plaza/views/Contest/ContestSchedule.h"
#include "platform/scripted/Clock.h"

#include <gtest/gtest.h>

TEST(Contest, TheLeaderHearsWhenHeCanSignUp)
{
    constexpr std::int64_t saturday = 1686931200; // 2023-06-17 00:00 UTC+8
    struct Case {
        std::int64_t h, m, s;
        std::int32_t BattleState;
        std::string_view title;
    };
    constexpr Case cases[] = {
        {-1, 0, 0, 0, "赛事将于周六中午12点开启"},
        {10, 59, 59, 0, "赛事将于周六中午12点开启"},
        {11, 0, 0, 0, "赛事将于1小时后开启报名"},
        {13, 0, 0, 0, "上滑报名参赛，\n报名剩余时间：4分50秒"},
        {15, 43, 59, 8, "上滑报名参赛，\n报名剩余时间：51秒"},
        {15, 44, 0, 0, "淘汰赛将于今晚8点开启,请32强的队伍准时参加"},
        {19, 30, 0, 0, "淘汰赛将于30分后开启报名"},
        {20, 5, 0, 8, "上滑报名参加8强淘汰赛，\n 报名剩余时间9分50秒"},
        {21, 0, 0, 2, "上滑报名参加决赛，\n报名剩余时间14分50秒"},
        {20, 59, 0, 1, "赛事已结束，稍后将通过邮件发送本次比赛奖励"},
        {20, 59, 0, 0, "上滑报名"},
        {21, 0, 0, 0, "赛事已结束"},
        {24, 0, 0, 2, "赛事将于周六中午12点开启"},
    };
    const scripted::Clock clock; // in UTC+8
    for (const auto& [h, m, s, BattleState, title] : cases)
        EXPECT_EQ(getButtonTitle({saturday + h * 3600 + m * 60 + s, clock}, BattleState), title) << h << ':' << m;
}
