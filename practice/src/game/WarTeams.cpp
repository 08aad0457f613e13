/*
 * Keeps the teams that a sect sends to war and turns them into line-ups. Members offer heroes by
 * giveHeroes, setTeam puts offered ones into teams, and setOwner names who leads each. A team
 * stores only combined ids of giver and hero, while givenTo works out afresh who is on offer
 * whenever a list, a check or a line-up needs it. So a hero who is withdrawn drops out of the
 * line-up without any change to the team.
 */
#include "practice/src/game/WarTeams.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/SectRules.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Sects.h"
#include "practice/src/game/fight/Muster.h"

#include <algorithm>
#include <cmath>
#include <set>

namespace practice {

namespace {

using namespace ENUM::MESSAGECODE;
using WarTeam = s2c_club_donate_heros_team;

// A hero who has been given to the war.
struct Given {
    std::int32_t role_id;
    s2c_role_hero hero;
    double power;

    // One number for giver and hero, unique as long as hero ids stay below 10000: role 12 with
    // hero 345 gives 120345. The widening comes before the product, which could otherwise overflow
    // 32 bits.
    std::int64_t id() const { return std::int64_t{role_id} * 10'000 + hero.hero_id; }
};

// A player gives whom he has chosen, one of the people his first two.
std::vector<Given> givenTo(World& world, const Sect& sect)
{
    constexpr std::size_t ofPeople = 2;
    std::vector<Given> all;
    for (const SectMember& member : sect.members) {
        if (const std::optional<Player> player = world.player(member.role_id)) {
            // Ids for which he has no hero are left out.
            for (const std::int32_t id : member.hero_donate)
                if (const s2c_role_hero* hero = player->hero(id))
                    all.push_back({member.role_id, *hero, powerOf(*player, *hero)});
        } else if (const Person* person = findPerson(member.role_id)) {
            std::vector<s2c_role_hero> heroes = fight::heroesOfRival(world.tables, person->role_id, person->level);
            // The smaller of both sizes, since resize would otherwise add blank heroes to a short
            // list.
            heroes.resize(std::min(heroes.size(), ofPeople));
            for (const s2c_role_hero& hero : heroes)
                all.push_back({member.role_id, hero, std::floor(fight::muster(world.tables, hero).power)});
        }
    }
    return all;
}

void sendTeams(Player& player, const c2s_club_get_donate_heros&)
{
    const Sect* sect = mySect(player).sect;
    if (!sect)
        return;
    std::vector<s2c_club_donate_heros_info> heroes;
    for (const Given& given : givenTo(player.world, *sect))
        heroes.push_back({.role_id = given.role_id,
                          .nickname = nameOf(player.world, given.role_id),
                          .hero_id = given.hero.hero_id,
                          .jingjie = given.hero.jingjie,
                          .power = given.power,
                          .star = given.hero.star,
                          .grade = given.hero.grade,
                          .level = given.hero.level});
    player.send(heroes);
    // The names go into a copy, so the stored teams stay untouched and a changed name shows at the
    // next request.
    std::vector<WarTeam> teams = sect->warTeams;
    for (WarTeam& team : teams)
        team.nickname = nameOf(player.world, team.role_id);
    player.send(teams);
}

void giveHeroes(Player& player, const c2s_club_set_donate_hero& request)
{
    SectMember* member = mySect(player).member;
    if (!member)
        return;
    // 0 is an empty position. A single id that isn't his refuses the whole request, and the old
    // list stays.
    if (!std::ranges::all_of(request.hero_ids, [&player](std::int32_t id) { return id == 0 || player.hero(id); }))
        return player.refuse("您没有这位英杰");
    member->hero_donate = request.hero_ids;
    player.send(s2c_error{.code = donate_heroSuccess});
}

// The leaders of the sect make a team of any heroes that are in no other one, or dissolve it. Who leads it may only
// change its positions.
void setTeam(Player& player, const c2s_club_set_team& request)
{
    constexpr std::ptrdiff_t mostHeroes = 5;
    const auto [sect, member] = mySect(player);
    if (!sect)
        return;
    std::vector<WarTeam>& teams = sect->warTeams;
    const auto team = std::ranges::find(teams, request.team_id, &WarTeam::team_id);
    const bool isNew = team == teams.end(), isLeader = May(member->power, SectRight::PrepareWar);
    // The order matters: team is looked into only when it isn't new, as there is nothing behind
    // the end of the list.
    if (!isLeader && (isNew || team->role_id != player.role.role_id))
        return player.refuse("您没有权限");
    // What may go into this team: for leaders of the sect all that is given, for who leads the
    // team only what is in it and still given. The heroes of other teams are then taken out.
    std::set<std::int64_t> free;
    for (const Given& given : givenTo(player.world, *sect))
        if (isLeader || std::ranges::count(team->team, given.id()) > 0)
            free.insert(given.id());
    for (const WarTeam& other : teams)
        if (other.team_id != request.team_id)
            for (const std::int64_t id : other.team)
                free.erase(id);
    const auto heroes = std::ssize(request.role_hero_ids) - std::ranges::count(request.role_hero_ids, 0);
    // Each erase uses an id up, so the same hero twice in one request fails the second time.
    const bool areFree =
        std::ranges::all_of(request.role_hero_ids, [&free](std::int64_t id) { return id == 0 || free.erase(id) > 0; });
    // Half as many teams as members, rounded up: 7 members may have 4. At the limit the existing
    // teams can still be changed.
    const bool isOneTooMany = isNew && teams.size() >= (sect->members.size() + 1) / 2;
    // An empty list is how leaders of the sect dissolve a team; for a new team, or from anybody
    // else, it is refused.
    if (!areFree || isOneTooMany || heroes > mostHeroes || (heroes == 0 && (isNew || !isLeader)) || request.team_id < 0)
        return player.refuse("编队失败");
    if (heroes == 0)
        teams.erase(team);
    else if (isNew)
        teams.push_back({.team_id = request.team_id, .team = request.role_hero_ids});
    else
        team->team = request.role_hero_ids;
    player.send(s2c_error{.code = SetClubTeamSuccess});
}

// Nobody leads two of them.
void setOwner(Player& player, const c2s_club_set_team_owner& request)
{
    const auto [sect, member] = mySect(player);
    if (!sect)
        return;
    const auto team = std::ranges::find(sect->warTeams, request.team_id, &WarTeam::team_id);
    // He must be a member and lead none of the teams, this one included, so naming the same leader
    // again is refused.
    const bool isFree = std::ranges::count(sect->members, request.role_id, &SectMember::role_id) > 0 &&
                        std::ranges::count(sect->warTeams, request.role_id, &WarTeam::role_id) == 0;
    if (!May(member->power, SectRight::PrepareWar) || team == sect->warTeams.end() || (request.role_id > 0 && !isFree))
        return player.refuse("设置失败");
    // 0 or less takes the leader away; it is kept as 0, which warMembers passes over.
    team->role_id = std::max(request.role_id, 0);
    player.send(s2c_error{.code = CanceTeamSuccess});
}

fight::LineUp strongest(const Player& player)
{
    // A copy is sorted, so his own list keeps its order.
    std::vector<s2c_role_hero> heroes = player.own.heroes;
    std::ranges::sort(heroes, std::greater(), [&player](const s2c_role_hero& hero) { return powerOf(player, hero); });
    // The strongest five fill the first positions; the sixth always stays 0.
    std::array<std::int32_t, 6> hero_ids{};
    for (std::size_t position = 0; position < std::min<std::size_t>(heroes.size(), 5); ++position)
        hero_ids[position] = heroes[position].hero_id;
    return fight::muster(player.tables, hero_ids, player.own.heroes, player.own.runes);
}

} // namespace

// Teams without a leader don't count. If none has one, all members may fight, even though teams
// exist.
std::vector<std::int32_t> warMembers(const Sect& sect)
{
    std::vector<std::int32_t> all;
    for (const WarTeam& team : sect.warTeams)
        if (team.role_id > 0)
            all.push_back(team.role_id);
    if (all.empty())
        for (const SectMember& member : sect.members)
            all.push_back(member.role_id);
    return all;
}

// It tries three ways in turn: the team he leads, then for one of the people what musterRival
// gives for his level, then a player's strongest five. The first comes to nothing if he leads no
// team or its heroes are no longer given. The last takes for granted that world.player finds
// role_id.
fight::LineUp warLineUp(World& world, std::int32_t role_id)
{
    fight::LineUp lineUp;
    if (const Sect* sect = membershipOf(world, role_id).sect) {
        const auto team = std::ranges::find(sect->warTeams, role_id, &WarTeam::role_id);
        if (team != sect->warTeams.end())
            for (const Given& given : givenTo(world, *sect))
                if (const auto place = std::ranges::find(team->team, given.id()); place != team->team.end()) {
                    // The runes are those of the giver, not of who leads the team; one of the
                    // people brings none.
                    const std::optional<Player> player = world.player(given.role_id);
                    // The index in the team is the position in the line-up, so a withdrawn hero
                    // leaves a gap and the others don't move up.
                    lineUp.at(static_cast<std::size_t>(place - team->team.begin())) = fight::muster(
                        world.tables, given.hero, player ? player->own.runes : std::vector<s2c_role_rune>{});
                }
    }
    if (fight::isSet(lineUp))
        return lineUp;
    if (const Person* person = findPerson(role_id))
        return fight::musterRival(world.tables, role_id, person->level);
    return strongest(*world.player(role_id));
}

void answerWarTeams(Requests& requests)
{
    requests.on(sendTeams);
    requests.on(giveHeroes);
    requests.on(setTeam);
    requests.on(setOwner);
}

} // namespace practice
