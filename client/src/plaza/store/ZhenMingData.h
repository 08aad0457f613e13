#pragma once

#include "client/src/plaza/store/StoreSubject.h"

struct s2c_arena_r_my_info;

// The player's matches and points in the ZhenMing arena.
class ZhenMingData final : public StoreSubject {
public:
    explicit ZhenMingData(Store& store);

    void OnInitData() override;

    static constexpr std::int32_t coin = 52; // what he pays with in its shop

    std::int32_t BattleCount = 0; // today
    std::int32_t Score = 0;       // points that he has won this week
    std::int32_t Score_d = 0;     // and today

private:
    void setServerData(const s2c_arena_r_my_info& info);
};
