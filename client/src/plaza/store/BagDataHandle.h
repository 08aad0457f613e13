#pragma once

#include "client/src/plaza/store/StoreSubject.h"
#include "client/src/prop_data/SharedRows.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

struct ItemChange;

namespace prop_data {
struct ItemRow;
}

// An item that the player owns, with what he can make of it.
struct BagItemRecord {
    struct ConvertOption {
        std::string Name;
        std::int32_t ID = 0;
    };
    struct DecomposeYield {
        std::string Name;
        std::int32_t ID = 0;
        std::int32_t ResolveNum = 0;
    };
    struct ComposeOption {
        std::string Name;
        std::int32_t ID = 0;
        std::string Quantifier;
        std::int32_t NeedNum = 0;              // so many make one
        std::optional<std::int32_t> JingJie{}; // on a ladder of ranks: the rank that it has
        bool CombineFlag = false;
    };

    std::string Name;
    std::int32_t ID = 0;
    std::int64_t Num = 0;
    std::int32_t SellAndGet = 0;
    std::string MiaoShu;
    std::string Quantifier;
    std::int32_t JingJie = 0;
    bool IsGoods = false; // he can use it
    bool IsCards = false;
    std::optional<std::int32_t> Effect;      // of using it
    std::optional<std::int32_t> MyYingJieID; // whom a card calls
    std::vector<ConvertOption> ChangeEnd;
    std::vector<DecomposeYield> CanResolve;
    std::vector<ComposeOption> HeChengItems;
    std::optional<std::int32_t> NewType; // COMPOSEMORE1 when there is a choice of products
};

// What the player owns, in one list for each kind of item, in the order in which he first got it.
class BagDataHandle final : public StoreSubject {
public:
    using List = std::vector<BagItemRecord>;

    explicit BagDataHandle(Store& store);

    void OnInitData() override;
    void Refresh(const ItemChange& change);

    // Null when he has none.
    const BagItemRecord* GetBagItemByID(std::int32_t item_id) const;
    std::int64_t NumOf(std::int32_t item_id) const;

    // How many he has of each item, and what has been added since.
    using Counts = std::map<std::int32_t, std::int64_t>;
    Counts CountAll() const;
    std::vector<RewardEntry> GainedSince(const Counts& before) const;

    List GoodsItemsList;
    List MaterialItems;
    List CardsItems;
    List SoulStartItems;
    List HomeLandItems;
    List GoldItems;
    List NegativePropItems; // debts: they are in no other list

private:
    void File(const prop_data::ItemRow& item, std::int64_t num);
    BagItemRecord makeRecord(const prop_data::ItemRow& item, std::int64_t num) const;
    void addEffect(BagItemRecord& record, std::int32_t effect, std::int32_t parameter) const;
};
