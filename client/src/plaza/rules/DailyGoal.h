#pragma once

#include <cstdint>

namespace prop_data {
struct DailyRow;
struct szCurList;
} // namespace prop_data

// The goal of a kind (ENUM.REWARDTYPE) in an activity week. Some weeks have their own for activity, charging and
// spending; such a week stands for all three. Null where nothing is configured.
const prop_data::DailyRow* DailyGoal(const prop_data::szCurList& tables, std::int32_t type, std::int32_t activityWeek);
