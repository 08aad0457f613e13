#pragma once

#include "base/src/records/Fields.h"
#include "client/src/network/NetData.h"

#include <cstdint>
#include <string>

// A battle that was fought, on the ladder or for a place in a cave.

struct FoughtBattle {
    static constexpr std::int32_t none = -1; // ends the list
    enum : std::int32_t { Attacked = 1, Defended = 2 };

    std::int32_t record_id = 0;
    std::int32_t create_at = 0;
    std::int32_t role_id = 0;
    std::string name;
    std::int32_t type = 0; // what the player did
    FIELDS(record_id, create_at, role_id, name, type)
};

struct c2s_battle_rank_info {
    FIELDS()
};

struct s2c_battle_rank_info {
    std::int32_t rank = 0;
    std::int32_t skip_times = 0;
    std::int32_t free_times = 0;
    std::int32_t buy_times = 0;
    std::int32_t allow_timestamp = 0;
    FIELDS(rank, skip_times, free_times, buy_times, allow_timestamp)
};

struct c2s_battle_rank_list {
    FIELDS()
};

struct s2c_battle_rank_list {
    std::int32_t rank = 0;
    std::int32_t role_id = 0;
    std::string nickname;
    double power = 0;
    FIELDS(rank, role_id, nickname, power)
};

struct c2s_battle_rank_operate {
    std::int32_t type = 0;
    FIELDS(type)
};

struct c2s_battle_rank_launch {
    static constexpr Channel channel = MSG_TYPE_Battle;
    enum : std::int32_t { Ladder = 1, Cave = 2 };

    std::int32_t type = 0;
    std::int32_t target_id = 0;
    FIELDS(type, target_id)
};

struct c2s_get_rank_record_list {
    FIELDS()
};

struct s2c_rank_record_list : FoughtBattle {};

struct c2s_battle_rank_record {
    static constexpr Channel channel = MSG_TYPE_Battle;
    std::int32_t record_id = 0;
    FIELDS(record_id)
};
