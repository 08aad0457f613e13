/*
 * Carries the requests of the client (c2s) and the messages of the server (s2c) for a contest
 * between teams. Teams are listed by page, joined by team_id and signed up as a whole, without
 * parameters. From then on s2c_arena_t_message tells by its action what has happened. During the
 * match actions go both ways, and points are first read with c2s_arena_t_hero_point and then
 * spread with c2s_arena_t_add_point.
 */
#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <string>
#include <vector>

// The Saturday contest: its teams, and then the match, from the draw to the points.

struct c2s_arena_t_create {
    FIELDS()
};

struct c2s_arena_t_team_list {
    std::int32_t role_id = 0;
    std::int32_t page = 0;
    std::int32_t page_size = 0;
    FIELDS(role_id, page, page_size)
};

struct s2c_arena_t_team_list {
    std::int32_t team_id = 0;
    std::string nickname;
    std::int32_t level = 0;
    double power = 0;
    std::int32_t online = 0;
    FIELDS(team_id, nickname, level, power, online)
};

struct c2s_arena_t_join {
    std::int32_t team_id = 0;
    std::int32_t role_id = 0;
    FIELDS(team_id, role_id)
};

struct c2s_arena_t_invite {
    std::int32_t role_id = 0;
    FIELDS(role_id)
};

struct c2s_arena_t_leave {
    std::int32_t role_id = 0; // -1: the leader dissolves the team
    FIELDS(role_id)
};

struct c2s_arena_t_exchange {
    std::int32_t role_id = 0;
    FIELDS(role_id)
};

struct c2s_arena_t_sign_up {
    FIELDS()
};

struct s2c_arena_t_message {
    // Counted from 0, so a message whose action was never set reads as SignedUp. The numbers are
    // what is exchanged, so their order must stay.
    enum : std::int32_t { SignedUp, Matched, PicksHeroes }; // action
    std::int32_t action = 0;
    std::string data;
    FIELDS(action, data)
};

struct c2s_arena_t_enter_battle {
    FIELDS()
};

struct s2c_arena_t_enter_battle {
    std::int32_t state = 0;
    FIELDS(state)
};

struct s2c_arena_t_action {
    std::int32_t action = 0;
    FIELDS(action)
};

struct c2s_arena_t_action {
    // 0 and -1 are taken, so no pair of place and weapon may come out as either. An action_type
    // that was not set means Guess.
    enum : std::int32_t { Guess = 0, Finished = -1 }; // action_type; else a place and a weapon
    std::int32_t action = 0;
    std::int32_t action_type = 0;
    FIELDS(action, action_type)
};

struct s2c_arena_t_hero_pos {
    std::int32_t hero_id = 0;
    std::int32_t lever = 0;
    std::string owner_name;
    FIELDS(hero_id, lever, owner_name)
};

// Belongs to no single hero, unlike the rows below, and so stands once beside them in the answer.
struct ContestPointPool {
    std::int32_t progress = 0;
    std::int32_t skill_lv = 0;
    std::int32_t fabao_grade = 0;
    FIELDS(progress, skill_lv, fabao_grade)
};

struct ContestHeroPointRow {
    std::int32_t hero_id = 0;
    std::int32_t pos = 0;
    std::int32_t role_id = 0;
    std::int32_t horse_lv = 0;
    std::int32_t fabao_lv = 0;
    std::int32_t point = 0;
    std::int32_t fabao_grade = 0;
    std::int32_t skill_lv_1 = 0;
    std::int32_t skill_lv_2 = 0;
    FIELDS(hero_id, pos, role_id, horse_lv, fabao_lv, point, fabao_grade, skill_lv_1, skill_lv_2)
};

struct c2s_arena_t_hero_point {
    FIELDS()
};

struct s2c_arena_t_hero_point {
    ContestPointPool point;
    std::vector<ContestHeroPointRow> heros;
    FIELDS(point, heros)
};

// Names the hero by pos, where PointAllocationItem of the Destiny arena has a hero_id; the two
// can't be exchanged.
struct ContestPointEntry {
    std::int32_t pos = 0;
    std::int32_t type = 0;
    std::int32_t num = 0;
    FIELDS(pos, type, num)
};

struct c2s_arena_t_add_point {
    std::int32_t type = 0;
    std::vector<ContestPointEntry> content;
    FIELDS(type, content)
};
