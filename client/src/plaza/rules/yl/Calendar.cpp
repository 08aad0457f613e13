/*
 * Converts Unix seconds into day and week numbers, calendar fields and spoken texts. Two clocks
 * are used: day and week numbers and the current hour follow a fixed zone eight hours ahead of
 * UTC, while dates and times for display follow the offset of the player's device. Date strings
 * pass through `ParseDate` and `ChangeDate`, which hand back an empty optional for text in another
 * form.
 */
#include "client/src/plaza/rules/yl/Calendar.h"

#include "client/src/common/Math.h"
#include "client/src/plaza/rules/ENUM.h"
#include "platform/Clock.h"

#include <algorithm>
#include <chrono>

#include <fmt/format.h>

namespace yl {
namespace {

using namespace std::chrono;

constexpr seconds gameZone = 8h;

days GameDay(std::int64_t timestamp)
{
    // Days are counted from 1970-01-01 and turn at 16:00 UTC: 57600 + 28800 = 86400 seconds is the
    // start of day 1.
    return floor<days>(seconds(timestamp) + gameZone);
}

// A moment as the clock on the player's wall shows it.
struct LocalTime {
    year_month_day date;
    hh_mm_ss<seconds> time;

    // The offset is asked for the moment itself, not for now, since summer time may lie between
    // them.
    LocalTime(const ServerTime& server, std::int64_t timestamp)
        : LocalTime(seconds(timestamp + server.device.zoneOffset(timestamp)))
    {
    }

private:
    // `floor` rounds down even before 1970, so the time of day is not negative.
    explicit LocalTime(seconds local) : date(sys_days(floor<days>(local))), time(local - floor<days>(local)) {}
};

year_month_day Today(const ServerTime& time)
{
    return LocalTime(time, time.now).date;
}

int Year(const year_month_day& date)
{
    return static_cast<int>(date.year());
}

unsigned Month(const year_month_day& date)
{
    return static_cast<unsigned>(date.month());
}

unsigned Day(const year_month_day& date)
{
    return static_cast<unsigned>(date.day());
}

std::optional<sys_days> ParseDate(std::string_view text)
{
    // A 0 stands for any digit and the length must match as well, so "2024-1-5" is refused.
    constexpr std::string_view form = "0000-00-00";
    const bool fits = std::ranges::equal(text, form, [](char character, char wanted) {
        return wanted == '0' ? character >= '0' && character <= '9' : character == wanted;
    });
    if (!fits)
        return std::nullopt;
    // Needs no check of its own, since the form has been verified. Going on past the end,
    // "2023-02-30" becomes 2 March.
    const auto number = [text](std::size_t from, std::size_t length) {
        int value = 0;
        for (const char digit : text.substr(from, length))
            value = value * 10 + (digit - '0');
        return value;
    };
    // A month or day beyond its end runs on into the next year or month.
    return sys_days(year(number(0, 4)) / January / 1 + months(number(5, 2) - 1)) + days(number(8, 2) - 1);
}

std::optional<sys_days> ChangeDate(std::string_view date, std::int32_t count, DateMode mode)
{
    std::optional<sys_days> day = ParseDate(date);
    // `Show` counts the date itself as the first day: 7 from 2024-01-01 is 7 January, in the other
    // mode 8 January. Zero and negative counts shift alike in both.
    if (day)
        *day += days(mode == DateMode::Show && count > 0 ? count - 1 : count);
    return day;
}

std::string Part(std::int64_t count, std::string_view unit)
{
    // An empty text drops the unit, so that callers can simply join the parts.
    return count > 0 ? fmt::format("{}{}", count, unit) : "";
}

} // namespace

std::int64_t getCurDayID(const ServerTime& time)
{
    return GameDay(time.now).count();
}

bool judgeIsToday(const ServerTime& time, std::int64_t timestamp)
{
    return GameDay(timestamp) == GameDay(time.now);
}

std::int32_t getCurHour(const ServerTime& time)
{
    return static_cast<std::int32_t>(math::mod(time.now + gameZone.count(), 86400) / 3600);
}

std::int32_t getCurMinute(const ServerTime& time)
{
    // The zone is left out because it is a whole number of hours and does not change the minute.
    return static_cast<std::int32_t>(math::mod(time.now, 3600) / 60);
}

std::int32_t getCurSecond(const ServerTime& time)
{
    return static_cast<std::int32_t>(math::mod(time.now, 60));
}

std::int64_t getActivityWeekID(const ServerTime& time)
{
    // Day 0 was a Thursday. Taking one day off makes the number change on Fridays at midnight in
    // the game zone.
    return floor<weeks>(GameDay(time.now) - days(1)).count();
}

std::int64_t getDestinyTimeThingWeekID(const ServerTime& time)
{
    // Two hours more let the day turn at 22:00 in the game zone, and three days more let the week
    // start with Monday. The number thus changes on Sunday at 22:00.
    return floor<weeks>(floor<days>(seconds(time.now) + gameZone + 2h) + days(3)).count();
}

std::int32_t getCurYearID(const ServerTime& time)
{
    return Year(Today(time));
}

std::int32_t getCurMonthID(const ServerTime& time)
{
    return static_cast<std::int32_t>(Month(Today(time)));
}

std::int32_t getCurDay(const ServerTime& time)
{
    return static_cast<std::int32_t>(Day(Today(time)));
}

std::int32_t getCurWeek(const ServerTime& time)
{
    // Sunday is 0 here, whereas `getWeek_comm` gives 7 for it.
    return static_cast<std::int32_t>(weekday(sys_days(Today(time))).c_encoding());
}

std::int32_t getMonthID(const ServerTime& time)
{
    // Counts from January 2021 as 1, so March 2022 is 3 + 12 = 15.
    return getCurMonthID(time) + 12 * (getCurYearID(time) - 2021);
}

std::int32_t getWeek_comm(std::int32_t year, std::int32_t month, std::int32_t day)
{
    const sys_days first = std::chrono::year(year) / std::chrono::month(static_cast<unsigned>(month)) / 1;
    // A day past the end of the month runs on: 30 February 2023 is taken as 2 March, a Thursday,
    // and gives 4.
    return static_cast<std::int32_t>(weekday(first + days(day - 1)).iso_encoding());
}

std::int64_t getTodayTimeStamp(const ServerTime& time, std::int32_t hour, std::int32_t minute)
{
    const seconds local = sys_days(Today(time)).time_since_epoch() + hours(hour) + minutes(minute);
    // On a day that changes to or from summer time, the offset of that hour may not be the present one.
    const std::int64_t near = local.count() - time.device.zoneOffset(time.now);
    // The first estimate serves to pick the offset. If it is one hour now and two at the target,
    // local 12:00 is first put at 11:00 UTC and then corrected to 10:00.
    return local.count() - time.device.zoneOffset(near);
}

std::int64_t getNowTime(std::int64_t start, std::int64_t timestamp)
{
    // Hours are numbered from 1: 3599 seconds after the start is still hour 1, and 3600 is hour 2.
    // Moments before the start give 0 or less.
    return floor<hours>(seconds(timestamp - start)).count() + 1;
}

std::string dateChange(std::string_view date, std::int32_t count, DateMode mode)
{
    return dateChange(date, count, ENUM::DATERETURNTYPE::RIYUESTR, mode);
}

std::string dateChange(std::string_view date, std::int32_t count, std::int32_t form, DateMode mode)
{
    const std::optional<sys_days> day = ChangeDate(date, count, mode);
    // The failure comes back as a sentence for the player, so callers that must tell it from a
    // date should use `dateChangeSecond`.
    if (!day)
        return "请输入YYYY-MM-DD格式的日期";
    const year_month_day changed(*day);
    const std::string spoken = fmt::format("{:02}月{:02}日", Month(changed), Day(changed));
    return form == ENUM::DATERETURNTYPE::NIANYUERISTR ? fmt::format("{}年{}", Year(changed), spoken) : spoken;
}

std::optional<std::int64_t> dateChangeSecond(std::string_view date, std::int32_t count, DateMode mode)
{
    const std::optional<sys_days> day = ChangeDate(date, count, mode);
    if (!day)
        return std::nullopt;
    // Midnight UTC of that day, whatever the zone of the game or the device.
    return sys_seconds(*day).time_since_epoch().count();
}

bool isRunning(const ServerTime& time, std::string_view date, std::int32_t days)
{
    // Both ends are exclusive. An unreadable date gives false: an empty optional counts as less
    // than a number, so the second comparison fails.
    return time.now > dateChangeSecond(date) && time.now < dateChangeSecond(date, days);
}

std::string getFormatTime(const ServerTime& time, std::int64_t timestamp)
{
    const LocalTime local(time, timestamp);
    return fmt::format("{}年{:02}月{:02}日{:02}时{:02}分{:02}秒", Year(local.date), Month(local.date), Day(local.date),
                       local.time.hours().count(), local.time.minutes().count(), local.time.seconds().count());
}

std::string getTimeOfDay(const ServerTime& time)
{
    const hh_mm_ss<seconds> local = LocalTime(time, time.now).time;
    return fmt::format("{:02}:{:02}:{:02}", local.hours().count(), local.minutes().count(), local.seconds().count());
}

std::string getClockText(const ServerTime& time)
{
    const year_month_day date = Today(time);
    // The weekday is a number with Sunday as 0: 5 January 2024 begins with "2024-01-05(5)".
    return fmt::format("{}-{:02}-{:02}({})\n{}", Year(date), Month(date), Day(date), weekday(date).c_encoding(),
                       getTimeOfDay(time));
}

std::string secondsToDay(const ServerTime& time, std::int64_t timestamp)
{
    const std::int64_t midnight = getTodayTimeStamp(time, 0);
    const char* day = nullptr;
    // Tested from the latest midnight backwards, so the first match names the day. Older moments
    // are told with their full date.
    if (timestamp > midnight)
        day = "今天";
    else if (timestamp > midnight - 86400)
        day = "昨天";
    else if (timestamp > midnight - 2 * 86400)
        day = "前天";
    else
        return getFormatTime(time, timestamp);
    const LocalTime local(time, timestamp);
    return fmt::format("{}{:02}点{:02}分{:02}秒", day, local.time.hours().count(), local.time.minutes().count(),
                       local.time.seconds().count());
}

std::string secondsToTime(std::int64_t seconds)
{
    seconds = std::max<std::int64_t>(seconds, 0); // a countdown that has run out
    // 90061 seconds give one of each unit, 86400 just "1天", and 0 an empty text.
    return Part(seconds / 86400, "天") + Part(seconds / 3600 % 24, "小时") + Part(seconds / 60 % 60, "分") +
           Part(seconds % 60, "秒");
}

std::string secondsToHours(std::int64_t seconds)
{
    // Hours are not carried into days: 90000 seconds are "25时".
    return Part(seconds / 3600, "时") + Part(seconds / 60 % 60, "分") + Part(seconds % 60, "秒");
}

std::string secondsToMinutes(std::int64_t seconds)
{
    // Minutes are left out from 1 to 59 seconds. 0 is told as "0分0秒", and 125 as "2分5秒".
    return seconds >= 1 && seconds < 60 ? fmt::format("{}秒", seconds)
                                        : fmt::format("{}分{}秒", seconds / 60, seconds % 60);
}

} // namespace yl
