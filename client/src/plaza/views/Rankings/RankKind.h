#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/RankReward.h"

#include <limits>

namespace prop_data {
struct TwoWeekRow;
}

// One ranking as the player finds it. What a ranking leaves out here is as in most of them.
struct RankKind {
    std::int32_t type; // ENUM.RANKTYPE
    std::string_view name;
    std::string_view value = "，当前积分：%d"; // follows the name of each place; a lesser one than this is not told
    double leastValue = std::numeric_limits<double>::lowest();
    std::string_view notRanked{}; // the player hears his place first, or this. Empty: he hears neither
    std::string_view whenEmpty = "数据为空！";

    // A page of so many places may be followed by another, up to the last place of all. 0: the first page is all.
    std::int32_t fullPage = 0;
    std::int32_t lastPlace = std::numeric_limits<std::int32_t>::max();

    void (*touch)(PlazaViewBase& list, std::int32_t RoleId) = nullptr;

    // What its places are paid, from the first one on. The player hears his own reward first, unless that is empty.
    std::vector<RankRewardRow> (*rewards)(Game& game) = nullptr;
    std::string_view ownReward{};
    bool tellsWayBack = false; // from them he comes back to an entry that he hears again
};

// The charging event that has a ranking now; null if there is none.
const prop_data::TwoWeekRow* ChargeEvent(const Game& game);

// Asks for a page of a ranking, the first one being 0.
void AskForRanking(PlazaViewBase& screen, const RankKind& kind, std::int32_t page, std::function<void()> answer);
// Asks for a ranking, and shows it unless the answer is empty.
void AskForRanking(PlazaViewBase& screen, std::int32_t type, std::function<void(const RankKind&)> show);
