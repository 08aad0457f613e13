/*
 * Works out what an item can be turned into, as ItemMaking entries that carry the question, the
 * greatest number and the values for the server. Conversions and Decompositions share turnedInto,
 * where each product takes one item. Compositions take several, and are left out if the player has
 * too few.
 */
#include "client/src/plaza/views/Bag/ItemMaking.h"

#include "client/src/common/Format.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/BagDataHandle.h"

using namespace ENUM::OPEARTTYPE;

namespace {

std::vector<ItemMaking> turnedInto(const BagItemRecord& item, const auto& products, std::string_view question,
                                   std::int32_t effect)
{
    const std::string_view end = products.size() > 1 ? "！上滑确认，下滑取消" : ""; // as he is asked after a choice
    std::vector<ItemMaking> makings;
    for (const auto& product : products)
        makings.push_back({product.ID, product.Name,
                           FormatText(question, item.Name, item.Name, product.Name).append(end), item.Num, effect,
                           product.ID});
    return makings;
}

} // namespace

std::vector<ItemMaking> Conversions(const BagItemRecord& item)
{
    return turnedInto(item, item.ChangeEnd, "你选择了转换%s，%s将被转换为%s", CHANGE);
}

std::vector<ItemMaking> Decompositions(const BagItemRecord& item)
{
    return turnedInto(item, item.CanResolve, "你选择了分解%s，%s将被分解为%s", DECOMPOSE);
}

std::vector<ItemMaking> Compositions(const BagItemRecord& item)
{
    std::vector<ItemMaking> makings;
    const auto add = [&](const BagItemRecord::ComposeOption& product, std::int64_t need, std::int32_t effect,
                         std::int32_t target) {
        // Rules out a division by zero below, besides what he cannot afford.
        if (need < 1 || item.Num < need)
            return;
        const std::string question = FormatText("确认要消耗%d%s%s合成为%d%s%s", need, item.Quantifier, item.Name, 1,
                                                product.Quantifier, product.Name);
        // Whole makings only: 7 items at 3 each give 2. The target depends on the effect: a place
        // among the options, -1, or a realm.
        makings.push_back({product.ID, product.Name, question, item.Num / need, effect, target});
    };

    const std::vector<BagItemRecord::ComposeOption>& options = item.HeChengItems;
    std::int64_t need = 1;
    for (std::size_t place = 0; place < options.size(); ++place) {
        const BagItemRecord::ComposeOption& option = options[place];
        if (item.NewType == COMPOSEMORE1) {
            add(option, option.NeedNum, COMPOSEMORE1, static_cast<std::int32_t>(place));
        } else if (!option.JingJie) {
            add(option, option.NeedNum, COMPOSE, -1);
        } else { // the first rung of a ladder is the item itself
            // A rung's NeedNum is the price of the next one, and the prices multiply. With 3 and
            // then 4, the second rung costs 3 items and the third 3 * 4 = 12; 25 items allow 8 of
            // the one or 2 of the other.
            if (place > 0)
                add(option, need, COMPOSEMORE, *option.JingJie);
            need *= option.NeedNum;
        }
    }
    return makings;
}
