#pragma once

#include "base/src/records/Fields.h"

#include <array>
#include <cstdint>

// The check-in of the month, the goals of the day and the long tasks.

struct c2s_get_check_state {
    FIELDS()
};

struct s2c_check_state {
    std::int32_t month_id = 0;
    std::int32_t day_id = 0;
    std::int32_t state = 0; // bit d - 1: day d is signed
    std::int32_t fill_times = 0;
    std::int32_t rune_times = 0;
    std::int32_t progress = 0;
    FIELDS(month_id, day_id, state, fill_times, rune_times, progress)
};

struct c2s_check_in {
    std::int32_t dailiy_id = 0; // the day of the month
    FIELDS(dailiy_id)
};

// Claims the next reward for the days signed this month.
struct c2s_check_achieved {
    FIELDS()
};

struct c2s_get_daily_state {
    FIELDS()
};

struct s2c_daily_state {
    std::int32_t active = 0;
    std::int32_t active_gift_progress = 0;
    std::array<std::int32_t, 8> active_state{};
    std::int32_t charge = 0;
    std::int32_t charge_gift_progress = 0;
    std::int32_t xianshi_cost = 0;
    std::int32_t xianshi_gift_progress = 0;
    FIELDS(active, active_gift_progress, active_state, charge, charge_gift_progress, xianshi_cost,
           xianshi_gift_progress)
};

// Claims the next reward of a goal.
struct c2s_daily_accomplish {
    std::int32_t dailiy_id = 0; // ENUM::REWARDTYPE
    FIELDS(dailiy_id)
};

struct c2s_get_task_state {
    FIELDS()
};

struct s2c_task_state {
    std::int32_t task_id = 0;
    std::int32_t state = 0;
    std::int32_t progress = 0;
    FIELDS(task_id, state, progress)
};

struct c2s_task_accomplish {
    std::int32_t task_id = 0;
    FIELDS(task_id)
};
