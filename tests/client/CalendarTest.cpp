#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/WeekWindow.h"
#include "platform/Clock.h"

#include <gtest/gtest.h>

namespace {

constexpr std::int32_t hour = 3600;

// A zone that changes to summer time at a given moment.
struct Zone final : platform::Clock {
    std::int32_t winter;
    std::int64_t summerFrom;

    explicit Zone(std::int32_t offset, std::int64_t summer = INT64_MAX) : winter(offset), summerFrom(summer) {}
    platform::Microseconds steady() const override { return {}; }
    std::int64_t wall() const override { return 0; }
    std::int32_t zoneOffset(std::int64_t at) const override { return at < summerFrom ? winter : winter + hour; }
};

const Zone china(8 * hour);
const Zone newYork(-5 * hour, 1678604400); // 2023-03-12 07:00 UTC

constexpr std::int64_t fridayBegins = 1686844800;  // 2023-06-16 00:00 UTC+8, a Friday
constexpr std::int64_t sundayEvening = 1687096800; // 2023-06-18 22:00 UTC+8

} // namespace

TEST(Calendar, WeeksAndDaysChangeInChineseTimeEverywhere)
{
    for (const Zone* zone : {&china, &newYork}) {
        const auto at = [zone](std::int64_t now) { return yl::ServerTime{now, *zone}; };
        EXPECT_EQ(yl::getActivityWeekID(at(fridayBegins - 1)) + 1, yl::getActivityWeekID(at(fridayBegins)));
        EXPECT_EQ(yl::getActivityWeekID(at(fridayBegins)), 2789);
        EXPECT_EQ(yl::getDestinyTimeThingWeekID(at(sundayEvening - 1)) + 1,
                  yl::getDestinyTimeThingWeekID(at(sundayEvening)));
        EXPECT_EQ(yl::getDestinyTimeThingWeekID(at(sundayEvening)), 2790);
        EXPECT_TRUE(yl::judgeIsToday(at(fridayBegins + 5 * hour), fridayBegins));
        EXPECT_FALSE(yl::judgeIsToday(at(fridayBegins + 5 * hour), fridayBegins - 1));
        EXPECT_EQ(yl::getCurHour(at(sundayEvening + 754)), 22);
        EXPECT_EQ(yl::getCurMinute(at(sundayEvening + 754)), 12);
        EXPECT_EQ(yl::getCurSecond(at(sundayEvening + 754)), 34);
    }
}

TEST(Calendar, FieldsAreReadInThePlayersZone)
{
    const yl::ServerTime there{fridayBegins, newYork}; // 12:00 the day before, in summer time
    EXPECT_EQ(yl::getCurDay(there), 15);
    EXPECT_EQ(yl::getCurWeek(there), 4);
    EXPECT_EQ(yl::getCurMonthID(there), 6);
    EXPECT_EQ(yl::getCurYearID(there), 2023);
    EXPECT_EQ(yl::getMonthID(there), 30);
    EXPECT_EQ(yl::getTodayTimeStamp(there), fridayBegins);
    EXPECT_EQ(yl::getTodayTimeStamp(there, 13, 5), fridayBegins + hour + 300);
    EXPECT_EQ(yl::getWeek_comm(2023, 6, 18), 7);
    EXPECT_EQ(yl::getWeek_comm(2024, 2, 29), 4);

    const yl::ServerTime summerBegins{1678640400, newYork}; // 2023-03-12 13:00, after a night that was an hour short
    EXPECT_EQ(yl::getTodayTimeStamp(summerBegins, 0), 1678597200);
}

TEST(Calendar, SpeaksDates)
{
    using namespace ENUM::DATERETURNTYPE;
    EXPECT_EQ(yl::dateChange("2023-09-29", 0), "09月29日");
    EXPECT_EQ(yl::dateChange("2023-12-31", 1, NIANYUERISTR), "2024年01月01日");
    EXPECT_EQ(yl::dateChange("2023-09-29", 3, RIYUESTR, yl::DateMode::Show), "10月01日");
    EXPECT_EQ(yl::dateChange("2023-09-29", 0, RIYUESTR, yl::DateMode::Show), "09月29日");
    EXPECT_EQ(yl::dateChangeSecond("2023-09-29"), 1695945600);
    EXPECT_EQ(yl::dateChangeSecond("2023-09-29", 21), 1695945600 + 21 * 86400);
    for (const char* wrong : {"", "2023-9-29", "2023/09/29", "2023-09-291", "二零二三"}) {
        EXPECT_EQ(yl::dateChange(wrong, 0), "请输入YYYY-MM-DD格式的日期");
        EXPECT_FALSE(yl::dateChangeSecond(wrong));
    }
}

TEST(Calendar, SpeaksTimes)
{
    const yl::ServerTime now{fridayBegins + 9 * hour, china};
    EXPECT_EQ(yl::secondsToDay(now, fridayBegins + 8 * hour + 300), "今天08点05分00秒");
    EXPECT_EQ(yl::secondsToDay(now, fridayBegins), "昨天00点00分00秒");
    EXPECT_EQ(yl::secondsToDay(now, fridayBegins - 86400), "前天00点00分00秒");
    EXPECT_EQ(yl::secondsToDay(now, fridayBegins - 2 * 86400), "2023年06月14日00时00分00秒");
    EXPECT_EQ(yl::getNowTime(100, 3699), 1);
    EXPECT_EQ(yl::getNowTime(100, 3700), 2);

    const std::pair<std::int64_t, const char*> durations[]{
        {0, ""},  {60, "1分"}, {3600, "1小时"}, {3725, "1小时2分5秒"}, {86400, "1天"}, {90061, "1天1小时1分1秒"},
        {-1, ""},
    };
    for (const auto& [seconds, spoken] : durations)
        EXPECT_EQ(yl::secondsToTime(seconds), spoken);
}

TEST(Calendar, WindowsOfTheWeekAreOpenBetweenTheirEnds)
{
    for (const auto& [now, isVoting, isSelling] : {
             std::tuple(fridayBegins + 22 * hour, false, false),
             {fridayBegins + 22 * hour + 1, true, false},
             {sundayEvening - 1, true, false},
             {sundayEvening, false, false},
             {sundayEvening + 1, false, true}, // until Friday
             {fridayBegins, false, true},
         }) {
        const yl::ServerTime time{now, china};
        EXPECT_EQ(yl::IsWithin(time, {5, 22}, {7, 22}), isVoting) << now;
        EXPECT_EQ(yl::IsWithin(time, {7, 22}, {5, 22}), isSelling) << now;
    }
    EXPECT_TRUE(yl::IsWithin({fridayBegins + 22 * hour, newYork}, {5, 9, 59}, {5, 10, 1})) << "on his own wall";
}
