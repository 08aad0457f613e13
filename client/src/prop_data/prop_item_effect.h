#pragma once

#include "client/src/prop_data/SharedRows.h"

namespace prop_data {

struct ChangeRow {
    std::vector<std::int32_t> target;
    FIELDS(target)
};

// Ids and amounts, paired by position.
struct DecomposeRow {
    std::vector<std::int32_t> product;
    std::vector<std::int32_t> num;
    FIELDS(product, num)
};

// So many of the item make one product.
struct ComposeRow {
    std::int32_t product = 0;
    std::int32_t cost = 0;
    FIELDS(product, cost)
};

// A rung of a ladder of ranks. The first rung on offer with `combine` false ends the ladder.
struct LadderStep {
    std::int32_t item_id = 0;
    std::int32_t cost = 0;
    std::int32_t level = 0;
    bool combine = false;
    FIELDS(item_id, cost, level, combine)
};

// The parameters of item effects, by the effect's code and then by the item's parameter.
struct ItemEffectTable {
    std::map<std::int32_t, ChangeRow> change;
    std::map<std::int32_t, DecomposeRow> decompose;
    std::map<std::int32_t, ComposeRow> compose;
    std::map<std::int32_t, std::map<std::int32_t, LadderStep>> composeMore;
    std::map<std::int32_t, std::vector<RewardEntry>> giftBag;
    std::map<std::int32_t, std::vector<ComposeRow>> composeMore1;

    // The file has the codes of ENUM.OPEARTTYPE for section names.
    template <class Self, class Visitor>
    static void visit(Self& self, Visitor&& visitor)
    {
        using namespace std::string_view_literals;
        visitor("11"sv, self.change);
        visitor("12"sv, self.decompose);
        visitor("13"sv, self.compose);
        visitor("14"sv, self.composeMore);
        visitor("16"sv, self.giftBag);
        visitor("19"sv, self.composeMore1);
    }
};

} // namespace prop_data
