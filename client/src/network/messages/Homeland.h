/*
 * Covers a player's homeland: its level, its lands, its workshop and its logs.
 * c2s_homeland_my_info fetches the whole state, and c2s_homeland_farm_get one land by role_id and
 * farmType. Upgrades, work on a field, planting and the workshop are requests of their own, and
 * each answer has a result that must be looked at before the rest is used. These answers also
 * bring a refresh text.
 */
#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <optional>
#include <string>

struct c2s_homeland_my_info {
    // May stay unset, whereas c2s_homeland_info below always has a role_id, 0 if nobody sets it.
    std::optional<std::int32_t> role_id;
    FIELDS(role_id)
};

// The lands and the workshop are JSON texts.
struct s2c_homeland_my_info {
    std::int32_t level = 0;
    std::int32_t fame = 0;
    std::int32_t fatigue = 0;
    std::string farm;
    std::string pasture;
    std::string vein;
    std::string process_info;
    FIELDS(level, fame, fatigue, farm, pasture, vein, process_info)
};

struct c2s_homeland_upgrade {
    FIELDS()
};

struct s2c_homeland_upgrade_result {
    std::int32_t result = 0;
    std::int32_t level = 0;
    std::string refresh;
    FIELDS(result, level, refresh)
};

struct c2s_homeland_info {
    std::int32_t role_id = 0;
    FIELDS(role_id)
};

struct s2c_homeland_info {
    std::string nickname;
    std::int32_t level = 0;
    std::int32_t fame = 0;
    FIELDS(nickname, level, fame)
};

struct c2s_homeland_farm_get {
    std::int32_t role_id = 0;
    std::int32_t farmType = 0;
    FIELDS(role_id, farmType)
};

struct s2c_homeland_farm_detail {
    std::string detail; // JSON
    FIELDS(detail)
};

struct c2s_homeland_farm_upgrade {
    std::int32_t type = 0;
    FIELDS(type)
};

struct s2c_homeland_farm_upgrade_result {
    std::int32_t result = 0;
    std::int32_t level = 0;
    std::string upgradeNeed; // JSON
    std::string refresh;
    FIELDS(result, level, upgradeNeed, refresh)
};

// The first row of a log is its header.
struct HomelandLogRow {
    std::int32_t opType = 0;
    std::int32_t role_id = 0;
    std::string nickname;
    std::int32_t field_lv = 0;
    std::int32_t plant_id = 0;
    std::int32_t num = 0;
    std::string param; // JSON
    std::int32_t timestamp = 0;
    FIELDS(opType, role_id, nickname, field_lv, plant_id, num, param, timestamp)
};

struct c2s_homeland_opLog {
    std::int32_t farmType = 0;
    FIELDS(farmType)
};

// Same rows as s2c_homeland_opLog_vein, but a separate type, so that the two logs can be told
// apart on arrival.
struct s2c_homeland_opLog : HomelandLogRow {};

struct c2s_homeland_opLog_vein {
    std::int32_t farmType = 0;
    FIELDS(farmType)
};

struct s2c_homeland_opLog_vein : HomelandLogRow {};

struct c2s_homeland_slave_life {
    std::int32_t role_id = 0;
    FIELDS(role_id)
};

struct s2c_homeland_slave_life {
    std::int32_t type = 0;
    std::int32_t result = 0;
    std::int32_t timestamp = 0;
    std::string nickname_old;
    FIELDS(type, result, timestamp, nickname_old)
};

// One request for many kinds of work, told apart by type. The answer has OpType and field_id again
// but no farmType, so the sender must remember which land he meant.
struct c2s_homeland_operate {
    std::int32_t type = 0;
    std::int32_t field_id = 0;
    std::int32_t role_id = 0;
    std::int32_t farmType = 0;
    std::int32_t param1 = 0;
    FIELDS(type, field_id, role_id, farmType, param1)
};

struct s2c_homeland_operate_result {
    std::int32_t result = 0;
    std::int32_t OpType = 0;
    std::int32_t field_id = 0;
    std::string plant; // JSON
    std::string refresh;
    // Unset is not the same as 0, so test for a value before reading it.
    std::optional<std::int32_t> param; // what was stolen
    FIELDS(result, OpType, field_id, plant, refresh, param)
};

struct c2s_homeland_farm_plant {
    std::int32_t farmType = 0;
    std::int32_t field_id = 0;
    std::int32_t plant_id = 0;
    FIELDS(farmType, field_id, plant_id)
};

struct s2c_homeland_farm_plant_result {
    std::int32_t result = 0; // from 100 on: why not
    std::int32_t field_id = 0;
    std::string plant; // JSON
    std::string refresh;
    FIELDS(result, field_id, plant, refresh)

    bool isTaken() const { return result >= 1 && result < 100; }
};

struct c2s_homeland_process {
    std::int32_t draw_id = 0;
    std::int32_t num = 0;
    FIELDS(draw_id, num)
};

// Has draw_id and num as the request does, so the answer can be understood without remembering
// what was asked for.
struct s2c_homeland_process_result {
    std::int32_t result = 0;
    std::int32_t draw_id = 0;
    std::int32_t num = 0;
    std::string refresh;
    FIELDS(result, draw_id, num, refresh)
};
