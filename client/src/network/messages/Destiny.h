#pragma once

#include "base/src/records/Fields.h"

#include <array>
#include <cstdint>
#include <optional>
#include <string>

// The Destiny arena, where each player picks heroes anew. Lists and teams are JSON texts.

struct c2s_arena_my_info {
    FIELDS()
};

struct s2c_arena_my_info {
    std::int32_t state = 0;
    std::int32_t reset_times = 0;
    std::int32_t win = 0;
    std::int32_t wins = 0;
    std::int32_t score = 0;
    std::int32_t lose = 0;
    std::string ban_list;
    std::string vote_list;
    std::string selected;
    std::string team;
    std::optional<std::int32_t> reroll_times;
    FIELDS(state, reset_times, win, wins, score, lose, ban_list, vote_list, selected, team, reroll_times)
};

struct c2s_arena_get_elig {
    FIELDS()
};

struct s2c_arena_get_elig_success {
    std::string next_choice;
    FIELDS(next_choice)
};

struct c2s_arena_sign_up {
    FIELDS()
};

struct c2s_arena_sign_up_cancel {
    FIELDS()
};

struct c2s_arena_reroll {
    FIELDS()
};

struct c2s_arena_choose_hero {
    std::int32_t hero_id = 0;
    FIELDS(hero_id)
};

struct s2c_arena_choose_hero_result {
    std::string next_choice;
    std::string selected;
    FIELDS(next_choice, selected)
};

struct s2c_arena_choose_hero_finish {
    std::string selected;
    FIELDS(selected)
};

struct c2s_arena_add_point {
    std::int32_t type = 0;
    std::string content;
    FIELDS(type, content)
};

struct s2c_arena_add_point_result {
    std::string team;
    FIELDS(team)
};

struct c2s_arena_reset_point {
    FIELDS()
};

struct s2c_arena_reset_point_result {
    std::string team;
    FIELDS(team)
};

struct c2s_arena_switch_fabao {
    std::int32_t hero_id = 0;
    std::int32_t fabao_cur = 0;
    FIELDS(hero_id, fabao_cur)
};

struct c2s_arena_set_team {
    std::array<std::int32_t, 6> hero_ids{};
    FIELDS(hero_ids)
};

struct s2c_arena_set_team_result {
    std::array<std::int32_t, 6> hero_ids{};
    FIELDS(hero_ids)
};

struct c2s_arena_vote {
    std::int32_t hero_id = 0;
    FIELDS(hero_id)
};

struct c2s_arena_get_vote_rank {
    FIELDS()
};

struct s2c_arena_vote_rank {
    std::int32_t hero_id = 0;
    double value = 0;
    FIELDS(hero_id, value)
};

struct c2s_arena_rank_info {
    std::int32_t page = 0;
    std::int32_t type = 0;
    std::int32_t time_id = 0;
    FIELDS(page, type, time_id)
};

struct s2c_arena_rank_info {
    std::string nickname;
    double value = 0;
    FIELDS(nickname, value)
};
