#pragma once

#include "client/src/network/messages/Ladder.h"

#include <algorithm>
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

// A past battle with another player, which can be heard again.
struct BattleRecordRow {
    std::int32_t ID = 0;
    std::int64_t CreateAt = 0;
    std::string EnemyName;
    std::int32_t type = 0; // FoughtBattle::Attacked or Defended

    // What the server tells of them, the newest first.
    template <class Battles>
    static std::vector<BattleRecordRow> Read(const Battles& battles)
    {
        std::vector<BattleRecordRow> rows;
        for (const FoughtBattle& battle : battles) {
            if (battle.record_id == FoughtBattle::none)
                break;
            rows.push_back({battle.record_id, battle.create_at, battle.name, battle.type});
        }
        std::ranges::stable_sort(rows, std::greater(), &BattleRecordRow::CreateAt);
        return rows;
    }
};
