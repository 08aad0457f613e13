#pragma once

#include "base/src/records/Json.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

struct s2c_role_hero;

// What nearly every reply carries of the player's new state: rows that name only what has changed.

// Members of a hero's row, as they are now.
struct HeroChange {
    // False, with the row half changed, when a list is too short.
    bool ApplyTo(s2c_role_hero& row) const;

    std::int32_t hero_id = 0; // of a new hero, if the player has no such one
    records::json::object members;
};

struct ItemChange {
    std::int32_t item_id = 0;
    std::int64_t num = 0;
    FIELDS(item_id, num)
};

struct RoleChange {
    std::int32_t role_id = 0;
    std::optional<std::int64_t> max_exp;
    std::optional<std::string> nickname;
    std::optional<std::int32_t> gender;
    std::optional<std::int32_t> level;
    std::optional<std::int64_t> exp;
    std::optional<std::int64_t> vitality;
    std::optional<std::int64_t> vitality_max;
    std::optional<std::int64_t> xianshi;
    std::optional<double> lingshi;
    std::optional<std::int64_t> qiyun;
    std::optional<std::int64_t> yuanbao;
    std::optional<std::int64_t> yuanbao_locked;
    std::optional<std::int32_t> vip_lv;
    std::optional<std::int32_t> recommend_id;
    std::optional<std::int32_t> guide_id;
    std::optional<std::int64_t> charge_sum;
    std::optional<std::int64_t> charge_sum_r;
    std::optional<std::int64_t> deposit;
    std::optional<std::string> charge_text;
    std::optional<std::int32_t> charge_reward_progress;
    std::optional<std::int64_t> jjjf;
    std::optional<std::int64_t> lbsp;
    FIELDS(role_id, max_exp, nickname, gender, level, exp, vitality, vitality_max, xianshi, lingshi, qiyun, yuanbao,
           yuanbao_locked, vip_lv, recommend_id, guide_id, charge_sum, charge_sum_r, deposit, charge_text,
           charge_reward_progress, jjjf, lbsp)
};

struct SettingChange {
    std::optional<std::int32_t> battle_auto;
    FIELDS(battle_auto)
};

using RefreshRecord = std::vector<std::variant<HeroChange, ItemChange, RoleChange, SettingChange>>;

// Nothing when the text is no JSON, or holds something that is no row.
std::optional<RefreshRecord> readRefresh(std::string_view text);
