#include "client/src/plaza/views/Shop/ShopBaseLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "base/src/app/views/ShowProgress.h"
#include "client/src/network/messages/Shop.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Reward.h"
#include "platform/Platform.h"

namespace {

constexpr double refusalTime = 3; // seconds on the screen

// The others are left to the server.
bool isCountedHere(std::int32_t currency)
{
    constexpr std::int32_t firstItem = 100;
    return currency == ENUM::OPEARTTYPE::XIANSHI || currency == ENUM::OPEARTTYPE::LINGSHI || currency >= firstItem;
}

} // namespace

const ShopDataHandle::List& ShopBaseLayer::Goods() const
{
    return game.DataCoreHandle.Shops.ShopData.*kind.goods;
}

void ShopBaseLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_W = kind.columns, .whenEmpty = "没有商品"}, [this] {
        Menu entries;
        if (!kind.balance.empty())
            entries.push_back({FormatText(kind.balance, NumOwned(game, kind.coin))});
        for (const ShopItemRecord& goods : Goods()) {
            if (kind.isOffered(game, goods))
                entries.push_back({kind.text(game, goods), [this, id = goods.ID] { TouchSellItemsEvent(id); }, goods.ID,
                                   [this, text = goods.description] { showToast(game, text); }});
        }
        return entries;
    });
}

void ShopBaseLayer::TouchSellItemsEvent(std::int32_t id)
{
    const std::int32_t place = yl::GetTableIndexByID(Goods(), id);
    const ShopItemRecord& goods = *yl::TableFindByID(Goods(), id);
    if (game.GlobalUserItem.vip < goods.NeedVipLever)
        return showToast(game, "VIP等级不足，无法购买!", refusalTime);
    if (const std::string_view refusal = kind.usedUp(goods); !refusal.empty())
        return showToast(game, refusal);
    if (kind.amount.empty())
        return AskToBuy(goods, 1);
    const auto choose = [this, goods](std::int32_t num, bool confirmed) {
        if (confirmed)
            AskToBuy(goods, num);
    };
    ShowProgress(*this, std::string(kind.amount), choose, 1, kind.most(goods, place));
}

void ShopBaseLayer::AskToBuy(const ShopItemRecord& goods, std::int32_t num)
{
    const std::int32_t currency = kind.coin ? kind.coin : goods.PriceLast;
    const std::string name = GetNameByID(game, currency);
    const std::int64_t price = std::int64_t{goods.NeedXianShi} * num;
    if ((kind.coin || isCountedHere(currency)) && NumOwned(game, currency) < price)
        return showToast(game, FormatText(kind.tooLittle, name), refusalTime);
    AskToConfirm(*this, kind.question(goods, num, price, name),
                 [this, goods, num, currency] { BuyCallback(goods, num, currency); });
}

// The server tells what is bought after a purchase, but need not count what has no limit: then the player has paid.
// Where he hears what is left of the coin, it may tell that alone.
void ShopBaseLayer::BuyCallback(const ShopItemRecord& goods, std::int32_t num, std::int32_t currency)
{
    c2s_purchase purchase{.goods_id = goods.ID, .num = num};
    if (kind.tellsPlatform)
        purchase.type = game.platform.rules() == platform::Rules::Ios ? 2 : 1;
    const ShopDataHandle& shops = game.DataCoreHandle.Shops;
    const auto isBought = [this, &shops, id = goods.ID, times = shops.BuyTimes(goods.ID), told = shops.NumTold,
                           currency, coins = NumOwned(game, currency)] {
        const bool isTold = shops.NumTold > told || !kind.balance.empty();
        return shops.BuyTimes(id) > times || (isTold && NumOwned(game, currency) < coins);
    };
    RequestChange(purchase, "正在购买，请稍后...", isBought, [this] {
        TellResult("购买成功");
        if (kind.isToldAgain)
            TellEntry(Speak::Append);
    });
}
