/*
 * Stores the heroes given to the sect war and the teams made of them, and answers questions about
 * both. The two setters replace their lists as a whole and independently, so a team can name a
 * hero that HeroList doesn't have; the queries have to allow for that. Heroes go by a combined id
 * of role and hero, from which OwnerOf gets the giver back.
 */
#include "client/src/plaza/store/WarTeams.h"

#include "client/src/plaza/rules/yl/Cultivation.h"

#include <algorithm>
#include <functional>
#include <iterator>
#include <tuple>

void WarTeams::setDateHeroData(const prop_data::szCurList& tables, std::span<const s2c_club_donate_heros_info> rows)
{
    HeroList.clear();
    for (const s2c_club_donate_heros_info& row : rows) {
        // Role 7 with hero 12 becomes 70012. The sum is made in 64 bits because a role id above
        // some 214,000 would overflow 32. A second row for the same pair overwrites the first.
        HeroRecord& hero = HeroList[std::int64_t{row.role_id} * 10'000 + row.hero_id];
        hero.ID = row.hero_id;
        hero.name = yl::HeroName(tables, row.hero_id);
        hero.Lever = row.level.value_or(0);
        hero.StarGrade = row.star;
        hero.quality = row.grade;
        hero.boundry = row.jingjie;
        hero.Power = row.power;
    }
}

const HeroRecord* WarTeams::getHeroData1(std::int64_t id) const
{
    const auto found = HeroList.find(id);
    return found == HeroList.end() ? nullptr : &found->second;
}

std::vector<std::int64_t> WarTeams::FreeHeroes() const
{
    std::vector<std::int64_t> heroes;
    for (const auto& [id, hero] : HeroList) {
        const auto hasHim = [id = id](const SectWarTeamRecord& team) {
            return std::ranges::find(team.team, id) != team.team.end();
        };
        // Teams without a leader count too, so their heroes aren't free.
        if (std::ranges::none_of(teams, hasHim))
            heroes.push_back(id);
    }
    return Grouped(std::move(heroes));
}

std::vector<std::int64_t> WarTeams::HeroesLedBy(std::int32_t owner) const
{
    std::vector<std::int64_t> heroes;
    for (const SectWarTeamRecord& team : teams)
        if (team.role_id == owner)
            std::ranges::copy_if(team.team, std::back_inserter(heroes),
                                 [this](std::int64_t id) { return getHeroData1(id); });
    return Grouped(std::move(heroes));
}

// Those of one member stand together, and he who has given the strongest comes first.
std::vector<std::int64_t> WarTeams::Grouped(std::vector<std::int64_t> heroes) const
{
    std::map<std::int32_t, double> strongest;
    for (const std::int64_t id : heroes)
        strongest[OwnerOf(id)] = std::max(strongest[OwnerOf(id)], HeroList.at(id).Power);
    std::ranges::stable_sort(heroes, std::greater(), [&](std::int64_t id) {
        // If role 7 gave heroes of power 100 and 900 and role 8 one of 500, the order is 900, 100,
        // 500. The owner in the middle keeps members with equally strong best heroes from being
        // mixed.
        return std::tuple(strongest[OwnerOf(id)], OwnerOf(id), HeroList.at(id).Power);
    });
    return heroes;
}

std::vector<SectWarTeamRecord> WarTeams::MyTeamData() const
{
    std::vector<SectWarTeamRecord> sorted = teams;
    std::ranges::stable_sort(sorted, {}, &SectWarTeamRecord::team_id);
    return sorted;
}

std::vector<SectWarTeamRecord> WarTeams::ThisJoinMember() const
{
    std::vector<SectWarTeamRecord> led;
    std::ranges::copy_if(teams, std::back_inserter(led),
                         [](const SectWarTeamRecord& team) { return team.role_id > 0; });
    return led;
}

const SectWarTeamRecord* WarTeams::TeamOf(std::int32_t team_id) const
{
    // The pointer leads into teams and is lost when setDateTeamData replaces them.
    const auto found = std::ranges::find(teams, team_id, &SectWarTeamRecord::team_id);
    return found == teams.end() ? nullptr : &*found;
}

double WarTeams::PowerOf(const SectWarTeamRecord& team) const
{
    double power = 0;
    // Heroes that aren't known add nothing.
    for (const std::int64_t id : team.team)
        if (const HeroRecord* hero = getHeroData1(id))
            power += hero->Power;
    return power;
}

std::int32_t WarTeams::MyTeamCount() const
{
    const auto hasHero = [this](const SectWarTeamRecord& team) {
        return std::ranges::any_of(team.team, [this](std::int64_t id) { return getHeroData1(id); });
    };
    return static_cast<std::int32_t>(std::ranges::count_if(teams, hasHero));
}

std::int32_t WarTeams::getTeamID() const
{
    // The lowest free number, counted from 0: with teams 0, 1 and 3 it is 2.
    std::int32_t team_id = 0;
    while (TeamOf(team_id))
        ++team_id;
    return team_id;
}

std::vector<std::int32_t> WarTeams::Members() const
{
    std::vector<std::int32_t> members;
    for (const auto& [id, hero] : HeroList)
        members.push_back(OwnerOf(id));
    for (const SectWarTeamRecord& team : teams)
        members.push_back(team.role_id);
    // unique only removes neighbours that are equal, so the sort must come first.
    std::ranges::sort(members);
    const auto repeated = std::ranges::unique(members);
    members.erase(repeated.begin(), repeated.end());
    return members;
}
