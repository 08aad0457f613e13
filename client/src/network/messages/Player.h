#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <optional>
#include <string>

// What the server tells of the player beside his role record. A `refresh` is a JSON text of partial rows.

struct c2s_check_order {
    FIELDS()
};

struct s2c_check_order_result {
    std::int32_t result = 0; // 1 or 2: what he paid for while he was away has been delivered
    std::string refresh;
    FIELDS(result, refresh)
};

struct s2c_data_refresh {
    std::string json;
    FIELDS(json)
};

struct s2c_role_config {
    std::uint8_t battle_auto = 0;
    FIELDS(battle_auto)
};

// Today's three free gifts of stamina, each 1 once it is claimed.
struct s2c_daily_vita_state {
    std::uint8_t vita_1 = 0;
    std::uint8_t vita_2 = 0;
    std::uint8_t vita_3 = 0;
    std::optional<std::int32_t> skip_times;
    std::optional<std::int32_t> clear_times;
    FIELDS(vita_1, vita_2, vita_3, skip_times, clear_times)
};

struct c2s_get_free_vita {
    FIELDS()
};

struct s2c_daily_vita_result {
    std::int32_t result = 0;
    std::string refresh;
    FIELDS(result, refresh)
};

// s2c_error tells whether the name or the gender has been changed.
struct c2s_modify_nickname {
    std::string nickname;
    FIELDS(nickname)
};

struct c2s_modify_gender {
    FIELDS()
};

struct c2s_get_nickname_list {
    std::string id_list; // JSON
    FIELDS(id_list)
};

struct s2c_role_info_nickname {
    std::int32_t role_id = 0;
    std::string nickname;
    FIELDS(role_id, nickname)
};

struct c2s_get_halo {
    FIELDS()
};

// Ids in square brackets, and what they add in units of 1/100000.
struct s2c_get_halo {
    std::string halo;
    std::int32_t haloAdd = 0;
    std::string leader;
    std::int32_t leaderAdd = 0;
    FIELDS(halo, haloAdd, leader, leaderAdd)
};

struct c2s_acc_wechat_bind_phone_apply {
    std::string phone;
    FIELDS(phone)
};

struct c2s_acc_wechat_bind_phone {
    std::string phone;
    std::string smscode;
    FIELDS(phone, smscode)
};

// Who has brought the player into the game, and whom he has brought.
struct s2c_my_recommend {
    std::int32_t game_id = 0;
    std::string nickname;
    FIELDS(game_id, nickname)
};

struct s2c_recommend_info {
    std::int32_t game_id = 0;
    std::int32_t level = 0;
    std::int32_t charge_sum = 0;
    std::string nickname;
    FIELDS(game_id, level, charge_sum, nickname)
};
