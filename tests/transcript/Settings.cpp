#include "client/src/network/NetData.h"
#include "tests/transcript/Commands.h"
#include "tests/transcript/Session.h"
#include "tests/transcript/Words.h"

#include <cstdio>
#include <stdexcept>

namespace {

void choosePlatform(Session& session, std::string_view name)
{
    static const std::map<std::string_view, platform::Rules> all{
        {"mac", platform::Rules::Mac},
        {"windows", platform::Rules::Windows},
        {"android", platform::Rules::Android},
        {"ios", platform::Rules::Ios},
    };
    const auto found = all.find(name);
    if (found == all.end())
        throw std::runtime_error("there is no such platform");
    session.platform.follow(found->second);
}

void option(Session& session, std::string_view text)
{
    const std::string_view key = takeWord(text);
    session.platform.setOption(key, text);
}

void stored(Session& session, std::string_view text)
{
    const std::string_view key = takeWord(text);
    session.platform.userDefault().put(key, asText(text));
}

void table(Session& session, std::string_view text)
{
    const std::string_view name = takeWord(text);
    if (!session.platform.files().changeTable(name, asJson(text)))
        throw std::runtime_error("there is no such table");
}

void file(Session& session, std::string_view text)
{
    const std::string_view path = takeWord(text);
    if (!session.platform.files().put(path, asText(text)))
        throw std::runtime_error("the path leaves the writable folder");
}

void lasts(Session& session, std::string_view text)
{
    const std::string_view path = takeWord(text);
    session.platform.audio().lasts(std::string(path), toSeconds(text));
}

void missing(Session& session, std::string_view path)
{
    session.platform.audio().missing(std::string(path));
}

void gives(Session& session, std::string_view text)
{
    const std::string_view name = takeWord(text);
    session.platform.gives().set(name, asText(text));
}

void clock(Session& session, std::string_view text)
{
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0, zoneHours = 0, zoneMinutes = 0;
    char sign = '+';
    const int found = std::sscanf(std::string(text).c_str(), "%d-%d-%d %d:%d:%d %c%d:%d", &year, &month, &day, &hour,
                                  &minute, &second, &sign, &zoneHours, &zoneMinutes);
    const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(month), std::chrono::day(day)};
    if (found < 6 || !date.ok() || zoneHours > 14)
        throw std::runtime_error("a time is written 2023-06-15 12:30:00 +08:00");
    scripted::Clock& clock = session.platform.clock();
    const int zone = found < 8 ? clock.zoneOffset(0) : (zoneHours * 60 + zoneMinutes) * (sign == '-' ? -60 : 60);
    const std::chrono::seconds wall = std::chrono::sys_days(date).time_since_epoch() + std::chrono::hours(hour) +
                                      std::chrono::minutes(minute) + std::chrono::seconds(second - zone);
    clock.set(wall.count(), zone);
}

void with(Session& session, std::string_view text)
{
    std::string_view name = takeWord(text);
    name = name.substr(0, name.find('['));
    if (!NetData::find(name))
        throw std::runtime_error("there is no such message");
    session.overlays.emplace(name, asJson(text));
}

} // namespace

const Commands settings{
    {"platform", choosePlatform},
    {"option", option},
    {"stored", stored},
    {"table", table},
    {"file", file},
    {"lasts", lasts},
    {"missing", missing},
    {"gives", gives},
    {"clock", clock},
    {"with", with},
};
