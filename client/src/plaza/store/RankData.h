#pragma once

#include "client/src/plaza/store/StoreSubject.h"

#include <map>
#include <span>
#include <string>

struct s2c_rank_hero;
struct s2c_rank_info;

struct RankRow {
    std::int32_t RoleId = 0;
    std::string name; // of the player or sect, or all that is told of a hero
    double value = 0;
};

// A ranking, page after page as far as it has been asked for.
struct Ranking {
    static constexpr std::int32_t notRanked = -1;

    std::int32_t SelfRank = notRanked;
    std::int32_t RankPage = 0;            // the last one that came, from 0
    std::int32_t before = 0;              // the place before its first one
    std::map<std::int32_t, RankRow> rows; // by place

    std::int32_t LengthOfPage() const; // of the last one
};

// The rankings that the player has looked at.
class RankData final : public StoreSubject {
public:
    explicit RankData(Store& store);

    void OnInitData() override;

    std::int32_t RankType = 0; // ENUM.RANKTYPE of the one that came last; 0 if there was nothing in it
    const Ranking& Of(std::int32_t type) const;

private:
    void RankDataHandle(std::span<const s2c_rank_info> reply);
    void TopYingjieRankDataHandle(std::span<const s2c_rank_hero> reply);

    std::map<std::int32_t, Ranking> rankings;
};
