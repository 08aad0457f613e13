#pragma once

#include "base/src/records/Fields.h"

#include <array>
#include <cstdint>
#include <optional>

// To ask for a list of the market is to hear of its changes too, until the client unsubscribes.

struct c2s_auction_info {
    FIELDS()
};

struct s2c_auction_info {
    std::int32_t rune_id = 0;
    std::int32_t type = 0;
    std::int32_t price = 0;
    std::int32_t remain_time = 0;
    FIELDS(rune_id, type, price, remain_time)
};

struct c2s_auction_offer {
    std::int32_t rune_id = 0;
    std::int32_t price = 0;
    FIELDS(rune_id, price)
};

struct c2s_auction_log {
    FIELDS()
};

struct s2c_auction_log {
    std::int32_t role_id = 0;
    std::int32_t type = 0;
    std::int32_t price = 0;
    std::int32_t timeStamp = 0;
    FIELDS(role_id, type, price, timeStamp)
};

struct c2s_auction_fate_info {
    FIELDS()
};

struct s2c_auction_fate_info {
    std::int32_t item_id = 0;
    std::int32_t num = 0;
    std::int32_t buy_num = 0;
    FIELDS(item_id, num, buy_num)
};

struct c2s_auction_fate_offer {
    std::int32_t type = 0;
    FIELDS(type)
};

struct c2s_auction_fate_log {
    FIELDS()
};

struct s2c_auction_fate_log {
    std::int32_t role_id = 0;
    std::int32_t item_id = 0;
    std::int32_t num = 0;
    std::int32_t timeStamp = 0;
    FIELDS(role_id, item_id, num, timeStamp)
};

struct RuneListing {
    std::int32_t rune_id = 0;
    std::int32_t type = 0;
    std::int32_t price = 0;
    std::int32_t start_time = 0;
    std::array<std::int32_t, 9> level{};
    std::int32_t level_holy = 0;
    FIELDS(rune_id, type, price, start_time, level, level_holy)
};

struct c2s_auction_trade_info {
    FIELDS()
};

struct s2c_auction_trade_info : RuneListing {};

struct c2s_auction_trade_my_info {
    FIELDS()
};

struct s2c_auction_trade_my_info : RuneListing {};

struct c2s_auction_trade_put_on {
    std::int32_t rune_id = 0;
    std::int32_t price = 0;
    FIELDS(rune_id, price)
};

struct c2s_auction_trade_put_off {
    std::int32_t rune_id = 0;
    FIELDS(rune_id)
};

struct s2c_auction_trade_put_off {
    std::int32_t rune_id = 0;
    FIELDS(rune_id)
};

struct c2s_auction_trade_buy {
    std::int32_t rune_id = 0;
    FIELDS(rune_id)
};

struct c2s_auction_role_log {
    FIELDS()
};

struct s2c_auction_role_log {
    std::int32_t type = 0;
    std::int32_t rune_type = 0;
    std::int32_t yuanbao = 0;
    std::int32_t timeStamp = 0;
    FIELDS(type, rune_type, yuanbao, timeStamp)
};

struct c2s_auction_unsubscribe {
    enum Type : std::int32_t { Lots = 1, Draws, Listings };

    std::optional<std::int32_t> type;
    FIELDS(type)
};

// For testers.
struct c2s_auction_flush {
    std::int32_t type = 0;
    FIELDS(type)
};

struct c2s_auction_run_second {
    std::int32_t seconds = 0;
    FIELDS(seconds)
};
