#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

struct TeamMemberRecord {
    std::int32_t role_id = 0;
    std::string nickname;
    std::int32_t level = 0;
    double power = 0;
    std::int32_t online = 0;
    FIELDS(role_id, nickname, level, power, online)
};

// The team of the Saturday contest.
struct c2s_arena_t_my_info {
    FIELDS()
};

struct s2c_arena_t_my_info {
    std::int32_t team_id = 0; // -1: none
    std::int32_t leader = 0;
    std::int32_t state = 0;
    std::int32_t battle_count = 0;
    std::int32_t battle_state = 0;
    std::int32_t score = 0;
    std::vector<TeamMemberRecord> members;
    std::vector<TeamMemberRecord> applylist;
    FIELDS(team_id, leader, state, battle_count, battle_state, score, members, applylist)
};

struct s2c_arena_t_invite {
    std::string nickname;
    std::int32_t team_id = 0;
    FIELDS(nickname, team_id)
};

struct c2s_arena_t_invite_result {
    std::int32_t team_id = 0;
    std::int32_t result = 0;
    FIELDS(team_id, result)
};

// Teams of every other kind; the player may be in one of each.
struct s2c_team_my_info {
    std::int32_t team_id = 0;
    std::int32_t team_type = 0;
    std::int32_t leader = 0;
    std::optional<std::vector<TeamMemberRecord>> members; // absent: unchanged
    std::optional<std::vector<TeamMemberRecord>> applylist;
    FIELDS(team_id, team_type, leader, members, applylist)
};

struct s2c_team_invite {
    std::string nickname;
    std::int32_t team_id = 0;
    std::int32_t team_type = 0;
    FIELDS(nickname, team_id, team_type)
};

struct c2s_team_invite_result {
    std::string nickname;
    std::int32_t team_id = 0;
    std::int32_t team_type = 0;
    std::int32_t result = 0;
    FIELDS(nickname, team_id, team_type, result)
};

struct s2c_team_skip_battle {
    FIELDS()
};

struct c2s_team_skip_battle {
    bool result = false;
    FIELDS(result)
};

struct c2s_team_my_info {
    std::int32_t team_type = 0;
    FIELDS(team_type)
};

struct c2s_team_list {
    std::int32_t team_type = 0;
    std::int32_t type = 0; // 0 open ones, 1 those he applied to, 2 those that invite him
    std::int32_t role_id = 0;
    std::int32_t page = 0;
    std::int32_t page_size = 0;
    FIELDS(team_type, type, role_id, page, page_size)
};

struct s2c_team_list {
    std::int32_t team_id = 0;
    std::string nickname;
    std::int32_t level = 0;
    double power = 0;
    std::int32_t online = 0;
    FIELDS(team_id, nickname, level, power, online)
};

struct c2s_team_create {
    std::int32_t team_type = 0;
    FIELDS(team_type)
};

struct c2s_team_join {
    std::int32_t team_type = 0;
    std::int32_t team_id = 0;
    std::int32_t role_id = 0;
    FIELDS(team_type, team_id, role_id)
};

struct c2s_team_unjoin {
    std::int32_t team_type = 0;
    std::int32_t team_id = 0;
    std::int32_t role_id = 0;
    FIELDS(team_type, team_id, role_id)
};

struct c2s_team_leave {
    std::int32_t team_type = 0;
    std::int32_t role_id = 0; // -1: the leader dissolves the team
    FIELDS(team_type, role_id)
};

struct c2s_team_exchange {
    std::int32_t team_type = 0;
    std::int32_t role_id = 0;
    FIELDS(team_type, role_id)
};

struct c2s_team_invite {
    std::int32_t team_type = 0;
    std::int32_t role_id = 0;
    FIELDS(team_type, role_id)
};
