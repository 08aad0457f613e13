/*
 * Leads a player through his day in a contest with drawn heroes: he buys an entry, picks five
 * heroes out of a deck, spreads points over them, sets a line-up and fights until he has won or
 * lost often enough. The day lives in player.own.arenas.destiny, where info.state goes from not
 * bought to choosing to chosen. Votes are kept by week outside it, and the bans are worked out
 * from earlier weeks whenever they are needed. Victories add points to the rankings, and endDay
 * wipes the day and pays for a week that has ended.
 */
#include "base/src/records/Json.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/rules/yl/WeekWindow.h"
#include "client/src/plaza/store/DestinyData.h"
#include "client/src/prop_data/prop_hero.h"
#include "practice/src/Random.h"
#include "practice/src/game/Battle.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/fight/Muster.h"

#include <algorithm>

namespace practice {

namespace {

using namespace ENUM::MESSAGECODE;
using ENUM::OPEARTTYPE::XIANSHI;

using HeroIds = std::vector<std::int32_t>;

constexpr std::int32_t weekly = 1; // the shortest kind of period that has a ranking
// Both are used as the ends of a span, in either order: entries are sold from Sunday night to
// Friday night, votes taken from Friday night to Sunday night.
constexpr yl::WeekTime fridayNight{5, 22}, sundayNight{7, 22};

std::int32_t weekOf(const Player& player)
{
    return static_cast<std::int32_t>(yl::getDestinyTimeThingWeekID(player.time()));
}

// All who can fight here but one.
HeroIds heroesBut(const Tables& tables, std::int32_t banned)
{
    // Both ends count. With nobody as the banned one the list holds all heroes in this range.
    constexpr std::int32_t first = 1001, last = 2000;
    HeroIds heroes;
    for (const auto& [id, hero] : tables.prop_hero.rows())
        if (id >= first && id <= last && id != banned)
            heroes.push_back(id);
    return heroes;
}

// People have their favourites, a third of the heroes each week, so that nobody is banned twice in a row.
std::int32_t votesFor(const World& world, std::int32_t week, std::int32_t hero)
{
    constexpr std::int32_t most = 20;
    const auto* votes = prop_data::find(world.shared.votes, week);
    const std::int32_t* ofPlayers = votes ? prop_data::find(*votes, hero) : nullptr;
    // Hero 1003 in week 10 has 10030 % 20 = 10 votes, and 20 more as both leave 1 when divided by
    // 3. Hero 1001 has 10 and no more. Before players vote, a favourite has at least 20 and
    // anybody else at most 19.
    return hero * week % most + (hero % 3 == week % 3 ? most : 0) + (ofPlayers ? *ofPlayers : 0);
}

std::int32_t winnerOf(const World& world, std::int32_t week)
{
    const auto votes = [&world, week](std::int32_t hero) { return votesFor(world, week, hero); };
    // Of heroes with equally many votes the first in the table wins, so the same votes give the
    // same winner each time. The list must not be empty.
    return std::ranges::max(heroesBut(world.tables, nobody), {}, votes);
}

DestinyBans bansOf(const World& world, std::int32_t week)
{
    constexpr std::int32_t attributes = 6;
    // A winner is banned in the next week, loses two attributes in the one after and one attribute
    // in the third. For hero 1007, 1007 % 6 = 5, so the two are 5 and, going round, 0. The numbers
    // are places in the list of attributes in muster.
    const std::int32_t weaker = winnerOf(world, week - 2), recovering = winnerOf(world, week - 3);
    return {.ban = {winnerOf(world, week - 1)},
            .ban1 = {recovering, {recovering % attributes}},
            .ban2 = {weaker, {weaker % attributes, (weaker + 1) % attributes}}};
}

HeroIds draw(const Player& player, std::size_t count)
{
    // Last week's winner is left out, the same hero that bansOf gives as banned.
    HeroIds heroes = heroesBut(player.tables, winnerOf(player.world, weekOf(player) - 1));
    for (std::size_t next = 0; next < count; ++next) {
        const auto last = static_cast<std::int64_t>(heroes.size()) - 1;
        // A shuffle that stops after count places. Each swap takes from the part not yet drawn, so
        // no hero comes twice. count must not be greater than the number of heroes.
        std::swap(heroes[next], heroes[static_cast<std::size_t>(randomNumber(static_cast<std::int64_t>(next), last))]);
    }
    heroes.resize(count);
    return heroes;
}

HeroIds offered(const DestinyDay& today)
{
    constexpr std::size_t group = 5;
    // Each pick moves on by a whole group: after two picks the offer is places 10 to 14 of the
    // deck. After five picks nothing is left, so this may be asked only while he chooses.
    const auto first = today.deck.begin() + static_cast<std::ptrdiff_t>(today.selected.size() * group);
    return {first, first + group};
}

void dealHeroes(Player& player)
{
    // Five groups of five, one group for each hero he picks.
    constexpr std::size_t all = 25;
    DestinyDay& today = player.own.arenas.destiny;
    today.deck = draw(player, all);
    // offered counts the picks to find its group, so a new deck must start without any. The old
    // team stays until the fifth pick replaces it.
    today.selected.clear();
    today.info.state = DestinyData::Choosing;
}

void sendInfo(Player& player, const c2s_arena_my_info&)
{
    const DestinyDay& today = player.own.arenas.destiny;
    // Looked up with find, so that asking doesn't add an empty week to his votes.
    const HeroIds* votes = prop_data::find(player.own.arenas.votes, weekOf(player));
    // A copy, so the lists written as JSON go into the message and not into the record of the day.
    s2c_arena_my_info info = today.info;
    info.ban_list = records::toJson(bansOf(player.world, weekOf(player)));
    info.vote_list = records::toJson(votes ? *votes : HeroIds());
    info.selected = records::toJson(today.selected);
    // The field carries two things: the heroes on offer while he chooses, the finished team
    // afterwards.
    if (info.state != DestinyData::NotBought)
        info.team = info.state == DestinyData::Choosing ? records::toJson(offered(today)) : records::toJson(today.team);
    player.send(info);
}

// Today's hours, with both ends included: from 9 to 21 still holds at 21:00:00 and not a second
// later.
bool isBetween(const Player& player, std::int32_t from, std::int32_t to)
{
    const std::int64_t now = player.now();
    return now >= yl::getTodayTimeStamp(player.time(), from) && now <= yl::getTodayTimeStamp(player.time(), to);
}

void sellEntry(Player& player, const c2s_arena_get_elig&)
{
    constexpr std::int32_t price = 100;
    DestinyDay& today = player.own.arenas.destiny;
    if (today.info.state != DestinyData::NotBought)
        return player.refuse("您已经有参赛资格");
    if (!yl::IsWithin(player.time(), sundayNight, fridayNight) || isBetween(player, 18, 22))
        return player.refuse("现在不能购买参赛资格");
    // Paying comes after the other checks, so a refusal costs nothing, and before the deal, so
    // nobody gets a deck without paying.
    if (!player.pay(XIANSHI, price))
        return;
    dealHeroes(player);
    player.send(s2c_arena_get_elig_success{records::toJson(offered(today))});
}

void takeHero(Player& player, const c2s_arena_choose_hero& request)
{
    constexpr std::size_t members = 5;
    DestinyDay& today = player.own.arenas.destiny;
    // The state is asked first, because offered may reach beyond the deck in another state.
    if (today.info.state != DestinyData::Choosing || std::ranges::count(offered(today), request.hero_id) == 0)
        return player.refuse("不能选择这位英杰");
    today.selected.push_back(request.hero_id);
    const std::string selected = records::toJson(today.selected);
    // The pick is already in the list, so this offers the next group. The fifth pick makes the
    // team instead.
    if (today.selected.size() < members)
        return player.send(s2c_arena_choose_hero_result{records::toJson(offered(today)), selected});
    today.team = NewTeam(today.selected);
    today.info.state = DestinyData::Chosen;
    player.send(s2c_arena_choose_hero_finish{selected});
}

// True when each hero has used up his points and the first and last type of the stage lie within
// its limits. In a stage of one type both are the same.
bool isSpread(const HeroPoints& points)
{
    const PointStage& stage = points.Stage();
    return std::ranges::all_of(points.heroes, [&](const HeroPointConfig& hero) {
        const auto isWithin = [&stage](std::int32_t value) { return value >= stage.least && value <= stage.most; };
        return points.Left(hero) == 0 && isWithin(hero[stage.first]) && isWithin(hero[stage.last]);
    });
}

void spreadPoints(Player& player, const c2s_arena_add_point& request)
{
    DestinyDay& today = player.own.arenas.destiny;
    // The request doesn't name a stage. It follows from the team as it is kept, and points is a
    // copy that can be dropped if the request turns out wrong.
    HeroPoints points = BeginStage(today.selected, today.team);
    if (points.CurProgress < HeroPoints::firstStage || points.CurProgress > HeroPoints::lastStage)
        return player.refuse("现在不能分配点数");
    const PointStage& stage = points.Stage();
    // Text that can't be read counts as an empty list, and isSpread then judges the points as they
    // stood.
    for (const PointAllocationItem& item : records::fromJson<std::vector<PointAllocationItem>>(request.content)
                                               .value_or(std::vector<PointAllocationItem>()))
        if (HeroPointConfig* hero = points.find(item.hero_id);
            hero && item.type >= stage.first && item.type <= stage.last && item.num >= 0 && item.num <= stage.most)
            (*hero)[item.type] = stage.least + item.num * stage.step;
    if (!isSpread(points))
        return player.refuse("点数分配有误");
    for (const HeroPointConfig& hero : points.heroes) {
        ArenaHeroPoints& kept = today.team.rows[hero.ID];
        // Only the levels of this stage are written, and the points it has used up are set to 0:
        // those of the hero in the first stage, those of the team in the others.
        if (points.CurProgress == HeroPoints::firstStage) {
            kept.point = 0;
            kept.horse_lv = hero[HeroPointConfig::MountLevel];
            kept.fabao_lv = hero[HeroPointConfig::FaBaoLevel];
        } else if (points.CurProgress == HeroPoints::lastStage) {
            today.team.point.fabao_grade = 0;
            kept.fabao_grade = hero[HeroPointConfig::PinJie];
        } else {
            today.team.point.skill_lv = 0;
            // Kept in full here, unlike the rows of a contest match, which hold tens.
            kept.skill_lv_1 = hero[HeroPointConfig::FirstSkill];
            kept.skill_lv_2 = hero[HeroPointConfig::SecondSkill];
        }
    }
    player.send(s2c_arena_add_point_result{records::toJson(today.team)});
}

void resetPoints(Player& player, const c2s_arena_reset_point&)
{
    constexpr std::int32_t most = 3, price = 50, vipForEach = 5;
    DestinyDay& today = player.own.arenas.destiny;
    if (today.info.state != DestinyData::Chosen || today.info.reset_times >= most)
        return player.refuse("今天不能再重置了");
    // One reset is free for each five VIP levels: with level 10 the first two are free and the
    // third costs 50. pay is reached only when no free one is left.
    if (today.info.reset_times >= player.own.info.vip_lv / vipForEach && !player.pay(XIANSHI, price))
        return;
    ++today.info.reset_times;
    // A new team would lose the places, so they are carried over. The heroes are the same, so the
    // places still fit.
    const auto lineUp = today.team.pos;
    today.team = NewTeam(today.selected);
    today.team.pos = lineUp;
    player.send(s2c_arena_reset_point_result{records::toJson(today.team)});
}

void dealAgain(Player& player, const c2s_arena_reroll&)
{
    constexpr std::int32_t price = 100, vipWhoMayTwice = 4;
    DestinyDay& today = player.own.arenas.destiny;
    const std::int32_t times = today.info.reroll_times.value_or(0);
    // One new deck a day, or two from VIP level 4.
    const bool isLeft = times < (player.own.info.vip_lv < vipWhoMayTwice ? 1 : 2);
    if (today.info.state == DestinyData::NotBought || !isLeft || !isBetween(player, 9, 21))
        return player.refuse("现在不能重置卡组");
    if (!player.pay(XIANSHI, price))
        return;
    today.info.reroll_times = times + 1;
    // He has to choose again even if his team was finished. His victories and defeats of the day
    // stay.
    dealHeroes(player);
    player.send(s2c_error{ReSet});
}

void switchWeapon(Player& player, const c2s_arena_switch_fabao& request)
{
    const prop_data::HeroRow* hero = player.tables.prop_hero.find(request.hero_id);
    const auto kept = player.own.arenas.destiny.team.rows.find(request.hero_id);
    // Weapons count from 0. The hero is looked up first, as his row tells how many there are.
    const bool hasIt = hero && request.fabao_cur >= 0 && request.fabao_cur < std::ssize(hero->fabao);
    if (kept == player.own.arenas.destiny.team.rows.end() || !hasIt)
        return player.refuse("没有这件法宝");
    kept->second.fabao_cur = request.fabao_cur;
    player.send(s2c_error{ChangerFaBaoResult});
}

void setLineUp(Player& player, const c2s_arena_set_team& request)
{
    DestinyTeamRecord& team = player.own.arenas.destiny.team;
    // 0 is an empty place; any other id must be in his team.
    const auto isHis = [&team](std::int32_t id) { return id == 0 || team.rows.contains(id); };
    if (!std::ranges::all_of(request.hero_ids, isHis))
        return player.send(s2c_error{SetBattleTeamError, "阵容设置失败"});
    team.pos = request.hero_ids;
    player.send(s2c_arena_set_team_result{team.pos});
}

void signUpForDestiny(Player& player, const c2s_arena_sign_up&)
{
    constexpr std::int32_t mostVictories = 12, mostDefeats = 3;
    const DestinyDay& today = player.own.arenas.destiny;
    if (!isBetween(player, 9, 21))
        return player.refuse("每天9点到21点可以报名参赛");
    // Either limit ends the day, twelve victories or three defeats.
    if (today.info.win >= mostVictories || today.info.lose >= mostDefeats)
        return player.refuse("您今天的赛事已经结束");
    const bool isReady = BeginStage(today.selected, today.team).CurProgress == DestinyData::ready;
    // The points must be spread to the end, and at least one place must be filled.
    if (!isReady || std::ranges::count(today.team.pos, 0) == std::ssize(today.team.pos))
        return player.refuse("请先设置阵容");
    signUp(player, destinyBattle);
    player.send(s2c_error{SignUpResult});
}

fight::LineUp muster(const Player& player, const DestinyTeamRecord& team)
{
    // bansOf names attributes by their place here, from 0 for hp to 5 for speed, so the order and
    // the number of six must stay the same in both.
    static constexpr std::array attributes{&AttributeSet::hp,   &AttributeSet::atkP, &AttributeSet::atkM,
                                           &AttributeSet::defP, &AttributeSet::defM, &AttributeSet::speed};
    constexpr double weakened = 0.8;
    std::vector<s2c_role_hero> heroes;
    for (const auto& [id, points] : team.rows)
        heroes.push_back(ArenaHero(id, points));
    fight::LineUp lineUp = fight::muster(player.tables, team.pos, heroes, {});
    const DestinyBans bans = bansOf(player.world, weekOf(player));
    // Done on the finished fighters, so the cut is taken from their full attributes: 1000 becomes
    // 800. Empty places are skipped. Both sides come through here, so a rival's hero is weakened
    // as well.
    for (std::optional<fight::Fighter>& fighter : lineUp)
        for (const HeroBanEntry& ban : {bans.ban1, bans.ban2})
            if (fighter && fighter->hero_id == ban.hero_id)
                for (const std::int32_t attribute : ban.attr)
                    fighter->attributes.*attributes.at(static_cast<std::size_t>(attribute)) *= weakened;
    return lineUp;
}

// Somebody who has spread his points evenly. Who strikes stands in front.
DestinyTeamRecord teamOfRival(const Player& player)
{
    constexpr std::size_t members = 5;
    // Drawn as for a player, so the banned hero isn't among them. The team is a new one at each
    // call.
    HeroIds heroes = draw(player, members);
    // Lower types come first and take the first places. The ids come from the table, so each one
    // has a row.
    std::ranges::stable_sort(heroes, {}, [&player](std::int32_t id) { return player.tables.prop_hero.find(id)->type; });
    DestinyTeamRecord team;
    std::ranges::copy(heroes, team.pos.begin());
    for (const std::int32_t id : heroes)
        team.rows[id] = {.horse_lv = 50, .fabao_lv = 50, .fabao_grade = 3, .skill_lv_1 = 50, .skill_lv_2 = 50};
    return team;
}

// Each kind of period that has a ranking, and the number of the one that is now.
std::map<std::int32_t, std::int32_t> periods(const Player& player)
{
    const std::int32_t month = yl::getMonthID(player.time());
    // Adding 2 before the division puts months 1 to 3 into quarter 1 and month 4 into quarter 2.
    return {{weekly, weekOf(player)}, {2, month}, {3, (month + 2) / 3}, {4, yl::getCurYearID(player.time())}};
}

std::int32_t winPoints(s2c_arena_my_info& today)
{
    constexpr std::int32_t mostOfStreak = 9;
    static const std::map<std::int32_t, std::int32_t> extra{{3, 3}, {6, 5}, {9, 7}, {12, 10}};
    const std::int32_t* forVictories = prop_data::find(extra, ++today.win);
    // win is counted before and the streak after, so the first victory of a streak adds nothing
    // for it. Three in a row from the start give 1 + 3 + 2 = 6 for the third; an unbroken twelfth
    // gives 1 + 10 + 9 = 20.
    const std::int32_t points = 1 + (forVictories ? *forVictories : 0) + std::min(today.wins++, mostOfStreak);
    today.score += points;
    return points;
}

void endFight(Player& player, const fight::Outcome& outcome)
{
    constexpr std::int32_t stones = 30;
    s2c_arena_my_info& today = player.own.arenas.destiny.info;
    s2c_battle_end end{.star = outcome.stars(fight::Side::Attacker), .flush_time = player.now()};
    if (end.star > 0) {
        const std::int32_t points = winPoints(today);
        // The same points go into the week, the month, the quarter and the year at once, and a
        // period that isn't there yet starts from 0.
        for (const auto& [type, period] : periods(player))
            player.own.arenas.points[type][period] += points;
        player.gain(XIANSHI, stones);
        end.reward = {{ENUM::OPEARTTYPE::TIANMINGJIFEN, points}, {XIANSHI, stones}};
    } else {
        ++today.lose;
        // A defeat ends the streak, but the victories of the day still count towards the extra
        // points.
        today.wins = 0;
    }
    player.send(end);
}

void takeVote(Player& player, const c2s_arena_vote& request)
{
    constexpr std::size_t most = 3;
    HeroIds& votes = player.own.arenas.votes[weekOf(player)];
    const HeroIds heroes = heroesBut(player.tables, nobody);
    // The hero must be one who can fight here and whom he hasn't voted for this week.
    const bool isNew =
        std::ranges::count(heroes, request.hero_id) > 0 && std::ranges::count(votes, request.hero_id) == 0;
    if (!yl::IsWithin(player.time(), fridayNight, sundayNight) || votes.size() >= most || !isNew)
        return player.refuse("现在不能投票");
    votes.push_back(request.hero_id);
    // His own list limits him to three votes; the shared count is what votesFor adds up, and so
    // what decides the bans of the coming weeks.
    ++player.world.shared.votes[weekOf(player)][request.hero_id];
    player.send(s2c_error{roteSuccess});
}

void sendVotes(Player& player, const c2s_arena_get_vote_rank&)
{
    std::vector<s2c_arena_vote_rank> votes;
    // In the order of the table and not by votes. The votes of the people are included.
    for (const std::int32_t hero : heroesBut(player.tables, nobody))
        votes.push_back({hero, static_cast<double>(votesFor(player.world, weekOf(player), hero))});
    player.send(votes);
}

// Empty if there is no such kind of period.
std::vector<s2c_arena_rank_info> rankingOf(const Player& player, std::int32_t type, std::int32_t period)
{
    // The length of each kind of period in weeks, by which the rivals' points grow.
    static const std::map<std::int32_t, std::int32_t> weeks{{weekly, 1}, {2, 4}, {3, 13}, {4, 52}};
    constexpr std::size_t most = 100;
    std::vector<s2c_arena_rank_info> ranking;
    const std::int32_t* length = prop_data::find(weeks, type);
    if (!length)
        return ranking;
    // Without any points he isn't listed.
    if (const std::int32_t own = player.own.arenas.points[type][period])
        ranking.push_back({player.role.nickname, static_cast<double>(own)});
    for (const Person& rival : rivals())
        ranking.push_back({rival.nickname, static_cast<double>((rival.role_id + period) % 97 * *length)});
    // Stable, so the player, who went in first, stands above rivals with as many points.
    std::ranges::stable_sort(ranking, std::greater(), &s2c_arena_rank_info::value);
    ranking.resize(most);
    return ranking;
}

void sendRanking(Player& player, const c2s_arena_rank_info& request)
{
    const std::vector<s2c_arena_rank_info> ranking = rankingOf(player, request.type, request.time_id);
    // A known kind always gives a hundred rows, so an empty ranking means an unknown one.
    ranking.empty() ? player.refuse("没有这个排行") : player.send(ranking);
}

// Each day ends at ten in the evening, and on Sundays the week.
void endDay(Player& player)
{
    constexpr std::int32_t evening = 22, chest = 3000, pill = 2022;
    static const std::vector<Prize> prizes{{1, {{XIANSHI, 500}, {chest, 3}}},
                                           {2, {{XIANSHI, 400}, {chest, 2}}},
                                           {3, {{XIANSHI, 300}, {chest, 1}}},
                                           {10, {{XIANSHI, 200}, {pill, 5}}}};
    if (!player.hasStruck(evening))
        return;
    // Deck, team, state and counts all go. The points of the rankings are kept elsewhere and stay.
    player.own.arenas.destiny = {};
    // The week in which he was last seen. Only if it isn't the present one is there a finished
    // week to pay for.
    const auto last = static_cast<std::int32_t>(yl::getDestinyTimeThingWeekID({player.own.seen, player.world.clock}));
    const std::vector<s2c_arena_rank_info> all = rankingOf(player, weekly, last);
    const auto own = std::ranges::find(all, player.role.nickname, &s2c_arena_rank_info::nickname);
    // The index counts from 0, a place in the ranking from 1. Who isn't among the hundred gets
    // nothing.
    if (last != weekOf(player) && own != all.end())
        payWeek(player, "天命周赛奖励", own - all.begin() + 1, prizes);
}

} // namespace

void fightInDestiny(Player& player)
{
    // The rival's name and his heroes are found separately: the team is drawn afresh for this
    // battle.
    launch(player, {.type = destinyBattle,
                    .sides = {.attackers = muster(player, player.own.arenas.destiny.team),
                              .defenders = {muster(player, teamOfRival(player))}},
                    .opponent = rivalOf(player).nickname,
                    .end = endFight});
}

void answerDestiny(Requests& requests)
{
    // endDay answers no message but depends on the hour, so it is registered apart from the
    // others.
    requests.withTime(endDay);
    requests.on(sendInfo);
    requests.on(sellEntry);
    requests.on(takeHero);
    requests.on(spreadPoints);
    requests.on(resetPoints);
    requests.on(dealAgain);
    requests.on(switchWeapon);
    requests.on(setLineUp);
    requests.on(signUpForDestiny);
    requests.on(takeVote);
    requests.on(sendVotes);
    requests.on(sendRanking);
}

} // namespace practice
