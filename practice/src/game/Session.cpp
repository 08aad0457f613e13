#include "practice/src/game/Session.h"

#include "base/src/records/Json.h"
#include "client/src/network/messages/Sect.h"
#include "client/src/network/messages/Teams.h"
#include "client/src/plaza/models/ENUM.h"
#include "client/src/plaza/models/yl/Calendar.h"
#include "client/src/prop_data/prop_vip.h"
#include "client/src/prop_data/prop_xunxian.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/Neighbours.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Rivals.h"
#include "practice/src/game/Shops.h"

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

void beginDay(Player& player)
{
    Progress& own = player.own;
    const std::int64_t today = yl::getCurDayID(player.time());
    payMonthCards(player, today - own.day);
    own.day = today;
    own.gifts = {};
    own.daily = firstSteps();
    const auto& visits = player.tables.prop_xunxian->visits;
    const prop_data::VipRow* vip = player.tables.prop_vip.find(own.info.vip_lv);
    own.recruiting.visit_times = visits.dayfreecount + (vip ? vip->freeFindExtraTimes : 0);
    own.recruiting.buy_times = visits.daybuycount;
    const std::int32_t month = yl::getMonthID(player.time());
    if (own.checkIn.month_id != month)
        own.checkIn = {.month_id = month};
    own.checkIn.day_id = yl::getCurDay(player.time());
    beginLadderDay(player);
    own.expedition = {};
    own.hunts.clear();
    if (const MailRow* mail = player.tables.prop_mail_register.find(static_cast<std::int32_t>(own.day - own.firstDay)))
        addMail(own, player.now(), *mail);
}

void sendNames(Player& player, const c2s_get_nickname_list& request)
{
    using Ids = std::vector<std::int32_t>;
    std::vector<s2c_role_info_nickname> names;
    for (const std::int32_t id : records::fromJson<Ids>(request.id_list).value_or(Ids())) {
        if (const Role* role = player.world.accounts.findRole(id))
            names.push_back({id, role->nickname});
        else if (const FriendEntry* neighbour = findNeighbour(id))
            names.push_back({id, neighbour->nickname});
        else if (const Rival* rival = findRival(id))
            names.push_back({id, rival->nickname});
    }
    player.send(names);
}

} // namespace

void countTime(Player& player)
{
    constexpr std::size_t online = 1; // in active_state
    constexpr std::int32_t enough = 300;
    const bool isRankPaid = payRank(player);
    if (payHunts(player) || isRankPaid)
        sendMails(player);
    if (leaveCave(player))
        player.send(player.own.cave);
    if (player.own.day != yl::getCurDayID(player.time()))
        beginDay(player);
    std::int32_t& seconds = player.own.daily.active_state[online];
    seconds = std::min(enough, seconds + static_cast<std::int32_t>(player.now() - player.own.seen));
    player.own.seen = player.now();
}

void sendApplicants(Player& player)
{
    std::vector<s2c_friend_apply_list> list;
    for (const std::int32_t id : player.own.applicants)
        if (const FriendEntry* neighbour = findNeighbour(id))
            list.push_back({*neighbour});
    if (list.empty())
        list.push_back({{.role_id = -1}});
    player.send(list);
}

void welcome(Player& player)
{
    Progress& own = player.own;
    if (own.seen) {
        payRank(player);
        payHunts(player);
        leaveCave(player);
    }
    own.seen = player.now();
    countTime(player);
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
    requests.on<c2s_homeland_my_info>([](Player& player, const auto&) { player.send(player.own.homeland); });
    requests.on<c2s_exquisite_my_info>([](Player& player, const auto&) { player.send(player.own.tower); });
    requests.on<c2s_get_friend_apply_list>([](Player& player, const auto&) { sendApplicants(player); });
    requests.on<c2s_arena_t_my_info>(
        [](Player& player, const auto&) { player.send(s2c_arena_t_my_info{.team_id = -1}); });
    requests.on<c2s_club_info>([](Player& player, const auto&) {
        player.send(s2c_error{ENUM::MESSAGECODE::NullJoinXianMen, "您还没有加入仙门"});
    });
    requests.ignore<c2s_team_invite_result>();
    requests.ignore<c2s_arena_t_invite_result>();
}

} // namespace practice
