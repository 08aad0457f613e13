#include "client/src/common/Format.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/SouthData.h"
#include "client/src/plaza/store/XianMenData.h"
#include "client/src/prop_data/prop_saint.h"
#include "practice/src/game/Battle.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Sects.h"
#include "practice/src/game/fight/Muster.h"

#include <algorithm>
#include <cmath>

namespace practice {

namespace {

constexpr std::int32_t settlement = 21; // o'clock
constexpr std::int32_t hallStone = 3136;

// The people of a sect mostly fight the same beast. Ten levels more do four times the damage.
double damageOf(const Person& person, const Sect& sect, std::int32_t beast)
{
    constexpr std::int32_t beasts = 4, loner = 6;
    const std::int32_t own = (sect.entry.club_id + (person.role_id % loner == 0 ? 1 : 0)) % beasts + 1;
    return own == beast ? std::floor(7 * std::pow(4.2, person.level / 10.0) * (1 + person.role_id % 61 / 100.0)) : 0;
}

double damageOf(const Sect& sect, const SectMember& member, std::int32_t beast, std::int64_t day)
{
    if (const Person* person = findPerson(member.role_id))
        return damageOf(*person, sect, beast);
    return member.fought == day && member.saint_type == beast ? member.saint_dmg : 0;
}

std::int64_t today(const Player& player)
{
    return yl::getCurDayID(player.time());
}

void fightBeast(Player& player, const c2s_club_battle_saint& request)
{
    constexpr std::int32_t price = 50;
    const auto [sect, member] = mySect(player);
    const prop_data::SaintRow* beast = player.tables.prop_saint.find(request.type);
    if (!sect || !beast || player.world.battles.contains(player.role.role_id))
        return;
    if (member->since == today(player))
        return player.refuse("当天加入仙门的成员不能参加圣兽试炼");
    if (!SouthData::CanFight(player.time()))
        return player.refuse("圣兽试炼每天9点到21点开放");
    fight::LineUp own = lineUp(player, ENUM::ARRAYTYPE::BossAtk);
    if (!fight::isSet(own))
        return player.refuse("请先设置阵容");
    const bool isAgain = member->fought == today(player);
    if (isAgain && member->saint_type != request.type)
        return player.refuse("今天已经挑战了其他圣兽");
    if (isAgain && !player.pay(ENUM::OPEARTTYPE::XIANSHI, price))
        return;
    if (!isAgain)
        member->saint_dmg = 0;
    member->fought = today(player);
    member->saint_type = request.type;

    fight::LineUp sacred = fight::muster(player.tables, beast->wave_group_1);
    for (std::optional<fight::Fighter>& each : sacred)
        if (each)
            each->isSacred = true;
    launch(player,
           {.sides = {.attackers = std::move(own), .defenders = {std::move(sacred)}, .rounds = beast->limit_round},
            .opponent = beast->stage_name + "圣兽",
            .end = [](Player& fighter, const fight::Outcome& outcome) {
                const double damage = std::floor(outcome.damage);
                if (const auto [sect, member] = membershipOf(fighter.world, fighter.role.role_id); member)
                    member->saint_dmg = std::max(member->saint_dmg, damage);
                fighter.send(s2c_battle_end_saint{damage});
            }});
}

void sendMembers(Player& player, const c2s_club_saint_rank& request)
{
    struct Fought {
        std::int32_t club_id;
        s2c_club_saint_rank row;
    };
    std::vector<Fought> all;
    for (const Sect& sect : player.world.shared.sects)
        for (const SectMember& member : sect.members)
            if (const double damage = damageOf(sect, member, request.type, today(player)); damage > 0)
                all.push_back({sect.entry.club_id, {nameOf(player.world, member.role_id), damage}});
    std::ranges::stable_sort(all, std::greater(), [](const Fought& each) { return each.row.saint_dmg; });
    std::vector<s2c_club_saint_rank> rows;
    for (std::int32_t place = 0; Fought & each : all) {
        each.row.rank_t = ++place;
        if (each.club_id == request.club_id)
            rows.push_back(each.row);
    }
    player.send(rows);
}

// By the place of his sect among those who have fought the same beast.
void payTrial(Player& player)
{
    const auto [sect, member] = membershipOf(player.world, player.role.role_id);
    if (!member || member->fought != player.own.day || !player.hasStruck(settlement))
        return;
    const std::vector<Standing> all = saintStandings(player.world, member->saint_type, member->fought);
    const auto own = std::ranges::find(all, sect->entry.club_id, &Standing::role_id);
    const auto place = static_cast<std::int32_t>(own - all.begin()) + 1;
    const std::string& beast = player.tables.prop_saint.rows().at(member->saint_type).stage_name;
    addMail(
        player.own, player.now(),
        {.title = "圣兽试炼奖励",
         .message = FormatText("您的仙门在%s圣兽试炼中排在第%d名。", beast, place),
         .reward = {{XianMenData::contribution, std::max(100, 1100 - 100 * place)}, {hallStone, place <= 3 ? 3 : 1}}});
}

} // namespace

std::vector<Standing> saintStandings(World& world, std::int32_t beast, std::int64_t day)
{
    std::vector<Standing> all;
    for (const Sect& sect : world.shared.sects) {
        double sum = 0;
        for (const SectMember& member : sect.members)
            sum += damageOf(sect, member, beast, day);
        if (sum > 0)
            all.push_back({sect.entry.club_id, sect.entry.name, sum});
    }
    std::ranges::stable_sort(all, std::greater(), &Standing::value);
    return all;
}

void answerTrials(Requests& requests)
{
    requests.withTime(payTrial);
    requests.on(fightBeast);
    requests.on(sendMembers);
}

} // namespace practice
