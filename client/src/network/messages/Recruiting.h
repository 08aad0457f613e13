#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <optional>
#include <string>

struct c2s_xunxian_info {
    FIELDS()
};

struct s2c_xunxian_info {
    std::int32_t allow_visit_time = 0;
    std::int32_t visit_times = 0;
    std::int32_t buy_times = 0;
    std::int32_t allow_gacha_time = 0;
    FIELDS(allow_visit_time, visit_times, buy_times, allow_gacha_time)
};

struct c2s_xunxian_visitgod {
    FIELDS()
};

struct s2c_xunxian_visitgod {
    std::int32_t result_id = 0; // the card of the immortal; 0 when the visit has failed
    std::int32_t haogan = 0;
    std::int32_t allow_visit_time = 0;
    FIELDS(result_id, haogan, allow_visit_time)
};

struct c2s_xunxian_buycount {
    FIELDS()
};

struct s2c_xunxian_buy_result {
    enum : std::int32_t { Failed };

    std::int32_t result = 0;
    std::string refresh;
    std::int32_t visit_times = 0;
    std::int32_t buy_times = 0;
    std::optional<std::int32_t> allow_visit_time;
    FIELDS(result, refresh, visit_times, buy_times, allow_visit_time)
};

struct c2s_xunxian_hire {
    std::int32_t type = 0;
    FIELDS(type)
};

struct s2c_xunxian_hire_result {
    enum : std::int32_t { Failed = -1, Refused, Joined, Over };

    std::int32_t result = 0;
    std::string refresh;
    std::int32_t visit_times = 0;
    std::int32_t buy_times = 0;
    std::optional<std::int32_t> allow_visit_time;
    FIELDS(result, refresh, visit_times, buy_times, allow_visit_time)
};

struct c2s_xunxian_gacha {
    std::int32_t type = 0;
    FIELDS(type)
};

struct s2c_xunxian_gacha_result {
    enum : std::int32_t { Failed };

    std::int32_t result = 0;
    std::string refresh;
    std::string card_list; // JSON: their ids
    std::int32_t allow_gacha_time = 0;
    FIELDS(result, refresh, card_list, allow_gacha_time)
};
