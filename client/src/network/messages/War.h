#pragma once

#include "base/src/records/Fields.h"

#include <array>
#include <cstdint>
#include <optional>
#include <string>

// A donated hero is named by role id * 10000 + hero id, 0 for an empty position.

struct c2s_club_get_donate_heros {
    FIELDS()
};

struct s2c_club_donate_heros_info {
    std::int32_t role_id = 0;
    std::string nickname;
    std::int32_t hero_id = 0;
    std::int32_t jingjie = 0;
    double power = 0;
    std::int32_t star = 0;
    std::int32_t grade = 0;
    std::optional<std::int32_t> level;
    FIELDS(role_id, nickname, hero_id, jingjie, power, star, grade, level)
};

struct s2c_club_donate_heros_team {
    std::int32_t team_id = 0;
    std::int32_t role_id = 0;
    std::string nickname;
    std::array<std::int64_t, 6> team{};
    FIELDS(team_id, role_id, nickname, team)
};

struct c2s_club_set_donate_hero {
    std::array<std::int32_t, 5> hero_ids{};
    FIELDS(hero_ids)
};

struct c2s_club_set_team {
    std::array<std::int64_t, 6> role_hero_ids{};
    std::int32_t team_id = 0;
    FIELDS(role_hero_ids, team_id)
};

struct c2s_club_set_team_owner {
    std::int32_t team_id = 0;
    std::int32_t role_id = 0;
    FIELDS(team_id, role_id)
};

// The war itself, on a field of 99 by 99 cells.
struct c2s_club_battle_get_info {
    FIELDS()
};

struct s2c_club_battle_init {
    std::int32_t posX = 0;
    std::int32_t posY = 0;
    double hpPercent = 0;
    double score = 0;
    std::int32_t lifes = 0;
    std::int32_t bonus = 0;
    std::int32_t battle_times = 0;
    double team_power = 0;
    double atk_power = 0;
    std::int32_t mark_type = 0;
    std::int32_t mark_form = 0;
    std::int32_t shrink_type = 0;
    std::int32_t score_multi = 0;
    double super_hero_atk = 0;
    std::string perfabs;   // JSON
    std::string soulFlags; // JSON
    std::int32_t status = 0;
    std::array<std::int32_t, 2> range_x{};
    std::array<std::int32_t, 2> range_y{};
    FIELDS(posX, posY, hpPercent, score, lifes, bonus, battle_times, team_power, atk_power, mark_type, mark_form,
           shrink_type, score_multi, super_hero_atk, perfabs, soulFlags, status, range_x, range_y)
};

struct c2s_club_battle_move {
    std::int32_t direction = 0; // 1 right, 2 left, 3 up, 4 down
    FIELDS(direction)
};

struct s2c_club_battle_role_move {
    std::int32_t role_id = 0;
    std::int32_t posX = 0;
    std::int32_t posY = 0;
    std::int32_t bonus = 0;
    std::uint8_t in_battle = 0;
    FIELDS(role_id, posX, posY, bonus, in_battle)
};

struct s2c_club_battle_role_list {
    std::int32_t role_id = 0;
    std::string nickname;
    std::string club_name;
    std::int32_t club_id = 0;
    double team_power = 0;
    double atk_power = 0;
    FIELDS(role_id, nickname, club_name, club_id, team_power, atk_power)
};

struct s2c_club_battle_range_update {
    std::array<std::int32_t, 2> range_x{};
    std::array<std::int32_t, 2> range_y{};
    std::string perfabs; // JSON
    FIELDS(range_x, range_y, perfabs)
};

struct s2c_club_battle_notify {
    enum Type { Over = 0, Scoring = 1, Scored = 3, Begins = 6 };

    std::int32_t type = 0;
    FIELDS(type)
};

struct s2c_club_battle_add_point {
    std::int32_t type = 0;
    std::int32_t posX = 0;
    std::int32_t posY = 0;
    std::int32_t perfab_id = 0;
    FIELDS(type, posX, posY, perfab_id)
};

struct s2c_club_battle_add_score {
    double score = 0;
    FIELDS(score)
};

struct c2s_club_battle_pick_up_prefab {
    std::int32_t perfab_id = 0;
    FIELDS(perfab_id)
};

struct s2c_club_battle_pick_up_flag {
    std::int32_t perfab_id = 0;
    std::int32_t flag_id = 0;
    std::int32_t role_id = 0;
    FIELDS(perfab_id, flag_id, role_id)
};

struct s2c_club_battle_drop_flag {
    std::int32_t flag_id = 0;
    std::int32_t posX = 0;
    std::int32_t posY = 0;
    FIELDS(flag_id, posX, posY)
};

struct c2s_club_battle_transfer_flag {
    std::int32_t role_id = 0;
    FIELDS(role_id)
};

struct s2c_club_battle_transfer_flag {
    std::int32_t flag_id = 0;
    std::int32_t target = 0; // -1: it is gone
    FIELDS(flag_id, target)
};

struct c2s_club_battle_challenge {
    std::int32_t role_id = 0;
    FIELDS(role_id)
};

struct s2c_club_battle_quit {
    std::int32_t role_id = 0;
    std::int32_t type = 0;
    FIELDS(role_id, type)
};

struct c2s_club_battle_manage {
    std::int32_t type = 0;
    FIELDS(type)
};

struct c2s_club_battle_get_rank {
    FIELDS()
};

struct s2c_club_battle_get_rank {
    std::int32_t role_rank = 0;
    std::int32_t club_rank = 0;
    double club_score = 0;
    FIELDS(role_rank, club_rank, club_score)
};

struct c2s_get_qixing_info {
    std::int32_t role_id = 0;
    FIELDS(role_id)
};

struct s2c_qixing_info {
    double qiXingStartScore = 0;
    double qiXingStartRate = 0;
    double qiXingNewScore = 0;
    double qiXingNewRate = 0;
    FIELDS(qiXingStartScore, qiXingStartRate, qiXingNewScore, qiXingNewRate)
};
