#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <map>
#include <utility>
#include <vector>

namespace practice {

// A team that goes to the island, of players and people.
struct IslandTeam {
    static constexpr std::size_t size = 3;

    std::int32_t id = 0;
    std::int32_t leader = 0;
    std::vector<std::int32_t> members;
    std::vector<std::int32_t> applicants;
    std::vector<std::int32_t> invited;
    FIELDS(id, leader, members, applicants, invited)
};

// The island, while teams are on it.
struct Island {
    using Place = std::pair<std::int32_t, std::int32_t>;
    struct Visit {
        Place place;
        std::int32_t kept = 0; // points that nobody can take
        std::int32_t loot = 0; // and those that another team can win
        std::int32_t score() const { return kept + loot; }
    };

    std::int64_t opened = 0;              // 0: nobody has gathered
    std::map<std::int32_t, Visit> visits; // by team
    std::map<Place, std::int32_t> chests; // what is in each
};

} // namespace practice
