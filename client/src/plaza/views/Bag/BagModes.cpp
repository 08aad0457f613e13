/*
 * Makes the modes with which a GoodsItemsLayer lists things from the bag: own items, items to
 * choose among for planting, and debts. Each mode carries a function that reads the bag when the
 * list calls it, so renewing the list shows the current amounts. The entries' actions keep an
 * item's id and look the record up again, as it may be gone by then.
 */
#include "client/src/plaza/views/Bag/BagModes.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/views/Bag/GoodsOperationLayer.h"
#include "client/src/plaza/views/Heroes/YingjieOperationLayer.h"

#include <algorithm>

namespace {

// What he has most of comes first, and among cards then the highest realm.
std::vector<const BagItemRecord*> SortByNum(const BagDataHandle::List& items)
{
    // These point into the bag's own list, so they hold only while that list is unchanged; the
    // callers use them up at once.
    std::vector<const BagItemRecord*> sorted;
    for (const BagItemRecord& item : items)
        sorted.push_back(&item);
    // Negation turns the ascending sort round: 5 pieces give -5 and come before 2 with -2. Of two
    // cards held 3 times, realm 4 gives (-3, -4) and precedes realm 2 with (-3, -2). The id
    // settles what is still equal, which keeps the order the same each time.
    std::ranges::sort(sorted, {}, [](const BagItemRecord* item) {
        return std::tuple(-item->Num, item->IsCards ? -item->JingJie : 0, item->ID);
    });
    return sorted;
}

std::string amountText(const BagItemRecord& item)
{
    return FormatText("，数量 %d%s", item.Num, item.Quantifier);
}

std::string entryText(const BagItemRecord& item)
{
    const std::string realm = item.IsCards ? "，境界：" + yl::transferBoundry(item.JingJie) : "";
    return item.Name + realm + amountText(item);
}

void describe(Game& game, std::int32_t item_id)
{
    const BagItemRecord* item = game.DataCoreHandle.Bag.GetBagItemByID(item_id);
    if (!item)
        return;
    // Things other than cards are described in words. A card is answered with its hero's arrival
    // sound, for which speech and other effects are silenced first.
    if (!item->IsCards)
        return showToast(game, item->MiaoShu);
    game.SpeecherEngine.stop();
    game.SoundEngine.stopEffects();
    game.SoundEngine.playEffect(ArrivalSound(item->MyYingJieID.value_or(0)));
}

} // namespace

GoodsMode OwnItems(BagDataHandle::List BagDataHandle::*items, std::string whenEmpty)
{
    const auto entries = [items](GoodsItemsLayer& list) {
        Menu menu;
        for (const BagItemRecord* item : SortByNum(list.game.DataCoreHandle.Bag.*items))
            menu.push_back({entryText(*item), [&list, id = item->ID] { list.Open<GoodsOperationLayer>(id); }, item->ID,
                            [&list, id = item->ID] { describe(list.game, id); }});
        return menu;
    };
    return {std::move(whenEmpty), entries};
}

GoodsMode ItemsToPlant(std::vector<std::int32_t> offered, std::string prompt,
                       std::function<void(GoodsItemsLayer& list, std::int32_t item_id)> choose)
{
    // Both are moved into the function because it is called long after the parameters are gone.
    const auto entries = [offered = std::move(offered), choose = std::move(choose)](GoodsItemsLayer& list) {
        Menu menu;
        for (const BagItemRecord* item : SortByNum(list.game.DataCoreHandle.Bag.HomeLandItems))
            if (std::ranges::count(offered, item->ID))
                menu.push_back({entryText(*item), [&list, choose, id = item->ID] { choose(list, id); }, item->ID,
                                [&list, id = item->ID] { describe(list.game, id); }});
        return menu;
    };
    return {"", entries, std::move(prompt)};
}

GoodsMode Debts()
{
    return {"没有物品", [](GoodsItemsLayer& list) {
                Menu menu;
                // Debts have no action, and stand in the bag's order.
                for (const BagItemRecord& item : list.game.DataCoreHandle.Bag.NegativePropItems)
                    menu.push_back({item.Name + amountText(item), {}, item.ID});
                return menu;
            }};
}
