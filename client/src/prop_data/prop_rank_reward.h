#pragma once

#include "client/src/prop_data/SharedRows.h"

#include <algorithm>

namespace prop_data {

struct RankReward : RewardEntry {
    static constexpr std::int32_t ShareOfCharge = 2; // `num` is in percent, of ingots in tenths of a percent

    std::int32_t type = 0;

    template <class Self, class Visitor>
    static void visit(Self& self, Visitor&& visitor)
    {
        RewardEntry::visit(self, visitor);
        visitor(std::string_view("type"), self.type);
    }
};

// What a band of a ranking list pays. Its key is the first rank of the band.
struct RankRewardRow {
    std::vector<RankReward> reward;
    FIELDS(reward)
};

struct RankBand {
    std::int32_t StartRank = 0;
    std::int32_t EndRank = 0;
    const RankRewardRow* row = nullptr;
};

// The bands of one ranking kind, best ranks first. Each ends before the next one starts.
inline std::vector<RankBand> RankBands(std::int32_t kind, const std::map<std::int32_t, RankRewardRow>& rows)
{
    std::vector<RankBand> bands;
    std::int32_t end = kind == 1 ? 10000 : kind == 2 ? 1000 : 100;
    for (auto band = rows.rbegin(); band != rows.rend(); ++band) {
        bands.push_back({band->first, end, &band->second});
        end = band->first - 1;
    }
    std::reverse(bands.begin(), bands.end());
    return bands;
}

} // namespace prop_data
