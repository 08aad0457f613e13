/*
 * Describes players in lists, sparring invitations and what is done to friends. Each list has a
 * request of its own, and its answer is a type derived from FriendEntry that adds no members, so
 * one piece of code can read them all while the type still tells which list it is. Sparring goes
 * over the battle channel.
 */
#pragma once

#include "base/src/records/Fields.h"
#include "client/src/network/NetData.h"

#include <cstdint>
#include <optional>
#include <string>

// One player, as every list of players has him.
struct FriendEntry {
    std::int32_t role_id = 0; // `nobody` in the only row of an empty list
    std::string nickname;
    std::int32_t level = 0;
    double power = 0;
    std::int32_t online = 0;
    std::int32_t gender = 0;
    std::string XianMen;
    std::int32_t role_id_o = 0; // who has him work in his mine
    std::string nickname_o;
    FIELDS(role_id, nickname, level, power, online, gender, XianMen, role_id_o, nickname_o)
};

struct c2s_get_friend_apply_list {
    FIELDS()
};

struct s2c_friend_apply_list : FriendEntry {};

// Sparring: a friendly duel.
struct c2s_query_qiecuo {
    static constexpr Channel channel = MSG_TYPE_Battle;
    // The numbers have gaps and aren't those of s2c_query_qiecuo_result: 1 asks here but means
    // offline there. Only 6 is a refusal in both.
    enum Kind : std::int32_t { Ask = 1, Accept = 2, Withdraw = 5, Decline = 6 };

    std::int32_t type = 0;
    std::int32_t target_id = 0;
    FIELDS(type, target_id)
};

struct s2c_query_qiecuo_result {
    static constexpr Channel channel = MSG_TYPE_Battle;
    static constexpr std::int32_t offline = 1, expired = 3, notYet = 4, declined = 6;

    std::int32_t result = 0;
    FIELDS(result)
};

struct s2c_qiecuo_invite {
    static constexpr Channel channel = MSG_TYPE_Battle;
    std::int32_t role_id = 0;
    std::string nickname;
    FIELDS(role_id, nickname)
};

struct c2s_get_friend_list {
    // Both may be left unset, which differs from sending 0.
    std::optional<std::int32_t> page;
    std::optional<std::int32_t> page_size;
    FIELDS(page, page_size)
};

struct s2c_friend_list : FriendEntry {};

struct c2s_get_friend_black_list {
    FIELDS()
};

struct s2c_friend_black_list : FriendEntry {};

struct c2s_get_friend_recommond_list {
    FIELDS()
};

struct s2c_friend_recommond_list : FriendEntry {};

struct c2s_get_friend_vein_info {
    FIELDS()
};

struct s2c_friend_vein_info : FriendEntry {};

struct c2s_get_user_info_by_game_id {
    std::int32_t game_id = 0;
    FIELDS(game_id)
};

struct s2c_other_user_info : FriendEntry {};

struct c2s_friend_operation {
    std::int32_t type = 0;
    std::int32_t role_id = 0;
    FIELDS(type, role_id)
};

struct s2c_friend_operation_result {
    static constexpr std::int32_t done = 1;
    std::int32_t result = 0;
    std::string msg;
    FIELDS(result, msg)

    // Empty when it is done. The server may not say why it refuses.
    std::string Refusal() const { return result == done ? "" : msg.empty() ? "操作失败" : msg; }
};
