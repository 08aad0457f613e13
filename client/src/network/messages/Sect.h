#pragma once

#include "base/src/records/Fields.h"
#include "client/src/network/messages/Friends.h"

#include <array>
#include <cstdint>
#include <optional>
#include <string>

struct c2s_club_info {
    FIELDS()
};

struct s2c_club_info {
    std::int32_t club_id = 0;
    std::string name;
    std::string name_leader;
    std::int32_t power = 0;
    std::int32_t saint_type = 0;
    double saint_dmg = 0;
    std::uint8_t donated = 0;
    std::int32_t role_id_leader = 0;
    std::int32_t num = 0;
    std::int32_t Kylin = 0;
    std::int32_t KylinExp = 0;
    std::int32_t AzureDragon = 0;
    std::int32_t AzureDragonExp = 0;
    std::int32_t WhiteTiger = 0;
    std::int32_t WhiteTigerExp = 0;
    std::int32_t VermilionBird = 0;
    std::int32_t VermilionBirdExp = 0;
    std::int32_t BlackTortoise = 0;
    std::int32_t BlackTortoiseExp = 0;
    std::int32_t creator = 0;
    std::string name_creator;
    std::int32_t create_at = 0;
    std::string declare;
    std::string notice;
    std::array<std::int32_t, 5> hero_donate{};
    FIELDS(club_id, name, name_leader, power, saint_type, saint_dmg, donated, role_id_leader, num, Kylin, KylinExp,
           AzureDragon, AzureDragonExp, WhiteTiger, WhiteTigerExp, VermilionBird, VermilionBirdExp, BlackTortoise,
           BlackTortoiseExp, creator, name_creator, create_at, declare, notice, hero_donate)
};

struct c2s_club_list {
    std::int32_t page = 0;
    std::string name; // empty: all sects
    FIELDS(page, name)
};

struct s2c_club_list {
    std::int32_t club_id = 0;
    std::string name;
    std::string name_leader;
    std::int32_t num = 0;
    std::int32_t Kylin = 0;
    std::int32_t KylinExp = 0;
    std::int32_t AzureDragon = 0;
    std::int32_t AzureDragonExp = 0;
    std::int32_t WhiteTiger = 0;
    std::int32_t WhiteTigerExp = 0;
    std::int32_t VermilionBird = 0;
    std::int32_t VermilionBirdExp = 0;
    std::int32_t BlackTortoise = 0;
    std::int32_t BlackTortoiseExp = 0;
    std::int32_t create_at = 0;
    std::string declare;
    FIELDS(club_id, name, name_leader, num, Kylin, KylinExp, AzureDragon, AzureDragonExp, WhiteTiger, WhiteTigerExp,
           VermilionBird, VermilionBirdExp, BlackTortoise, BlackTortoiseExp, create_at, declare)
};

struct c2s_club_create {
    std::string name;
    FIELDS(name)
};

struct c2s_club_dissolve {
    FIELDS()
};

struct c2s_club_apply_send {
    std::int32_t club_id = 0;
    FIELDS(club_id)
};

struct c2s_club_apply_list {
    FIELDS()
};

struct s2c_club_apply_list : FriendEntry {};

struct c2s_club_apply_operate {
    std::int32_t type = 0; // 1 accepts, 2 refuses
    std::int32_t role_id = 0;
    FIELDS(type, role_id)
};

struct c2s_club_log {
    FIELDS()
};

struct s2c_club_log {
    std::string log; // JSON
    FIELDS(log)
};

struct c2s_club_member {
    FIELDS()
};

struct s2c_club_member {
    std::int32_t role_id = 0;
    std::string nickname;
    std::int32_t level = 0;
    std::int32_t power = 0; // 1 leader to 4 disciple
    std::int32_t online = 0;
    std::string donate; // JSON
    FIELDS(role_id, nickname, level, power, online, donate)
};

struct c2s_club_set_power {
    std::int32_t role_id = 0;
    std::int32_t power = 0;
    FIELDS(role_id, power)
};

struct c2s_club_transfer {
    std::int32_t role_id = 0;
    FIELDS(role_id)
};

struct c2s_club_quit {
    std::int32_t role_id = 0;
    FIELDS(role_id)
};

struct c2s_club_modify_declare {
    std::int32_t type = 0; // 1 declaration, 2 notice, 3 name
    std::string content;
    FIELDS(type, content)
};

struct c2s_club_operate {
    std::int32_t opType = 0; // 1 donates, 2 builds
    std::int32_t type = 0;
    std::optional<std::int32_t> num;
    FIELDS(opType, type, num)
};

struct c2s_club_battle_saint {
    std::int32_t type = 0;
    FIELDS(type)
};

struct c2s_club_saint_rank {
    std::int32_t club_id = 0;
    std::int32_t type = 0;
    FIELDS(club_id, type)
};

struct s2c_club_saint_rank {
    std::string nickname;
    double saint_dmg = 0;
    std::int32_t rank_t = 0;
    FIELDS(nickname, saint_dmg, rank_t)
};
