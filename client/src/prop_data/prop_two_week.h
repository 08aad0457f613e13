#pragma once

#include "base/src/records/Fields.h"
#include "client/src/prop_data/Table.h"

#include <string>

namespace prop_data {

// The charge ranking of two weeks: its name, its last day, and the prizes as texts by the first rank of their band.
struct TwoWeekRow {
    static constexpr bool numberedRows = true;

    std::string name;
    std::string end_time;
    std::map<std::int32_t, std::string> rows;
    FIELDS(name, end_time)
};

// The ranking that runs in an activity week: one stays in force for the two weeks after that in which it starts.
inline const TwoWeekRow* TwoWeekRowInForce(const Table<TwoWeekRow>& table, std::int32_t week)
{
    for (const std::int32_t start : {week, week - 1, week - 2})
        if (const TwoWeekRow* row = table.find(start))
            return row;
    return nullptr;
}

} // namespace prop_data
