#include "client/src/network/PersonCodes.h"
#include "practice/src/game/Members.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Session.h"

#include <algorithm>
#include <ranges>

namespace practice {

namespace {

void add(Ids& ids, std::int32_t id)
{
    if (!has(ids, id))
        ids.push_back(id);
}

template <class Row>
void sendPeople(Player& player, const Ids& ids)
{
    std::vector<Row> list;
    for (const std::int32_t id : ids)
        if (std::optional<FriendEntry> person = player.world.find(id)) {
            person->role_id_o = nobody;
            list.push_back({*std::move(person)});
        }
    if (list.empty())
        list.push_back({{.role_id = nobody}});
    player.send(list);
}

void sendFriends(Player& player, const c2s_get_friend_list& request)
{
    const Ids& all = player.own.friendship.friends;
    const auto size = static_cast<std::size_t>(std::max(0, request.page_size.value_or(0)));
    if (size == 0)
        return sendPeople<s2c_friend_list>(player, all);
    const std::size_t first =
        std::min(all.size(), size * static_cast<std::size_t>(std::max(0, request.page.value_or(0))));
    const std::size_t last = std::min(all.size(), first + size);
    sendPeople<s2c_friend_list>(player, Ids(all.begin() + std::ptrdiff_t(first), all.begin() + std::ptrdiff_t(last)));
}

// Those whose level is nearest to his own.
void sendRecommended(Player& player, const c2s_get_friend_recommond_list&)
{
    constexpr std::size_t most = 10;
    const Progress& own = player.own;
    std::vector<const Person*> people;
    for (const std::span<const Person> some : {neighbours(), rivals()})
        for (const Person& person : some)
            if (!has(own.friendship.friends, person.role_id) && !has(own.friendship.blocked, person.role_id))
                people.push_back(&person);
    std::ranges::stable_sort(people, {},
                             [&own](const Person* person) { return std::abs(person->level - own.info.level); });
    Ids nearest;
    for (const Person* person : people | std::views::take(most))
        nearest.push_back(person->role_id);
    sendPeople<s2c_friend_recommond_list>(player, nearest);
}

// A player's game id, or the role id of one of the people.
void sendFound(Player& player, const c2s_get_user_info_by_game_id& request)
{
    Ids found;
    for (Player& each : player.world.players())
        if (each.info().game_id == request.game_id)
            found.push_back(each.role.role_id);
    if (findPerson(request.game_id))
        found.push_back(request.game_id);
    sendPeople<s2c_other_user_info>(player, found);
}

// On both sides, if the other one is a player too.
void part(Player& player, std::int32_t role_id)
{
    std::erase(player.own.friendship.friends, role_id);
    if (const std::optional<Player> other = player.world.player(role_id))
        std::erase(other->own.friendship.friends, player.role.role_id);
}

void befriend(Player& player, std::int32_t role_id)
{
    std::erase(player.own.friendship.applicants, role_id);
    add(player.own.friendship.friends, role_id);
    if (const std::optional<Player> other = player.world.player(role_id))
        add(other->own.friendship.friends, player.role.role_id);
}

// Another player finds the request in his list, one of the people answers it in a while.
void ask(Player& player, std::int32_t role_id)
{
    std::optional<Player> other = player.world.player(role_id);
    if (!other)
        return add(player.own.friendship.asked, role_id);
    if (has(other->own.friendship.blocked, player.role.role_id))
        return;
    add(other->own.friendship.applicants, player.role.role_id);
    sendApplicants(*other);
}

const char* refusal(const Player& player, const c2s_friend_operation& request)
{
    const std::int32_t id = request.role_id;
    if (id == player.role.role_id || !player.world.find(id))
        return "没有这位掌控者";
    switch (request.type) {
    case 10001:
        return has(player.own.friendship.friends, id) ? "你们已经是好友了"
               : has(player.own.friendship.asked, id) ? "请等待对方答复"
                                                      : nullptr;
    case 10002:
        return has(player.own.friendship.friends, id) ? nullptr : "对方不是你的好友";
    case 10003:
    case 10004:
        return has(player.own.friendship.applicants, id) ? nullptr : "申请已失效";
    default:
        return nullptr;
    }
}

void operate(Player& player, const c2s_friend_operation& request)
{
    Progress& own = player.own;
    const std::int32_t id = request.role_id;
    if (const char* reason = refusal(player, request))
        return player.send(s2c_friend_operation_result{.msg = reason});
    switch (request.type) {
    case 10001:
        ask(player, id);
        break;
    case 10002:
        part(player, id);
        break;
    case 10003:
        befriend(player, id);
        break;
    case 10004:
        std::erase(own.friendship.applicants, id);
        break;
    case 10005:
        part(player, id);
        std::erase(own.friendship.applicants, id);
        add(own.friendship.blocked, id);
        break;
    case 10006:
        std::erase(own.friendship.blocked, id);
        break;
    }
    player.send(s2c_friend_operation_result{.result = 1});
}

// Whom a player has asked to become his friend.
void answerThem(World& world)
{
    constexpr std::int32_t seconds = 8;
    for (Player& player : world.players()) {
        const Ids asked = player.own.friendship.asked;
        for (const std::int32_t id : asked) {
            if (!world.isTurnOf(id, seconds))
                continue;
            std::erase(player.own.friendship.asked, id);
            const bool agrees = findPerson(id)->likes(player.own.info.level);
            if (agrees)
                befriend(player, id);
            say(world, {.channel_type = 3,
                        .channel = player.role.role_id,
                        .sender = id,
                        .content = agrees ? "幸会！以后常来往。" : "道友，我们还不熟，改日再说吧。"});
        }
    }
}

} // namespace

void sendApplicants(Player& player)
{
    sendPeople<s2c_friend_apply_list>(player, player.own.friendship.applicants);
}

void answerFriends(Requests& requests)
{
    requests.on(sendFriends);
    requests.on(sendRecommended);
    requests.on(sendFound);
    requests.on(operate);
    requests.on<c2s_get_friend_apply_list>([](Player& player, const auto&) { sendApplicants(player); });
    requests.on<c2s_get_friend_black_list>(
        [](Player& player, const auto&) { sendPeople<s2c_friend_black_list>(player, player.own.friendship.blocked); });
    requests.eachSecond(answerThem);
}

} // namespace practice
