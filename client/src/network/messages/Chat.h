#pragma once

#include "base/src/records/Fields.h"
#include "client/src/network/NetData.h"

#include <cstdint>
#include <string>

// Asks for the messages that were missed: those after `offset`. Channel types are 1 the world, 2 the sect, 3 private,
// 5 the team; `channel` is the id of the sect or team.
struct c2s_im_query_message {
    std::int32_t channel_type = 0;
    std::int32_t channel = 0;
    std::int32_t offset = 0;
    FIELDS(channel_type, channel, offset)
};

struct s2c_im_message_body {
    std::int32_t channel_type = 0;
    std::int32_t channel = 0;
    std::int32_t sender = 0;
    std::string content;
    std::int32_t timestamp = 0;
    std::int32_t type = 0; // 0 text, 1 voice
    std::int32_t offset = 0;
    FIELDS(channel_type, channel, sender, content, timestamp, type, offset)
};

struct c2s_im_receive_reply {
    std::int32_t recvicer = 0;
    std::int32_t offset = 0;
    FIELDS(recvicer, offset)
};

struct c2s_im_send_message {
    std::int32_t msg_id = 0;
    std::int32_t type = 0;
    std::int32_t channel_type = 0;
    std::int32_t channel = 0;
    std::string content;
    FIELDS(msg_id, type, channel_type, channel, content)
};

struct s2c_systemTips {
    static constexpr Channel channel = MSG_TYPE_Social;
    std::string content;
    FIELDS(content)
};

struct s2c_sendText {
    static constexpr Channel channel = MSG_TYPE_Social;
    std::int32_t type = 0;
    std::int32_t target = 0;
    std::int32_t s_gameid = 0;
    std::string s_name;
    std::string content;
    FIELDS(type, target, s_gameid, s_name, content)
};
