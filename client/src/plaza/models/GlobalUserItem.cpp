#include "client/src/plaza/models/GlobalUserItem.h"

#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "platform/Clock.h"
#include "platform/Platform.h"
#include "platform/Storage.h"

#include <fmt/format.h>

#include <charconv>
#include <chrono>

namespace {

using namespace std::chrono;

seconds localTime(const platform::Clock& clock)
{
    const std::int64_t now = clock.wall();
    return seconds(now + clock.zoneOffset(now));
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

void GlobalUserItem::reSetData()
{
    nickname.clear();
    sex.clear();
    id = vip = RecommendId = GuideId = Lever = 0;
    Exp = TiLi = {};
    Power = LingShi = 0;
    QiYun = XianShi = YuanBao = yuanbao_locked = jjjf = lbsp = 0;
    ChargeSum = ChargeSumR = 0;
    ChargeText.clear();
    ChargeRewardProgress = BattleAutoStatus = SkipTimes = ClearTimes = 0;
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
    const year_month_day today(sys_days(floor<days>(localTime(game.platform.clock()))));
    const auto [birthYear, birthMonth, birthDay] = born;
    const std::pair birthdayOfYear(birthMonth, birthDay);
    const std::pair dayOfYear(static_cast<int>(unsigned(today.month())), static_cast<int>(unsigned(today.day())));
    const int age = static_cast<int>(today.year()) - birthYear;
    return age > 0 && dayOfYear < birthdayOfYear ? age - 1 : age;
}

bool GlobalUserItem::canPlay() const
{
    constexpr std::int32_t fullAge = 18;
    if (!game.appdf.USE_IDCARD || getAge() >= fullAge)
        return true;
    const seconds now = localTime(game.platform.clock());
    const weekday today(sys_days(floor<days>(now)));
    const auto hour = floor<hours>(now - floor<days>(now));
    const bool isOpen = today != Monday && today != Tuesday && (hour == 20h || hour == 21h);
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
