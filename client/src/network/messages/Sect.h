#pragma once

#include "base/src/records/Fields.h"
#include "client/src/network/messages/Friends.h"

#include <array>
#include <cstdint>
#include <map>
#include <optional>
#include <string>

struct c2s_club_info {
    FIELDS()
};

// What everybody may know of a sect.
struct SectListEntry {
    std::int32_t club_id = 0;
    std::string name;
    std::string name_leader;
    std::int32_t num = 0; // members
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

struct s2c_club_info : SectListEntry {
    std::int32_t power = 0;      // the player's rank: 1 leader to 4 disciple
    std::int32_t saint_type = 0; // the beast that he has fought today
    double saint_dmg = 0;
    std::uint8_t donated = 0;
    std::int32_t role_id_leader = 0;
    std::int32_t creator = 0;
    std::string name_creator;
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

struct s2c_club_list : SectListEntry {};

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
    enum : std::int32_t { Accept = 1, Refuse };

    std::int32_t type = 0;
    std::int32_t role_id = 0;
    FIELDS(type, role_id)
};

struct c2s_club_log {
    FIELDS()
};

// Something that has happened in a sect. Each type needs only its own members.
struct SectLogEntry {
    enum Type : std::int32_t { Founded, Joined, Expelled, NewDeclare, NewNotice, HallRisen, Left };

    std::int32_t type = Founded;
    std::int32_t timeStamp = 0;
    std::string nickname;
    std::string nickname_o; // who has let him in or expelled him
    std::int32_t id = 0;    // of the hall
    std::int32_t lv = 0;
    FIELDS(type, timeStamp, nickname, nickname_o, id, lv)
};

struct s2c_club_log {
    std::string log; // JSON: entries, the oldest first
    FIELDS(log)
};

struct c2s_club_member {
    FIELDS()
};

// What a member has given his sect, by item. The stones of the halls count how often he has built.
struct SectDonations {
    std::map<std::int32_t, std::int64_t> today;
    std::map<std::int32_t, std::int64_t> week; // the last seven days
    FIELDS(today, week)
};

struct s2c_club_member {
    std::int32_t role_id = 0;
    std::string nickname;
    std::int32_t level = 0;
    std::int32_t power = 0; // 1 leader to 4 disciple
    std::int32_t online = 0;
    std::string donate; // JSON: SectDonations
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
    enum : std::int32_t { Declare = 1, Notice, Name };

    std::int32_t type = 0;
    std::string content;
    FIELDS(type, content)
};

struct c2s_club_operate {
    enum : std::int32_t { Donate = 1, Build };

    std::int32_t opType = 0;
    std::int32_t type = 0; // of the donation, or the hall
    std::optional<std::int32_t> num;
    FIELDS(opType, type, num)
};

// What a construction has made of a hall: the text of its result code.
struct BuiltHall {
    std::int32_t lv = 0;
    std::int32_t exp = 0;
    FIELDS(lv, exp)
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
