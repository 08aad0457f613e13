#pragma once

#include "base/src/records/Fields.h"
#include "client/src/network/PersonCodes.h"

#include <array>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

// The Destiny arena, where each player picks heroes anew. Lists and teams are JSON texts.

// A hero whom the players have voted out: for a week, and afterwards he is weaker in some attributes.
struct HeroBanEntry {
    std::int32_t hero_id = nobody;
    std::vector<std::int32_t> attr;
    FIELDS(hero_id, attr)
};

struct DestinyBans {
    HeroBanEntry ban;
    HeroBanEntry ban1; // weaker in one attribute
    HeroBanEntry ban2; // and in two
    FIELDS(ban, ban1, ban2)
};

// What has been spread over a hero of an arena.
struct ArenaHeroPoints {
    static constexpr std::int32_t untouched = 20;

    std::int32_t point = 0; // levels of mount and weapons that are still to be spread
    std::int32_t horse_lv = 40;
    std::int32_t fabao_lv = 40;
    std::int32_t fabao_grade = 1;
    std::int32_t fabao_cur = 0;
    std::int32_t skill_lv_1 = 0;
    std::int32_t skill_lv_2 = 0;
    FIELDS(point, horse_lv, fabao_lv, fabao_grade, fabao_cur, skill_lv_1, skill_lv_2)
};

// The heroes whom a player has picked.
struct DestinyTeamRecord {
    // What is still to be spread over all of them.
    struct Left {
        std::int32_t skill_lv = 0;
        std::int32_t fabao_grade = 0;
        FIELDS(skill_lv, fabao_grade)
    };

    std::array<std::int32_t, 6> pos{}; // his line-up
    Left point;
    FIELDS(pos, point)
    static constexpr bool numberedRows = true;
    std::map<std::int32_t, ArenaHeroPoints> rows; // by hero
};

// So many steps of one of the hero's values (HeroPoints).
struct PointAllocationItem {
    std::int32_t hero_id = 0;
    std::int32_t type = 0;
    std::int32_t num = 0;
    FIELDS(hero_id, type, num)
};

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
