#include "client/src/plaza/store/GlobalUserItem.h"

#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "platform/Clock.h"
#include "platform/Platform.h"
#include "platform/Storage.h"

#include <fmt/format.h>

#include <charconv>

namespace {

// Before the login there is no server's time.
yl::ServerTime deviceTime(const platform::Clock& clock)
{
    return {.now = clock.wall(), .device = clock};
}

prop_data::TableFiles tableFiles(Game& game)
{
    return {.read =
                [&game](std::string_view table) {
                    return game.appdf.readResource(fmt::format("client/res/prop_data/{}.json", table)).value_or("");
                },
            .report = [&game](const std::string& error) { game.platform.reportCrash(error); }};
}

} // namespace

GlobalUserItem::GlobalUserItem(Game& game) : szCurList(tableFiles(game)), game(game) {}

void GlobalUserItem::reLoad()
{
    setServerData(static_cast<std::int32_t>(game.platform.userDefault().getInteger("last_server_id", 1)));
}

void GlobalUserItem::setServerData(std::int32_t id)
{
    const ServerListEntry& server = game.appdf.getServerData(id);
    server_id = server.id;
    server_name = server.name;
    server_state = server.state;
    onLoadPropData();
}

void GlobalUserItem::SetAccountsToken(std::int32_t accountId, const std::string& accountToken, std::int32_t roleId)
{
    if (roleId != 0) // whose fault it was, should one follow
        game.platform.log(fmt::format("ac_id:{}，role_id:{}", accountId, roleId));
    account_id = accountId;
    account_token = accountToken;
    role_id = roleId;
}

std::int32_t GlobalUserItem::getAge() const
{
    const std::vector<std::string> parts = appdf::split(birthday, '-');
    std::array<int, 3> born{};
    if (parts.size() < born.size())
        return 0;
    for (std::size_t part = 0; part < born.size(); ++part) {
        const std::string& text = parts[part];
        if (std::from_chars(text.data(), text.data() + text.size(), born[part]).ec != std::errc{})
            return 0;
    }
    const yl::ServerTime now = deviceTime(game.platform.clock());
    const auto [birthYear, birthMonth, birthDay] = born;
    const bool hasBirthdayAhead =
        std::pair(yl::getCurMonthID(now), yl::getCurDay(now)) < std::pair(birthMonth, birthDay);
    const std::int32_t age = yl::getCurYearID(now) - birthYear;
    return age > 0 && hasBirthdayAhead ? age - 1 : age;
}

bool GlobalUserItem::canPlay() const
{
    constexpr std::int32_t fullAge = 18;
    if (!game.appdf.USE_IDCARD || getAge() >= fullAge)
        return true;
    const yl::ServerTime time = deviceTime(game.platform.clock());
    const std::int32_t weekday = yl::getCurWeek(time);
    const bool isEvening = time.now >= yl::getTodayTimeStamp(time, 20) && time.now < yl::getTodayTimeStamp(time, 22);
    const bool isOpen = weekday != 1 && weekday != 2 && isEvening; // not on Mondays and Tuesdays
    if (!isOpen)
        showToast(game, "未成年账号 游戏时间限制");
    return isOpen;
}

bool GlobalUserItem::canPay(double amount) const
{
    if (!game.appdf.USE_IDCARD)
        return true;
    const std::int32_t age = getAge();
    if (age < 8)
        return false;
    if (age < 16)
        return amount < 50;
    return age >= 18 || amount < 100;
}
