#include "client/src/network/messages/StarSouls.h"
#include "base/src/records/Json.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/prop_data/prop_item.h"
#include "client/src/prop_data/prop_vip.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"

#include <algorithm>

namespace practice {

namespace {

constexpr std::int32_t limit = 3; // a day

std::int32_t numOf(const std::map<std::int32_t, std::int32_t>& souls, std::int32_t id)
{
    const std::int32_t* num = prop_data::find(souls, id);
    return num ? *num : 0;
}

// Each of the people wants and gives the same every day.
StarSoulTrade habitsOf(std::int32_t role_id)
{
    constexpr std::int32_t wanted[] = {4015, 4023, 4027, 4028};
    constexpr std::int32_t first = 4001, kinds = 49, offered = 3, apart = 11;
    StarSoulTrade trade;
    for (std::int32_t number = 0; number < 2; ++number)
        trade.wanna[wanted[(role_id + number) % std::ssize(wanted)]] = number + 1;
    for (std::int32_t number = 0; number < offered; ++number)
        trade.shelves[first + (role_id + number * apart) % kinds] = 2;
    return trade;
}

// Today's, of himself, another player or one of the people.
StarSoulTrade& tradeOf(Player& player, std::int32_t role_id)
{
    const std::int64_t today = yl::getCurDayID(player.time());
    const std::optional<Player> other = player.world.player(role_id);
    StarSoulTrade& trade = other ? other->own.friendship.starSouls : player.own.friendship.neighbours[role_id];
    if (trade.day == today)
        return trade;
    if (!other)
        trade = habitsOf(role_id);
    trade.daily.clear();
    trade.day = today;
    return trade;
}

std::int32_t limitOf(World& world, std::int32_t role_id)
{
    const std::optional<Player> player = world.player(role_id);
    const prop_data::VipRow* level = player ? world.tables.prop_vip.find(player->own.info.vip_lv) : nullptr;
    return limit + (level ? level->extraSsSwitchTimes : 0);
}

std::int32_t limitOfOneKind(World& world, std::int32_t role_id)
{
    return (limitOf(world, role_id) + 2) / 3;
}

bool mayGet(Player& player, std::int32_t role_id, std::int32_t item_id)
{
    const StarSoulTrade& trade = tradeOf(player, role_id);
    std::int32_t all = 0;
    for (const auto& [id, num] : trade.daily)
        all += num;
    return all < limitOf(player.world, role_id) && numOf(trade.daily, item_id) < limitOfOneKind(player.world, role_id);
}

// Friends hear what he still wants today.
void sendTrade(Player& player, const c2s_get_switch_starsoul_info& request)
{
    if (!player.world.find(request.role_id))
        return player.refuse("没有这位掌控者");
    StarSoulTrade trade = tradeOf(player, request.role_id);
    if (request.role_id != player.role.role_id) {
        for (auto& [id, num] : trade.wanna)
            num -= numOf(trade.daily, id);
        std::erase_if(trade.wanna, [](const auto& soul) { return soul.second <= 0; });
    }
    player.send(s2c_switch_starsoul_info{.daily = records::toJson(trade.daily),
                                         .wanna = records::toJson(trade.wanna),
                                         .shelves = records::toJson(trade.shelves),
                                         .totalTimes = limitOf(player.world, request.role_id)});
}

bool set(Player& player, const c2s_set_switch_starsoul& request)
{
    constexpr std::int32_t onShelf = 1, firstSoul = 4001, lastSoul = 5000;
    constexpr std::size_t mostKinds = 10;
    const std::int32_t id = request.item_id, num = request.num;
    if (num < 0 || id < firstSoul || id > lastSoul || !player.tables.prop_item.find(id))
        return false;
    StarSoulTrade& trade = tradeOf(player, player.role.role_id);
    const bool isShelf = request.type == onShelf;
    auto& souls = isShelf ? trade.shelves : trade.wanna;
    const std::int32_t before = numOf(souls, id);
    if (isShelf && num - before > player.has(id))
        return false;
    if (!isShelf && (num > limitOfOneKind(player.world, player.role.role_id) ||
                     (before == 0 && num > 0 && souls.size() >= mostKinds)))
        return false;
    if (isShelf && num > before)
        player.pay(id, num - before);
    else if (isShelf)
        player.gain(id, before - num);
    souls[id] = num;
    std::erase_if(souls, [](const auto& soul) { return soul.second == 0; });
    return true;
}

// He gives one that the friend wants for one from the friend's shelf.
std::int32_t exchange(Player& player, const c2s_query_switch_starsoul& request)
{
    enum Result : std::int32_t { Refused, Done, UsedUp = 101, FriendUsedUp = 102, Gone = 105, NotWanted = 106 };
    const std::int32_t given = request.item_id_m, taken = request.item_id_t, other = request.role_id;
    World& world = player.world;
    if (std::ranges::find(player.own.friendship.friends, other) == player.own.friendship.friends.end())
        return Refused;
    StarSoulTrade& trade = tradeOf(player, other);
    if (!mayGet(player, player.role.role_id, taken))
        return UsedUp;
    if (!trade.wanna.contains(given))
        return NotWanted;
    if (!mayGet(player, other, given))
        return FriendUsedUp;
    if (!trade.shelves.contains(taken))
        return Gone;
    if (player.has(given) < 1)
        return Refused;
    player.pay(given, 1);
    player.gain(taken, 1);
    if (std::optional<Player> friendly = world.player(other))
        friendly->gain(given, 1);
    if (--trade.shelves[taken] == 0)
        trade.shelves.erase(taken);
    ++trade.daily[given];
    ++tradeOf(player, player.role.role_id).daily[taken];
    return Done;
}

} // namespace

void answerStarSouls(Requests& requests)
{
    requests.on(sendTrade);
    requests.on<c2s_set_switch_starsoul>([](Player& player, const auto& request) {
        const bool isDone = set(player, request);
        player.send(s2c_set_starsoul_result{isDone, player.refresh()});
    });
    requests.on<c2s_query_switch_starsoul>([](Player& player, const auto& request) {
        const std::int32_t result = exchange(player, request);
        player.send(s2c_switch_starsoul_result{result, player.refresh()});
    });
}

} // namespace practice
