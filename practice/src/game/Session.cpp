#include "practice/src/game/Session.h"

#include "base/src/records/Json.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "practice/src/game/Requests.h"

#include <algorithm>

namespace practice {

namespace {

constexpr std::int32_t secondsForStamina = 300;
constexpr std::int32_t staminaAboveLimit = 60;

// The client goes on counting from `vitality_time` by itself until the next login.
void recover(Player& player)
{
    s2c_role_info& info = player.own.info;
    const std::int32_t points = std::max(0, player.now() - info.vitality_time) / secondsForStamina;
    info.vitality_time += points * secondsForStamina;
    const std::int32_t limit = info.vitality_max + staminaAboveLimit;
    if (info.vitality < limit)
        info.vitality = std::min(limit, info.vitality + points);
}

void beginDay(Player& player, const Requests& requests)
{
    const std::int64_t today = yl::getCurDayID(player.time());
    if (player.own.day == today)
        return;
    requests.beginDay(player);
    player.own.day = today;
}

void sendNames(Player& player, const c2s_get_nickname_list& request)
{
    using Ids = std::vector<std::int32_t>;
    std::vector<s2c_role_info_nickname> names;
    for (const std::int32_t id : records::fromJson<Ids>(request.id_list).value_or(Ids())) {
        if (const std::optional<FriendEntry> named = player.world.find(id))
            names.push_back({id, named->nickname});
    }
    player.send(names);
}

} // namespace

void countTime(Player& player, const Requests& requests)
{
    constexpr std::size_t online = 1; // in active_state
    constexpr std::int32_t enough = 300;
    Progress& own = player.own;
    const std::size_t mails = own.mails.size();
    const std::int32_t cave = own.cave.dt_id;
    requests.passTime(player);
    if (own.cave.dt_id != cave)
        player.send(own.cave);
    beginDay(player, requests);
    if (own.mails.size() != mails)
        sendMails(player);
    std::int32_t& seconds = own.daily.active_state[online];
    seconds = std::min(enough, seconds + static_cast<std::int32_t>(player.now() - own.seen));
    own.seen = player.now();
}

void welcome(Player& player, const Requests& requests)
{
    Progress& own = player.own;
    if (own.seen)
        requests.passTime(player);
    own.seen = player.now();
    beginDay(player, requests);
    recover(player);
    player.refresh(); // the replies tell it all

    std::vector<s2c_role_bags> bag;
    for (const auto& [id, num] : own.bag)
        if (num != 0)
            bag.push_back({id, num});
    player.send(own.heroes);
    player.send(bag);
    player.send(own.runes);
    player.send(player.info());
    player.send(own.gifts);
    player.send(own.config);
    player.send(own.recruiting);
    player.send(own.cave);
    player.send(own.checkIn);
    sendDailyState(player);
    sendTasks(player);
    sendMails(player);
    rejoin(player);
}

void answerSession(Requests& requests)
{
    requests.on(sendNames);
    requests.on<c2s_check_order>([](Player& player, const auto&) { player.send(s2c_check_order_result{}); });
    requests.on<c2s_xunxian_info>([](Player& player, const auto&) { player.send(player.own.recruiting); });
}

} // namespace practice
