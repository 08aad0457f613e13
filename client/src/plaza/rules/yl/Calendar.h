#pragma once

#include "client/src/plaza/rules/yl/ServerTime.h"

#include <optional>
#include <string>
#include <string_view>

// Game days, weeks and spoken times. The game day changes at midnight in UTC+8 wherever the player is; calendar fields
// and spoken dates are read in the player's own time zone. Timestamps are seconds since 1970-01-01 00:00 UTC.
namespace yl {

std::int64_t getCurDayID(const ServerTime& time);
bool judgeIsToday(const ServerTime& time, std::int64_t timestamp);
// UTC+8, as the game day.
std::int32_t getCurHour(const ServerTime& time);
std::int32_t getCurMinute(const ServerTime& time);
std::int32_t getCurSecond(const ServerTime& time);
// A week that begins on Friday at 00:00 UTC+8.
std::int64_t getActivityWeekID(const ServerTime& time);
// A week that begins on Sunday at 22:00 UTC+8.
std::int64_t getDestinyTimeThingWeekID(const ServerTime& time);

std::int32_t getCurYearID(const ServerTime& time);
std::int32_t getCurMonthID(const ServerTime& time);
std::int32_t getCurDay(const ServerTime& time);
// 0 is Sunday.
std::int32_t getCurWeek(const ServerTime& time);
// January 2021 is 1.
std::int32_t getMonthID(const ServerTime& time);
// 1 is Monday, 7 is Sunday.
std::int32_t getWeek_comm(std::int32_t year, std::int32_t month, std::int32_t day);

std::int64_t getTodayTimeStamp(const ServerTime& time, std::int32_t hour = 12, std::int32_t minute = 0);
// The hour that `timestamp` lies in, counted from 1 at `start`.
std::int64_t getNowTime(std::int64_t start, std::int64_t timestamp);

// "SHOW" names the last day of a period: days are counted from 1.
enum class DateMode { Plain, Show };

// The date that lies some days after a "YYYY-MM-DD", as it is spoken: month and day, or in a form of DATERETURNTYPE.
std::string dateChange(std::string_view date, std::int32_t days, DateMode mode = DateMode::Plain);
std::string dateChange(std::string_view date, std::int32_t days, std::int32_t form, DateMode mode = DateMode::Plain);
// The same as a timestamp, 00:00 UTC of that day (DATERETURNTYPE SECOND); nothing when the text is no date.
std::optional<std::int64_t> dateChangeSecond(std::string_view date, std::int32_t days = 0,
                                             DateMode mode = DateMode::Plain);
// An event of some days, which begins at a "YYYY-MM-DD", 00:00 UTC. One without a date never runs.
bool isRunning(const ServerTime& time, std::string_view date, std::int32_t days);

std::string getFormatTime(const ServerTime& time, std::int64_t timestamp);
std::string getTimeOfDay(const ServerTime& time); // "09:05:07"
// The date with the day of the week, and below it the time of day.
std::string getClockText(const ServerTime& time);
std::string secondsToDay(const ServerTime& time, std::int64_t timestamp);
std::string secondsToTime(std::int64_t seconds);    // "1天2小时5秒": parts that are 0 are left out
std::string secondsToHours(std::int64_t seconds);   // the same without days: "26时5秒"
std::string secondsToMinutes(std::int64_t seconds); // "3分0秒", and below a minute "20秒"

} // namespace yl
