#include "practice/src/game/Rankings.h"

#include "client/src/network/messages/Rankings.h"
#include "client/src/network/messages/War.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "practice/src/game/Contest.h"
#include "practice/src/game/Island.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Sects.h"
#include "practice/src/game/fight/Muster.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <numeric>

namespace practice {

namespace {

using namespace ENUM::RANKTYPE;

constexpr std::size_t pageLength = 100;

double fortuneStars(const Player& player)
{
    double stars = 0;
    for (const auto& [id, stage] : player.own.stages)
        if (CampaignOf(id) == c2s_battle_stage::Fortune)
            stars += std::max(stage.star, 0);
    return stars;
}

template <std::int32_t beast>
double damage(const Player& player)
{
    const s2c_battle_monster_info* hunts = prop_data::find(player.own.hunts, beast);
    return hunts ? hunts->score : 0;
}

// A rival of level 100 has about so much of something, and one of half that level a quarter.
template <std::int64_t most>
double grown(const Player&, const Person& rival)
{
    const double level = rival.level / 100.0;
    const std::int64_t luck = rival.role_id * most / 100 % 61; // in percent, as that above 70
    return std::floor(static_cast<double>(most) * level * level * static_cast<double>(70 + luck) / 100);
}

// As their fights with the beasts go: ten levels more do four times the damage, until a beast falls.
template <std::int32_t beast>
double hunted(const Player&, const Person& rival)
{
    constexpr double life = 9'527'175;
    const double luck = 1 + rival.role_id * beast % 61 / 100.0;
    return std::floor(std::min(life, 7 * std::pow(4.2, rival.level / 10.0) * luck));
}

// What a ranking goes by. Who has none of it has no place.
struct Measure {
    std::int32_t type;
    double (*own)(const Player& player);
    double (*ofRival)(const Player& player, const Person& rival);
};

constexpr Measure measures[] = {
    {TOPTEAM, teamPower, [](const Player& player, const Person& rival) { return powerOf(player.tables, rival); }},
    {PERSONLEVEL, [](const Player& player) -> double { return player.own.info.level; },
     [](const Player&, const Person& rival) -> double { return rival.level; }},
    {QIYUN, [](const Player& player) -> double { return player.own.info.qiyun; }, grown<400'000>},
    {XIANSHI, [](const Player& player) -> double { return player.own.info.xianshi; }, grown<90'000>},
    {LINGSHI, [](const Player& player) { return player.own.info.lingshi; }, grown<3'000'000'000>},
    {CHONG_ZHI, [](const Player& player) -> double { return player.own.info.charge_sum; }, grown<6'000>},
    // On the ladder his rivals keep their order.
    {JING_JI, [](const Player& player) { return player.own.ladder.rank > 0 ? 1000.5 - player.own.ladder.rank : 0; },
     [](const Player&, const Person& rival) { return 999.0 - (rival.role_id - rivals().front().role_id); }},
    {QI_YUN_STAR, fortuneStars, grown<400>},
    {MING_QI, [](const Player& player) -> double { return player.own.homeland.fame; }, grown<80'000>},
    {ZHENMING, [](const Player& player) -> double { return player.own.arenas.zhenming.score; }, grown<900>},
    {ZUDUI_ARENA,
     [](const Player& player) -> double {
         const ContestTeam* team = contestTeamOf(player.world, player.role.role_id);
         return team ? team->score : 0;
     },
     grown<600>},
    {KF_QIXING, [](const Player&) { return 0.0; }, grown<5'000>},
    {KF_TODAY_CHONG_ZHI, [](const Player& player) -> double { return player.own.daily.charge; }, grown<2'000>},
    {KF_WEEK_CHONG_ZHI, [](const Player& player) -> double { return player.own.info.charge_sum; }, grown<6'000>},
    {SOUTH_MONSTER1, damage<1>, hunted<1>},
    {SOUTH_MONSTER2, damage<2>, hunted<2>},
    {SOUTH_MONSTER3, damage<3>, hunted<3>},
    {SOUTH_MONSTER4, damage<4>, hunted<4>},
    {TEAM_MAP_BATTLE, islandScore, grown<200>},
};

void sendHeroes(Player& player)
{
    std::vector<s2c_rank_hero> heroes;
    const auto add = [&heroes](std::int32_t role_id, const std::string& nickname, const s2c_role_hero& hero,
                               double power) {
        heroes.push_back({role_id, nickname, hero.hero_id, hero.grade, hero.jingjie, hero.star, hero.level, power});
    };
    for (const s2c_role_hero& hero : player.own.heroes)
        add(player.role.role_id, player.role.nickname, hero, powerOf(player, hero));
    constexpr std::size_t strongest = 50;
    for (const Person& rival : rivals().first(strongest))
        for (const s2c_role_hero& hero : fight::heroesOfRival(player.tables, rival.role_id, rival.level))
            add(rival.role_id, rival.nickname, hero, std::floor(fight::muster(player.tables, hero).power));
    std::ranges::stable_sort(heroes, std::greater(), &s2c_rank_hero::power);
    heroes.resize(std::min(heroes.size(), pageLength));
    player.send(heroes);
}

constexpr bool isOfSects(std::int32_t type)
{
    return SHENGSHOU1 <= type && type <= SHENGSHOU4;
}

std::int32_t ownId(const Player& player, std::int32_t type)
{
    if (!isOfSects(type))
        return player.role.role_id;
    const Sect* sect = membershipOf(player.world, player.role.role_id).sect;
    return sect ? sect->entry.club_id : 0;
}

void sendRanking(Player& player, const c2s_get_rank& request)
{
    if (request.type == TOPYINGJIE)
        return sendHeroes(player);
    const std::vector<Standing> all = standings(player, request.type);
    const auto own = std::ranges::find(all, ownId(player, request.type), &Standing::role_id);
    const bool isRanked = own != all.end();
    std::vector<s2c_rank_info> rows{
        {.role_id = request.type, .value = static_cast<double>(request.page)},
        {.role_id = isRanked ? static_cast<std::int32_t>(own - all.begin()) + 1 : -1,
         .value = isRanked ? own->value : 0},
    };
    const std::size_t first = std::min(static_cast<std::size_t>(std::max(request.page, 0)) * pageLength, all.size());
    for (const Standing& each : std::span(all).subspan(first, std::min(pageLength, all.size() - first)))
        rows.push_back({each.role_id, each.nickname, each.value});
    player.send(rows);
}

// How his seven-star items have earned somebody his place: a third of them he had before the event.
void tellStars(Player& player, const c2s_get_qixing_info& request)
{
    const std::vector<Standing> all = standings(player, KF_QIXING);
    const auto his = std::ranges::find(all, request.role_id, &Standing::role_id);
    const double value = his == all.end() ? 0 : his->value, before = std::floor(value / 3);
    player.send(s2c_qixing_info{before, before, value - before, value - before});
}

} // namespace

double teamPower(const Player& player)
{
    constexpr std::size_t members = 5;
    std::vector<double> powers;
    for (const s2c_role_hero& hero : player.own.heroes)
        powers.push_back(powerOf(player, hero));
    std::ranges::sort(powers, std::greater());
    powers.resize(std::min(powers.size(), members));
    return std::accumulate(powers.begin(), powers.end(), 0.0);
}

// The best teams by their points enter the knockout of the Saturday contest, and half of them each round after it. The
// player's one is the last of those who came as far.
std::vector<Standing> knockout(const Player& player)
{
    constexpr std::size_t teams = 32;
    std::vector<Standing> best = standings(player, ZUDUI_ARENA);
    std::erase_if(best, [&player](const Standing& each) { return each.role_id == player.role.role_id; });
    best.resize(teams);
    if (const ContestTeam* own = contestTeamOf(player.world, player.role.role_id); own && own->left > 0)
        best.at(static_cast<std::size_t>(own->left) - 1) = {player.role.role_id, player.role.nickname};
    for (std::size_t place = 1; place <= best.size(); ++place)
        best[place - 1].value = static_cast<double>(std::bit_ceil(place));
    return best;
}

std::vector<Standing> standings(const Player& player, std::int32_t type)
{
    if (isOfSects(type))
        return saintStandings(player.world, type - SHENGSHOU1 + 1, yl::getCurDayID(player.time()));
    if (type == XIANMENRank1 || type == XIANMENRank2)
        return warStandings(player.world, type);
    if (type == ZUDUI_ARENA_PROMOTION)
        return knockout(player);
    std::vector<Standing> all;
    const auto measure = std::ranges::find(measures, type, &Measure::type);
    if (measure == std::end(measures))
        return all;
    all.push_back({player.role.role_id, player.role.nickname, measure->own(player)});
    for (const Person& rival : rivals())
        all.push_back({rival.role_id, rival.nickname, measure->ofRival(player, rival)});
    std::erase_if(all, [](const Standing& each) { return each.value <= 0; });
    std::ranges::stable_sort(all, std::greater(), &Standing::value);
    return all;
}

void answerRankings(Requests& requests)
{
    requests.on(sendRanking);
    requests.on(tellStars);
}

} // namespace practice
