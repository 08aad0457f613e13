#include "client/src/plaza/AskEachDay.h"

#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"

void EachDay(const ViewBase& screen, std::function<void()> begin, std::int32_t hour)
{
    constexpr double second = 1;
    const auto today = [&store = screen.game.DataCoreHandle, hour] {
        yl::ServerTime time = store.time();
        time.now -= std::int64_t{hour} * 3600;
        return yl::getCurDayID(time);
    };
    const auto look = [begin = std::move(begin), today, day = today()]() mutable {
        if (const std::int64_t now = today(); std::exchange(day, now) != now)
            begin();
    };
    screen.every(second, look);
}
