#pragma once

#include "base/src/records/Fields.h"
#include "client/src/network/NetData.h"

#include <cstdint>
#include <string>

// The tools of the game masters.

struct c2s_adminCammond {
    static constexpr Channel channel = MSG_TYPE_Manager;
    std::int32_t cmd = 0;
    FIELDS(cmd)
};

struct c2s_admin_user_cammond {
    static constexpr Channel channel = MSG_TYPE_Manager;
    std::int32_t role_id = 0;
    std::int32_t type = 0;
    std::int32_t param = 0;
    FIELDS(role_id, type, param)
};

struct c2s_admin_user_ban {
    static constexpr Channel channel = MSG_TYPE_Manager;
    std::int32_t game_id = 0;
    std::int32_t type = 0;
    std::int32_t end_time = 0; // seconds from now; -1 for ever, 0 lifts it
    FIELDS(game_id, type, end_time)
};

struct c2s_im_ban_role {
    static constexpr Channel channel = MSG_TYPE_Manager;
    std::int32_t role_id = 0;
    std::int32_t time = 0;
    FIELDS(role_id, time)
};

struct c2s_im_ban_list {
    static constexpr Channel channel = MSG_TYPE_Manager;
    FIELDS()
};

struct s2c_im_ban_list {
    static constexpr Channel channel = MSG_TYPE_Manager;
    std::int32_t role_id = 0;
    std::string nickname;
    std::int32_t ban_time = 0;
    FIELDS(role_id, nickname, ban_time)
};

struct c2s_totalMail {
    static constexpr Channel channel = MSG_TYPE_Manager;
    std::int32_t role_id = 0;
    std::string title;
    std::string message;
    std::string reward; // JSON
    FIELDS(role_id, title, message, reward)
};

struct c2s_query_item_exist {
    static constexpr Channel channel = MSG_TYPE_Manager;
    std::int32_t game_id = 0;
    std::int32_t item_id = 0;
    std::int32_t num = 0;
    FIELDS(game_id, item_id, num)
};

struct c2s_queryAccRole {
    static constexpr Channel channel = MSG_TYPE_Manager;
    std::string title;
    FIELDS(title)
};

struct s2c_role_info_check {
    static constexpr Channel channel = MSG_TYPE_Manager;
    std::int32_t role_id = 0;
    std::int32_t level = 0;
    std::int32_t gender = 0;
    std::string nickname;
    FIELDS(role_id, level, gender, nickname)
};

struct c2s_removeItem {
    static constexpr Channel channel = MSG_TYPE_Manager;
    std::int32_t num = 0;
    std::int32_t role_id = 0;
    std::int32_t item_id = 0;
    FIELDS(num, role_id, item_id)
};

struct s2c_removeItem_result {
    static constexpr Channel channel = MSG_TYPE_Manager;
    std::int32_t result = 0;
    FIELDS(result)
};
