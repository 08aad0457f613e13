#include "client/src/network/messages/Beasts.h"

#include "base/src/records/Json.h"
#include "client/src/common/Format.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/SouthData.h"
#include "client/src/prop_data/prop_monster.h"
#include "practice/src/game/Battle.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/Rankings.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Session.h"
#include "practice/src/game/fight/Muster.h"

#include <algorithm>
#include <cmath>

namespace practice {

namespace {

constexpr std::int32_t settlement = 22; // o'clock
constexpr std::int32_t contribution = SouthData::contribution;

s2c_battle_monster_info stateOf(const Player& player, std::int32_t beast)
{
    constexpr std::int32_t vipForMore = 6, vipForEachMore = 3;
    const std::int32_t vip = player.own.info.vip_lv;
    const s2c_battle_monster_info* hunts = prop_data::find(player.own.hunts, beast);
    s2c_battle_monster_info state = hunts ? *hunts : s2c_battle_monster_info{.type = beast};
    state.freetimes = vip < vipForMore ? 2 : 3 + (vip - vipForMore) / vipForEachMore;
    return state;
}

void endHunt(Player& player, std::int32_t type, double damage)
{
    constexpr std::int32_t perFight = 100;
    s2c_battle_monster_info& hunts = player.own.hunts[type];
    const bool isRecord = hunts.score > 0 && damage > hunts.score;
    hunts.score = std::max(hunts.score, damage);
    player.gain(contribution, perFight);
    player.send(stateOf(player, type));
    const std::vector<MonsterDamage> told{{damage, isRecord}};
    player.send(s2c_battle_end{.star = damage > 0,
                               .flush_time = player.now(),
                               .refresh = records::toJson(told),
                               .reward = {{contribution, perFight}}});
}

void hunt(Player& player, const c2s_battle_monster& request)
{
    constexpr std::int32_t price = 200;
    const prop_data::MonsterRow* beast = player.tables.prop_monster.find(request.type);
    if (!beast || std::ranges::count(beast->weeks, yl::getCurWeek(player.time())) == 0)
        return player.refuse("该凶兽今日没有出没");
    if (!SouthData::CanFight(player.time()))
        return player.refuse("现在不是挑战时间");
    fight::LineUp own = lineUp(player, ENUM::ARRAYTYPE::MonsterAtk);
    if (!fight::isSet(own))
        return player.refuse("请选择出战英杰");
    const s2c_battle_monster_info state = stateOf(player, request.type);
    if (state.times >= state.freetimes && !player.pay(ENUM::OPEARTTYPE::YUANBAO, price))
        return;
    player.own.hunts[request.type] = {.type = request.type, .times = state.times + 1, .score = state.score};
    launch(player, {.sides = {.attackers = std::move(own),
                              .defenders = {fight::muster(player.tables, beast->wave_group_1)},
                              .rounds = beast->limit_round},
                    .opponent = beast->stage_name,
                    .end = [type = request.type](Player& hunter, const fight::Outcome& outcome) {
                        endHunt(hunter, type, std::floor(outcome.damage));
                    }});
}

void payHunts(Player& player)
{
    constexpr double all = 100'000; // that a day's hunters share
    if (!player.hasStruck(settlement) || player.own.hunts.empty())
        return;
    MailRow mail{.title = "南疆凶兽结算奖励"};
    for (const auto& [type, hunts] : player.own.hunts) {
        double sum = 0;
        for (const Standing& each : standings(player, ENUM::RANKTYPE::SOUTH_MONSTER1 + type - 1))
            sum += each.value;
        const std::string& name = player.tables.prop_monster.rows().at(type).stage_name;
        mail.message += FormatText("您今日对%s凶兽造成的最高伤害为%d。;", name, hunts.score);
        if (sum > 0)
            mail.reward.push_back({contribution, static_cast<std::int32_t>(std::ceil(all * hunts.score / sum))});
    }
    addMail(player.own, player.now(), mail);
}

} // namespace

void answerBeasts(Requests& requests)
{
    requests.eachDay([](Player& player) { player.own.hunts.clear(); });
    requests.withTime(payHunts);
    requests.on<c2s_battle_monster_info>([](Player& player, const auto&) {
        std::vector<s2c_battle_monster_info> beasts;
        for (const auto& [type, beast] : player.tables.prop_monster.rows())
            beasts.push_back(stateOf(player, type));
        player.send(beasts);
    });
    requests.on(hunt);
}

} // namespace practice
