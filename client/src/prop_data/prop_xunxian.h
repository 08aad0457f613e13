#pragma once

#include "base/src/records/Fields.h"

#include <array>
#include <cstdint>
#include <vector>

namespace prop_data {

// Visits to an immortal who may join the player. Times in seconds; `jingjie` is the lowest and the highest realm met.
struct VisitRules {
    std::int32_t coolingtime = 0;
    std::int32_t dayfreecount = 0;
    std::int32_t daybuycount = 0;
    std::vector<std::int32_t> heroList;
    std::array<std::int32_t, 2> jingjie{};
    FIELDS(coolingtime, dayfreecount, daybuycount, heroList, jingjie)
};

// Card draws, one or ten at a time, for immortal stones.
struct DrawRules {
    std::int32_t coolingtime = 0;
    std::int32_t cost = 0;
    std::int32_t costbyten = 0;
    std::vector<std::int32_t> heroList;
    std::array<std::int32_t, 2> jingjie{};
    FIELDS(coolingtime, cost, costbyten, heroList, jingjie)
};

struct XunxianTable {
    VisitRules visits; // `visit` in the file
    DrawRules gacha;
    std::vector<std::int32_t> hero_allow;

    template <class Self, class Visitor>
    static void visit(Self& self, Visitor&& visitor)
    {
        using namespace std::string_view_literals;
        visitor("visit"sv, self.visits);
        visitor("gacha"sv, self.gacha);
        visitor("hero_allow"sv, self.hero_allow);
    }
};

} // namespace prop_data
