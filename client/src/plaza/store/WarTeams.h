#pragma once

#include "client/src/network/messages/War.h"
#include "client/src/plaza/rules/HeroRecord.h"

#include <map>
#include <span>
#include <vector>

namespace prop_data {
struct szCurList;
}

using SectWarTeamRecord = s2c_club_donate_heros_team;

// Who has given a hero, by the id that he has here.
constexpr std::int32_t OwnerOf(std::int64_t id)
{
    return static_cast<std::int32_t>(id / 10'000);
}

// The heroes whom the members of the sect have given to its war, and the teams that fight there with them. Each team is
// led on the field by one of the members, its owner.
class WarTeams {
public:
    void setDateHeroData(const prop_data::szCurList& tables, std::span<const s2c_club_donate_heros_info> rows);
    void setDateTeamData(std::span<const SectWarTeamRecord> rows) { teams.assign(rows.begin(), rows.end()); }

    // By role id * 10000 + hero id, as everywhere here.
    const HeroRecord* getHeroData1(std::int64_t id) const;
    bool HasHeroes() const { return !HeroList.empty(); }
    std::vector<std::int64_t> FreeHeroes() const; // who are in no team
    std::vector<std::int64_t> HeroesLedBy(std::int32_t owner) const;

    std::vector<SectWarTeamRecord> MyTeamData() const; // in the order of their numbers
    std::vector<SectWarTeamRecord> ThisJoinMember() const;
    const SectWarTeamRecord* TeamOf(std::int32_t team_id) const;
    double PowerOf(const SectWarTeamRecord& team) const;
    std::int32_t MyTeamCount() const;          // of those that have a hero
    std::int32_t getTeamID() const;            // that no team has
    std::vector<std::int32_t> Members() const; // who have given a hero, or lead a team

private:
    std::vector<std::int64_t> Grouped(std::vector<std::int64_t> heroes) const;

    std::map<std::int64_t, HeroRecord> HeroList;
    std::vector<SectWarTeamRecord> teams; // as the server told them
};
