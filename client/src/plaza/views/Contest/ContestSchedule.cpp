/*
 * Works out from the server's time when the next match begins and what the sign-up button says.
 * getButtonTitle goes through the day from morning to night, and each test relies on the earlier
 * ones having returned.
 */
#include "client/src/plaza/views/Contest/ContestSchedule.h"

#include "client/src/common/Format.h"
#include "client/src/plaza/rules/yl/Calendar.h"

namespace {

constexpr std::int32_t saturday = 6, noon = 12, evening = 20;
constexpr std::int64_t minute = 60, hour = 60 * minute;

} // namespace

std::int64_t getNextStartTime(const yl::ServerTime& time)
{
    constexpr std::int64_t ahead = 10; // of the full minute
    const std::int64_t period = (yl::getCurHour(time) < evening ? 5 : 15) * minute;
    // Matches begin 10 seconds before each full period. With 100 seconds of a 300 second period
    // gone, 300 - 110 leaves 190. The result is at least 1, since a remainder of 0 gives the whole
    // period.
    return period - (time.now + ahead) % period;
}

std::string getButtonTitle(const yl::ServerTime& time, std::int32_t BattleState)
{
    const std::int32_t h = yl::getCurHour(time);
    const std::int64_t now = h * hour + yl::getCurMinute(time) * minute + yl::getCurSecond(time);
    const auto opens = [now](std::string_view what, std::int32_t at, std::string_view isFarOff) {
        const std::int64_t wait = at * hour - now;
        // For the evening, 18:30 still gives the general text, while 19:30 counts down from 1800
        // seconds.
        return wait > hour ? std::string(isFarOff) : FormatText("%s将于%s后开启报名", what, yl::secondsToTime(wait));
    };
    constexpr const char* beforeNoon = "赛事将于周六中午12点开启";
    const std::string left = yl::secondsToTime(getNextStartTime(time));
    if (yl::getCurWeek(time) != saturday)
        return beforeNoon;
    if (h < noon)
        return opens("赛事", noon, beforeNoon);
    if (now < 15 * hour + 44 * minute)
        return "上滑报名参赛，\n报名剩余时间：" + left;
    if (h < evening)
        return opens("淘汰赛", evening, "淘汰赛将于今晚8点开启,请32强的队伍准时参加");
    if (BattleState == 2)
        return "上滑报名参加决赛，\n报名剩余时间" + left;
    if (BattleState > 2)
        return FormatText("上滑报名参加%d强淘汰赛，\n 报名剩余时间%s", BattleState, left);
    if (BattleState == 1)
        return "赛事已结束，稍后将通过邮件发送本次比赛奖励";
    return h == evening ? "上滑报名" : "赛事已结束";
}
