#pragma once

#include "client/src/network/messages/Sect.h"
#include "client/src/network/messages/War.h"

#include <map>

namespace practice {

// Somebody in a sect: a player, or one of the people.
struct SectMember {
    std::int32_t role_id = 0;
    std::int32_t power = 0;                                             // his rank
    std::int64_t since = 0;                                             // a game day, as all days here
    std::map<std::int64_t, std::map<std::int32_t, std::int64_t>> gifts; // by day and item, for a week
    std::int64_t donated = 0;                                           // the last day
    std::int64_t fought = 0;                                            // with the beast
    std::int32_t saint_type = 0;
    double saint_dmg = 0;                      // his greatest that day
    std::array<std::int32_t, 5> hero_donate{}; // those whom he gives to the war
    FIELDS(role_id, power, since, gifts, donated, fought, saint_type, saint_dmg, hero_donate)
};

struct Sect {
    SectListEntry entry; // but for its leader's name and the number of its members
    std::string notice;
    std::int32_t creator = 0;
    std::string name_creator;
    std::vector<SectMember> members;
    std::vector<std::int32_t> applicants;
    std::vector<SectLogEntry> log;                    // the oldest first
    std::vector<s2c_club_donate_heros_team> warTeams; // but for the names of those who lead them
    FIELDS(entry, notice, creator, name_creator, members, applicants, log, warTeams)
};

} // namespace practice
