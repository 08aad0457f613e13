/*
 * Looks a goal up in the activity week's own table or in the general one.
 */
#include "client/src/plaza/rules/DailyGoal.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/prop_data/prop_daily.h"
#include "client/src/prop_data/szCurList.h"

const prop_data::DailyRow* DailyGoal(const prop_data::szCurList& tables, std::int32_t type, std::int32_t activityWeek)
{
    const bool changesByWeek = type >= ENUM::REWARDTYPE::ACTIVE && type <= ENUM::REWARDTYPE::DAILYXSCOST;
    // A week found here decides alone: prop_daily isn't asked even if the week lacks this kind.
    if (const auto* week = changesByWeek ? tables.prop_daily_week.find(activityWeek) : nullptr)
        return prop_data::find(*week, type);
    return tables.prop_daily.find(type);
}
