#include "client/src/plaza/rules/ENUM.h"
#include "client/src/prop_data/prop_rank_reward.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/Duels.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Session.h"

#include <algorithm>

namespace practice {

namespace {

constexpr std::int32_t freeFights = 5;
constexpr std::int32_t fightsToBuy = 10;
constexpr std::int32_t secondsBetween = 300;

// The player stands between two of his rivals, and moves by his victories alone.
const Person& at(std::int32_t place, std::int32_t own)
{
    return rivals()[static_cast<std::size_t>(place < own ? place - 1 : place - 2)];
}

// Whom he can challenge: some before him, the further the lower he stands, and the next one after him.
std::vector<std::int32_t> offered(std::int32_t own)
{
    if (own <= 0)
        return {};
    constexpr std::int32_t ahead = 8;
    const std::int32_t step = std::max(1, own / 50);
    std::vector<std::int32_t> places;
    for (std::int32_t place = own - ahead * step; place < own; place += step)
        if (place >= 1)
            places.push_back(place);
    if (own <= std::ssize(rivals()))
        places.push_back(own + 1);
    return places;
}

// Who can defend himself comes in last.
std::int32_t rankOf(Player& player)
{
    std::int32_t& rank = player.own.ladder.rank;
    if (rank <= 0 && player.own.lineUps.contains(ENUM::ARRAYTYPE::CHALLENGEDEF))
        rank = static_cast<std::int32_t>(rivals().size()) + 1;
    return rank;
}

void sendOwn(Player& player, const c2s_battle_rank_info&)
{
    rankOf(player);
    player.send(player.own.ladder);
}

void sendOpponents(Player& player, const c2s_battle_rank_list&)
{
    const std::int32_t own = rankOf(player);
    std::vector<s2c_battle_rank_list> list;
    for (const std::int32_t place : offered(own)) {
        const Person& rival = at(place, own);
        list.push_back({place, rival.role_id, rival.nickname, powerOf(player.tables, rival)});
    }
    player.send(list);
}

void sell(Player& player, const c2s_battle_rank_operate& request)
{
    s2c_battle_rank_info& own = player.own.ladder;
    if (request.type == ENUM::CHALLENGEOPERAT::SKIPTIME) {
        if (own.allow_timestamp > player.now() && !player.pay(ENUM::OPEARTTYPE::XIANSHI, 20))
            return;
        ++own.skip_times;
        own.allow_timestamp = player.now();
    } else if (request.type == ENUM::CHALLENGEOPERAT::BUYCOUNT) {
        if (own.buy_times <= 0)
            return player.refuse("今日购买次数已用完");
        if (!player.pay(ENUM::OPEARTTYPE::XIANSHI, 50))
            return;
        --own.buy_times;
        ++own.free_times;
    }
    player.send(own);
}

void endChallenge(Player& player, std::int32_t place, std::int32_t stars)
{
    s2c_battle_end end{.star = stars, .flush_time = player.now()};
    end.reward = {{ENUM::OPEARTTYPE::LINGSHI, stars > 0 ? 10000 : 2000},
                  {ENUM::OPEARTTYPE::JINGJIJIFEN, stars > 0 ? 30 : 10}};
    for (const ItemAmount& each : end.reward)
        player.gain(each.item_id, each.num);
    std::int32_t& own = player.own.ladder.rank;
    if (stars > 0)
        own = std::min(own, place);
    end.refresh = player.refresh();
    player.send(end);
}

void challenge(Player& player, std::int32_t role_id)
{
    s2c_battle_rank_info& own = player.own.ladder;
    const std::vector<std::int32_t> places = offered(own.rank);
    const auto place = std::ranges::find_if(
        places, [&own, role_id](std::int32_t each) { return at(each, own.rank).role_id == role_id; });
    if (place == places.end())
        return player.refuse("对手的排名已变化，请重新选择");
    if (own.free_times <= 0)
        return player.refuse("今日挑战次数已用完");
    if (own.allow_timestamp > player.now())
        return player.refuse("当前处于挑战冷却时间内");
    if (!fight::isSet(lineUp(player, ENUM::ARRAYTYPE::CHALLENGEATK)))
        return player.refuse("请选择出战英杰");
    --own.free_times;
    own.allow_timestamp = player.now() + secondsBetween;
    constexpr std::size_t goal = 7; // in active_state
    ++player.own.daily.active_state[goal];
    attack(player, at(*place, own.rank), ENUM::ARRAYTYPE::CHALLENGEATK, &Progress::ladderDuels,
           [place = *place](Player& winner, std::int32_t stars) { endChallenge(winner, place, stars); });
}

void beginDay(Player& player)
{
    s2c_battle_rank_info& own = player.own.ladder;
    own.free_times = freeFights;
    own.buy_times = fightsToBuy;
    own.skip_times = 0;
    if (own.rank <= 0 || own.rank > std::ssize(rivals()))
        return;
    const Person& next = at(own.rank + 1, own.rank);
    if (!defend(player, next, ENUM::ARRAYTYPE::CHALLENGEDEF, &Progress::ladderDuels))
        ++own.rank;
}

void payRank(Player& player)
{
    constexpr std::int32_t evening = 21, ladder = 1;
    const std::int32_t rank = player.own.ladder.rank;
    const auto* rows = player.tables.prop_rank_reward.find(ladder);
    if (rank <= 0 || !player.hasStruck(evening) || !rows)
        return;
    MailRow mail{.title = "竞技天梯排名奖励", .message = "您的排名是第" + std::to_string(rank) + "名。"};
    for (const prop_data::RankBand& band : prop_data::RankBands(ladder, *rows))
        if (band.StartRank <= rank && rank <= band.EndRank)
            for (const RewardEntry& reward : band.row->reward)
                mail.reward.push_back({reward.product, static_cast<std::int32_t>(reward.num)});
    addMail(player.own, player.now(), mail);
}

} // namespace

void answerLadder(Requests& requests)
{
    requests.eachDay(beginDay);
    requests.withTime(payRank);
    requests.on(sendOwn);
    requests.on(sendOpponents);
    requests.on(sell);
    requests.on<c2s_battle_rank_launch>([](Player& player, const auto& request) {
        if (request.type == c2s_battle_rank_launch::Cave)
            fightForCave(player, request.target_id);
        else
            challenge(player, request.target_id);
    });
    requests.on<c2s_get_rank_record_list>(
        [](Player& player, const auto&) { sendDuels<s2c_rank_record_list>(player, player.own.ladderDuels); });
    requests.on<c2s_battle_rank_record>(
        [](Player& player, const auto& request) { replay(player, player.own.ladderDuels, request.record_id); });
}

} // namespace practice
