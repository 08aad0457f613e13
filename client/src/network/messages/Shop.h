#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <optional>
#include <string>

struct c2s_shop_state {
    FIELDS()
};

struct s2c_shop_state {
    std::int32_t goods_id = 0;
    std::int32_t times = 0;
    FIELDS(goods_id, times)
};

struct c2s_purchase {
    std::int32_t goods_id = 0;
    std::int32_t num = 0;
    std::optional<std::int32_t> type;
    FIELDS(goods_id, num, type)
};

// Payments.
struct c2s_cash_charge {
    enum Wallet : std::int32_t { Rebate, PrepaidOrder, Deposit };

    std::int32_t type = 0;
    std::int32_t goods_id = 0;
    FIELDS(type, goods_id)
};

struct s2c_cash_result {
    std::string refresh;
    std::optional<std::int32_t> result;
    FIELDS(refresh, result)
};

struct c2s_create_order {
    std::int32_t goods_id = 0;
    std::int32_t bank_type = 0;
    std::int32_t platform = 0;
    FIELDS(goods_id, bank_type, platform)
};

struct s2c_create_order {
    std::int32_t result = 0;
    std::string json;
    FIELDS(result, json)
};

struct c2s_charge_result {
    std::string code;
    FIELDS(code)
};

struct s2c_charge_result {
    std::string refresh;
    std::optional<std::int32_t> result;
    FIELDS(refresh, result)
};

struct c2s_get_mooncard_info {
    FIELDS()
};

struct s2c_mooncard_info {
    std::int32_t mc_s_remain = 0;
    std::int32_t mc_m_remain = 0;
    std::int32_t mc_h_remain = 0;
    FIELDS(mc_s_remain, mc_m_remain, mc_h_remain)
};
