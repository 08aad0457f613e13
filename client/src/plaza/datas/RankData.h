#pragma once

#include "client/src/plaza/models/StoreSubject.h"

#include <span>
#include <string>
#include <vector>

struct s2c_rank_info;

struct RankRow {
    std::int32_t rank = 0;
    std::int32_t RoleId = 0;
    std::string nickname;
    double RankValue = 0;
    std::int32_t RankPage = 0;
    std::string description; // as the player hears it
};

struct RankPageInfo {
    std::int32_t RankType = 0;  // ENUM.RANKTYPE
    std::int32_t SelfRank = -1; // -1: the player is not in it
    double SelfRankValue = 0;
    std::int32_t RankPage = 0; // from 0
};

// The ranking that was asked for last, one page of a hundred players.
class RankData final : public StoreSubject {
public:
    explicit RankData(Store& store);

    void OnInitData() override;

    RankPageInfo RankItem;
    std::vector<RankRow> WanXianRankItems;

private:
    void RankDataHandle(std::span<const s2c_rank_info> ranking);
};
