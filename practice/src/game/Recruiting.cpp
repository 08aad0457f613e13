#include "client/src/network/messages/Recruiting.h"

#include "base/src/records/Json.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/prop_data/prop_vip.h"
#include "client/src/prop_data/prop_xunxian.h"
#include "practice/src/Random.h"
#include "practice/src/game/Requests.h"

#include <algorithm>

namespace practice {

using namespace ENUM::OPEARTTYPE;
using namespace ENUM::XUNXIAN;

namespace {

constexpr std::int32_t firstVisit = 9; // the guide in which it is taught

// Each realm is met a third as often as the one below it.
std::int32_t anyCard(const std::vector<std::int32_t>& heroes, const std::array<std::int32_t, 2>& realms)
{
    auto [realm, highest] = realms;
    while (realm < highest && randomNumber(1, 3) == 1)
        ++realm;
    const auto hero = static_cast<std::size_t>(randomNumber(0, std::ssize(heroes) - 1));
    return realm * 100 + heroes[hero];
}

// A visit that the player gives up doesn't count, but the next one takes its time all the same.
void visitGod(Player& player, const c2s_xunxian_visitgod&)
{
    s2c_xunxian_info& state = player.own.recruiting;
    if (state.visit_times < 1 || state.allow_visit_time > player.now())
        return player.send(player.own.visited = {});
    const prop_data::VisitRules& rules = player.tables.prop_xunxian->visits;
    const bool isTaught = player.own.info.guide_id == firstVisit; // then the immortal comes if the player does as told
    state.allow_visit_time = player.now() + (isTaught ? 0 : rules.coolingtime);
    player.own.visited = {.result_id = anyCard(rules.heroList, rules.jingjie),
                          .haogan = isTaught ? 90 : static_cast<std::int32_t>(randomNumber(20, 70)),
                          .allow_visit_time = state.allow_visit_time};
    player.send(player.own.visited);
}

void buyVisit(Player& player, const c2s_xunxian_buycount&)
{
    s2c_xunxian_info& state = player.own.recruiting;
    if (state.buy_times < 1)
        return player.send(s2c_xunxian_buy_result{.result = s2c_xunxian_buy_result::Failed});
    if (!player.pay(XIANSHI, 50))
        return;
    --state.buy_times;
    ++state.visit_times;
    player.send(s2c_xunxian_buy_result{1, player.refresh(), state.visit_times, state.buy_times});
}

void hire(Player& player, const c2s_xunxian_hire& request)
{
    const s2c_xunxian_visitgod visit = player.own.visited;
    if (visit.result_id == 0)
        return player.send(s2c_xunxian_hire_result{.result = s2c_xunxian_hire_result::Failed});
    const bool isCertain = request.type == BAIFENBAIZHAOLAN;
    const bool paysFortune = request.type == QIYUNADDHAOGAN || request.type == QIYUNANDXIANSHI;
    const bool paysStones = request.type == XIANSHIADDHAOGAN || request.type == QIYUNANDXIANSHI;
    if (isCertain && !player.pay(XIANSHI, 150))
        return;
    if (paysStones && !player.pay(XIANSHI, 10))
        return;
    if (paysFortune && !player.pay(QIYUN, 20))
        return;
    const std::int32_t chance = visit.haogan + (paysFortune ? 5 : 0) + (paysStones ? 5 : 0);
    const bool joins = isCertain || happens(chance);
    if (joins)
        player.gain(visit.result_id, 1);
    player.own.visited = {};
    s2c_xunxian_info& state = player.own.recruiting;
    --state.visit_times;
    player.send(s2c_xunxian_hire_result{joins ? s2c_xunxian_hire_result::Joined : s2c_xunxian_hire_result::Refused,
                                        player.refresh(), state.visit_times, state.buy_times});
}

void drawCards(Player& player, const c2s_xunxian_gacha& request)
{
    const prop_data::DrawRules& rules = player.tables.prop_xunxian->gacha;
    std::int32_t& allowed = player.own.recruiting.allow_gacha_time;
    const bool isTen = request.type == TENDRAW;
    if (!isTen && allowed <= player.now())
        allowed = player.now() + rules.coolingtime;
    else if (!player.pay(XIANSHI, isTen ? rules.costbyten : rules.cost))
        return;
    std::vector<std::int32_t> cards(isTen ? 10 : 1);
    std::ranges::generate(cards, [&rules] { return anyCard(rules.heroList, rules.jingjie); });
    for (const std::int32_t card : cards)
        player.gain(card, 1);
    player.send(s2c_xunxian_gacha_result{1, player.refresh(), records::print(records::write(cards)), allowed});
}

void beginDay(Player& player)
{
    const auto& visits = player.tables.prop_xunxian->visits;
    const prop_data::VipRow* vip = player.tables.prop_vip.find(player.own.info.vip_lv);
    player.own.recruiting.visit_times = visits.dayfreecount + (vip ? vip->freeFindExtraTimes : 0);
    player.own.recruiting.buy_times = visits.daybuycount;
}

} // namespace

void answerRecruiting(Requests& requests)
{
    requests.eachDay(beginDay);
    requests.on(visitGod);
    requests.on(buyVisit);
    requests.on(hire);
    requests.on(drawCards);
}

} // namespace practice
