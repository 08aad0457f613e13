#include "client/src/common/Format.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/ZhenMingData.h"
#include "practice/src/Random.h"
#include "practice/src/game/Battle.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Rankings.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/fight/Muster.h"

#include <algorithm>
#include <utility>

namespace practice {

namespace {

using namespace ENUM::MESSAGECODE;

void payZhenMing(Player& player)
{
    constexpr std::int32_t piece = 3619; // of a chest for holy runes
    static const std::vector<Prize> prizes{{1, {{piece, 20}}},
                                           {2, {{piece, 12}}},
                                           {3, {{piece, 8}}},
                                           {5, {{ZhenMingData::coin, 200}}},
                                           {10, {{ZhenMingData::coin, 150}}},
                                           {20, {{ZhenMingData::coin, 100}}},
                                           {100, {{ZhenMingData::coin, 50}}}};
    const std::vector<Standing> all = standings(player, ENUM::RANKTYPE::ZHENMING);
    const auto own = std::ranges::find(all, player.role.role_id, &Standing::role_id);
    if (own != all.end())
        payWeek(player, "真命竞技场周榜奖励", own - all.begin() + 1, prizes);
}

void beginDay(Player& player)
{
    constexpr std::int64_t thursday = 3; // the first day of all; weeks begin on Monday
    Arenas& own = player.own.arenas;
    const std::int64_t week = (yl::getCurDayID(player.time()) + thursday) / 7;
    if (own.week != week)
        payZhenMing(player);
    own.zhenming = {.score = own.week == week ? own.zhenming.score : 0};
    own.week = week;
}

bool isOpen(const yl::ServerTime& time)
{
    const auto isWithin = [&time](std::int32_t hour, std::int32_t minute) {
        constexpr std::int64_t halfAnHour = 1800;
        const std::int64_t opening = yl::getTodayTimeStamp(time, hour, minute);
        return time.now >= opening && time.now < opening + halfAnHour;
    };
    return isWithin(12, 30) || isWithin(19, 30);
}

void signUpForZhenMing(Player& player, const c2s_arena_r_sign_up&)
{
    constexpr std::int32_t most = 5;
    if (!isOpen(player.time()))
        return player.refuse("真命竞技场每天12点30分到13点、19点30分到20点开放");
    if (player.own.arenas.zhenming.times >= most)
        return player.refuse("今天已打满5场，请明日再来");
    if (!fight::isSet(lineUp(player, ENUM::ARRAYTYPE::ZhenMingAtk)))
        return player.refuse("请先设置阵容");
    signUp(player, zhenmingBattle);
    player.send(s2c_error{ZhenMingSignUpResult});
}

void fightInZhenMing(Player& player)
{
    constexpr std::int32_t victory = 30, defeat = 10;
    const Person& rival = rivalOf(player);
    const auto end = [](Player& fighter, const fight::Outcome& outcome) {
        const std::int32_t stars = outcome.stars(fight::Side::Attacker), points = stars > 0 ? victory : defeat;
        s2c_arena_r_my_info& own = fighter.own.arenas.zhenming;
        ++own.times;
        own.score += points;
        own.score_d += points;
        fighter.gain(ZhenMingData::coin, points);
        fighter.send(
            s2c_battle_end{.star = stars, .flush_time = fighter.now(), .reward = {{ZhenMingData::coin, points}}});
    };
    launch(player, {.type = zhenmingBattle,
                    .sides = {.attackers = lineUp(player, ENUM::ARRAYTYPE::ZhenMingAtk),
                              .defenders = {fight::musterRival(player.tables, rival.role_id, rival.level)}},
                    .opponent = rival.nickname,
                    .end = end});
}

// Who is elsewhere when his match begins has missed it.
void beginMatches(World& world)
{
    for (Player& player : world.players()) {
        Arenas& own = player.own.arenas;
        if (own.match == 0 || own.match > world.step)
            continue;
        const bool isNow = std::exchange(own.match, 0) > world.lastStep;
        const bool isDestiny = own.battle == destinyBattle;
        if (isNow && world.battles.contains(player.role.role_id))
            player.send(s2c_error{isDestiny ? LunKong : ZhenMingLunKong});
        else if (isNow)
            isDestiny ? fightInDestiny(player) : fightInZhenMing(player);
    }
}

} // namespace

const Person& rivalOf(const Player& player)
{
    constexpr std::int32_t near = 3;
    std::vector<const Person*> equals;
    for (const Person& rival : rivals())
        if (std::abs(rival.level - player.own.info.level) <= near)
            equals.push_back(&rival);
    const auto last = static_cast<std::int64_t>(equals.size()) - 1;
    return equals.empty() ? rivals().back() : *equals[static_cast<std::size_t>(randomNumber(0, last))];
}

void payWeek(Player& player, const std::string& title, std::ptrdiff_t place, std::span<const Prize> prizes)
{
    const auto prize = std::ranges::find_if(prizes, [place](const Prize& each) { return place <= each.last; });
    if (prize != prizes.end())
        addMail(player.own, player.now(), {title, FormatText("您在周榜上排在第%d名。", place), prize->reward});
}

void signUp(Player& player, ArenaBattle battle)
{
    constexpr std::int64_t period = 300;
    player.own.arenas.battle = battle;
    player.own.arenas.match = (player.now() / period + 1) * period;
}

void answerArenas(Requests& requests)
{
    requests.eachDay(beginDay);
    requests.eachSecond(beginMatches);
    requests.on<c2s_arena_r_my_info>([](Player& player, const auto&) { player.send(player.own.arenas.zhenming); });
    requests.on(signUpForZhenMing);
    requests.on<c2s_arena_r_sign_up_cancel>([](Player& player, const auto&) { player.own.arenas.match = 0; });
    requests.on<c2s_arena_sign_up_cancel>([](Player& player, const auto&) { player.own.arenas.match = 0; });
}

} // namespace practice
