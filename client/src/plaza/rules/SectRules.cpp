/*
 * Answers what a rank in a sect is called, how many may hold it and what it allows, and how far a
 * hall is from its next level. Ranks are compared as numbers, where a smaller one stands higher.
 * The halls are reached through the member pointers in `SectHall`, so main and side halls share
 * the same code.
 */
#include "client/src/plaza/rules/SectRules.h"

#include "client/src/common/Format.h"
#include "client/src/prop_data/Table.h"
#include "client/src/prop_data/prop_club.h"

#include <algorithm>
#include <limits>

std::string_view MemberLerver(std::int32_t power)
{
    switch (power) {
    case SectRank::Leader:
        return "门主";
    case SectRank::ViceLeader:
        return "副门主";
    case SectRank::Elder:
        return "长老";
    default:
        return "弟子";
    }
}

std::int32_t MostOfRank(std::int32_t power, std::int32_t Kylin)
{
    constexpr std::array<std::int32_t, 11> viceLeaders{0, 1, 1, 1, 2, 2, 2, 3, 3, 3, 4};
    constexpr std::array<std::int32_t, 11> elders{0, 0, 1, 2, 2, 3, 4, 4, 5, 6, 6};
    // Levels outside the lists use their ends. Level 6 allows two vice leaders and four elders.
    const auto level = static_cast<std::size_t>(std::clamp(Kylin, 0, 10));
    switch (power) {
    case SectRank::Leader:
        return 1;
    case SectRank::ViceLeader:
        return viceLeaders[level];
    case SectRank::Elder:
        return elders[level];
    default:
        return std::numeric_limits<std::int32_t>::max();
    }
}

bool May(std::int32_t power, SectRight right)
{
    struct LowestRank {
        SectRight right;
        std::int32_t power;
    };
    using enum SectRight;
    // Each right must have a row, because the lookup below relies on finding one.
    static constexpr LowestRank lowest[] = {
        {ChangeName, SectRank::Leader},   {SetRanks, SectRank::Leader},    {HandOver, SectRank::Leader},
        {Expel, SectRank::ViceLeader},    {Publish, SectRank::ViceLeader}, {PrepareWar, SectRank::ViceLeader},
        {Dissolve, SectRank::ViceLeader}, {Admit, SectRank::Elder},
    };
    // An elder, 3, may `Admit` but not `Expel`, whose limit is 2. The lower bound refuses 0 and
    // negative ranks.
    return power >= SectRank::Leader && power <= std::ranges::find(lowest, right, &LowestRank::right)->power;
}

std::int32_t SideHallLever(const SectListEntry& sect)
{
    std::int32_t sum = 0;
    for (const SectHall& hall : sideHalls)
        sum += sect.*hall.level;
    return sum;
}

std::string HallNeed::Text() const
{
    return num > 0 ? FormatText("，再建设%d次可升级", num) : "，已经是最高等级";
}

HallNeed getUpgreatNeedEXP(const prop_data::ClubTable& table, const SectHall& hall, const SectListEntry& sect)
{
    constexpr std::int32_t steps = 10; // after which a side hall begins anew
    const prop_data::HallRow* row = prop_data::find(table.building, hall.kind);
    // A side hall of level 23 uses the entry for 3, the main hall the one for its full level. No
    // entry gives -1, which ends as 0 in the result.
    const auto needAt = [&](std::int32_t level) {
        const std::int32_t* need =
            row ? prop_data::find(row->num, hall.kind == mainHall.kind ? level : level % steps) : nullptr;
        return need ? *need : -1;
    };
    const std::int32_t need = needAt(sect.*hall.level) - sect.*hall.exp;
    // All constructions are done although the stored level has not moved, so the need of the level
    // after it is told.
    if (need == 0)
        return {std::max(0, needAt(sect.*hall.level + 1)), true};
    return {std::max(0, need)};
}
