#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <string>

// What keeps the conversation with the game server going, and what the server says of the player at its start.

struct c2s_heartbeat {
    FIELDS()
};

struct s2c_heartbeat {
    std::int32_t timestamp = 0;
    FIELDS(timestamp)
};

struct c2s_login {
    std::int32_t id_account = 0;
    std::int32_t id_role = 0;
    std::string account_token;
    FIELDS(id_account, id_role, account_token)
};

struct s2c_error {
    static constexpr std::int32_t firstResult = 10000; // from here on, codes answer a request of some screen

    std::int32_t code = 0;
    std::string msg;
    FIELDS(code, msg)
};

struct s2c_json {
    std::int32_t code = 0;
    std::string json;
    FIELDS(code, json)
};

struct s2c_role_info {
    std::int32_t role_id = 0;
    std::int32_t game_id = 0;
    std::string nickname;
    std::int32_t level = 0;
    std::int32_t exp = 0;
    std::int32_t gender = 0;
    std::int32_t vip_lv = 0;
    std::int32_t recommend_id = 0;
    std::int32_t guide_id = 0;
    std::int32_t charge_sum = 0;
    std::int32_t deposit = 0;
    std::int32_t charge_sum_r = 0;
    std::string charge_text;
    std::int32_t charge_reward_progress = 0;
    std::int32_t vitality = 0;
    std::int32_t vitality_max = 0;
    std::int32_t vitality_time = 0;
    double lingshi = 0;
    std::int32_t yuanbao = 0;
    std::int32_t yuanbao_locked = 0;
    std::int32_t xianshi = 0;
    std::int32_t qiyun = 0;
    std::int32_t jjjf = 0;
    std::int32_t lbsp = 0;
    double team_power_max = 0;
    FIELDS(role_id, game_id, nickname, level, exp, gender, vip_lv, recommend_id, guide_id, charge_sum, deposit,
           charge_sum_r, charge_text, charge_reward_progress, vitality, vitality_max, vitality_time, lingshi, yuanbao,
           yuanbao_locked, xianshi, qiyun, jjjf, lbsp, team_power_max)
};
