/*
 * Asks for the state of the caves, enters one and lists and replays the fights over them; a cave
 * goes by its dt_id, a recorded fight by its record_id.
 */
#pragma once

#include "base/src/records/Fields.h"
#include "client/src/network/NetData.h"
#include "client/src/network/messages/Ladder.h"

#include <cstdint>
#include <optional>

struct c2s_get_my_dongtian {
    FIELDS()
};

struct s2c_single_dongtian_state {
    std::int32_t dt_id = 0; // 0 or less: in no cave
    std::int32_t enter_time = 0;
    std::optional<std::int32_t> allow_fight_time;
    FIELDS(dt_id, enter_time, allow_fight_time)
};

struct c2s_get_dongtian_state {
    FIELDS()
};

struct s2c_dongtian_state {
    std::int32_t dt_id = 0;
    std::int32_t num = 0;
    FIELDS(dt_id, num)
};

struct c2s_enter_dongtian {
    std::int32_t dt_id = 0;
    FIELDS(dt_id)
};

struct s2c_enter_dongtian_result : s2c_single_dongtian_state {
    static constexpr std::int32_t Refused = -1;
    static constexpr std::int32_t Full = 0; // he must fight

    // Any result but -1 and 0 counts, so 1 is an entry; a message not yet filled holds Full and is
    // none.
    bool HasEntered() const { return result != Refused && result != Full; }

    std::int32_t result = Full;
    // Names the inherited members again, because this list takes the place of the base's.
    FIELDS(result, dt_id, enter_time, allow_fight_time)
};

struct c2s_get_dongtian_record_list {
    FIELDS()
};

struct s2c_dongtian_record_list : FoughtBattle {};

struct c2s_battle_dongtian_record {
    static constexpr Channel channel = MSG_TYPE_Battle;
    std::int32_t record_id = 0;
    FIELDS(record_id)
};
