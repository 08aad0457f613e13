#pragma once

#include "client/src/prop_data/SharedRows.h"
#include "client/src/prop_data/Table.h"

#include <string>

namespace prop_data {

// What the next homeland level takes: an item, then fortune. All -1 at the top.
struct HomelandUpgrade {
    struct Cost {
        std::int32_t cost = 0;
        std::int32_t num = 0;
        FIELDS(cost, num)
    };
    std::array<Cost, 2> upgrade;
    FIELDS(upgrade)
};

// The first and the last item of a rank of building materials.
struct MaterialRank {
    std::array<std::int32_t, 2> range_id{};
    FIELDS(range_id)
};

struct CareItem {
    std::int32_t item_id = 0; // 0: nothing is used up
    FIELDS(item_id)
};

// A seedling or a young beast.
struct SeedRow {
    std::int32_t get_id = 0;              // what it grows into
    std::int32_t farm_lv = 0;             // the lowest tier of plot for it
    std::vector<std::int32_t> allow_week; // activity weeks; empty for every week
    std::string support_ogg;
    std::string receive_ogg;
    FIELDS(get_id, farm_lv, allow_week, support_ogg, receive_ogg)
};

struct RecipeRow {
    std::int32_t processing_id = 0;
    std::int32_t num = 0;
    std::vector<RewardEntry> formula;
    std::int32_t times_limit = 0; // 0: as often as wished
    std::int32_t cycle = 0;
    FIELDS(processing_id, num, formula, times_limit, cycle)
};

// The numbers of the homeland. Land kinds are 1 the farm, 2 the pasture, 3 the mine.
struct FarmEffectTable {
    std::map<std::int32_t, HomelandUpgrade> upgrades; // by homeland level
    std::map<std::int32_t, MaterialRank> materials;
    std::map<std::int32_t, std::vector<CareItem>> careItems;       // by land kind; the n-th is for operation n - 1
    std::map<std::int32_t, std::map<std::int32_t, SeedRow>> seeds; // by land kind and item id
    std::map<std::int32_t, RecipeRow> recipes;

    const SeedRow* Seed(std::int32_t kind, std::int32_t item_id) const
    {
        const auto* ofKind = find(seeds, kind);
        return ofKind ? find(*ofKind, item_id) : nullptr;
    }
    // What an operation uses up; 0 for nothing.
    std::int32_t CareItemOf(std::int32_t kind, std::int32_t operation) const
    {
        const auto* ofKind = find(careItems, kind);
        const bool isListed = ofKind && operation >= 0 && operation < std::ssize(*ofKind);
        return isListed ? (*ofKind)[static_cast<std::size_t>(operation)].item_id : 0;
    }

    // The file numbers its sections.
    template <class Self, class Visitor>
    static void visit(Self& self, Visitor&& visitor)
    {
        using namespace std::string_view_literals;
        visitor("1"sv, self.upgrades);
        visitor("2"sv, self.materials);
        visitor("3"sv, self.careItems);
        visitor("4"sv, self.seeds);
        visitor("5"sv, self.recipes);
    }
};

} // namespace prop_data
