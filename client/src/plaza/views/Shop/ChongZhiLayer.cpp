#include "client/src/plaza/views/Shop/ChongZhiLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Shop.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/plaza/views/Shop/AskHowToPay.h"
#include "client/src/plaza/views/Shop/ChaoZhiYueKaLayer.h"
#include "client/src/plaza/views/Shop/ChongZhiRewardLayer.h"
#include "client/src/plaza/views/Shop/ShopKind.h"
#include "client/src/plaza/views/Shop/VipLayer.h"
#include "client/src/prop_data/prop_item_effect.h"

namespace {

using Catalogue = ShopDataHandle::Catalogue;
using Sale = ShopItemRecord::Sale;

// When the player can buy the pack again.
std::string renewalText(const ShopItemRecord& pack)
{
    switch (pack.Cycle) {
    case 1:
        return "礼包每日重置";
    case 2:
        return "礼包只能购买1次";
    case 3:
        return "礼包每周重置";
    case 4:
        return "礼包每月重置";
    case 11:
        return FormatText("礼包每人限购买1次,今日还剩%s次", pack.TimesLeft(0));
    default:
        return "";
    }
}

} // namespace

void ChongZhiLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 7}, [this] {
        constexpr std::int32_t forIngots = 30; // the level from which he may buy them
        return Menu{
            {},
            {"充值活动", [this] { ShowGiftPacks(); }},
            When(game.GlobalUserItem.Lever >= forIngots,
                 {"元宝充值", [this] { ShowPrices(&Catalogue::YUANBAOChongZhiListItem); }}),
            {"仙石充值", [this] { ShowPrices(&Catalogue::XianShiChongZhiListItem); }},
            {"超值月卡",
             [this] {
                 Request<s2c_mooncard_info>(c2s_get_mooncard_info{}, "正在加载月卡信息，请稍后...",
                                            [this] { Open<ChaoZhiYueKaLayer>(); });
             }},
            {"累计充值奖励", [this] { Open<ChongZhiRewardLayer>(); }},
            {"VIP特权", [this] { Open<VipLayer>(); }},
        };
    });
}

void ChongZhiLayer::ShowGiftPacks()
{
    ShowSubMenu({.whenEmpty = "没有充值活动"}, [this, opened = game.DataCoreHandle.time().now] {
        Menu packs;
        for (const ShopItemRecord& pack : game.DataCoreHandle.Shops.ShopData.ChongZhiHuoDongListItem) {
            if (pack.CanBuy() && pack.SaleAt(opened) != Sale::Over)
                packs.push_back({GiftPackText(pack), [this, pack] { TouchGiftPack(pack); }, pack.ID});
        }
        return packs;
    });
}

std::string ChongZhiLayer::GiftPackText(const ShopItemRecord& pack) const
{
    const auto* contents = prop_data::find(game.GlobalUserItem.szCurList.prop_item_effect->giftBag, pack.item_id);
    std::string text = FormatText("%s，充值%d元可获得，礼包内含：%s%s", pack.Name, pack.NeedXianShi,
                                  contents ? GetRewardInfo(game, *contents) : "", renewalText(pack));
    if (pack.LostTime > 0)
        text += "," + SaleDates(pack);
    return text;
}

void ChongZhiLayer::TouchGiftPack(const ShopItemRecord& pack)
{
    const Sale sale = pack.SaleAt(game.DataCoreHandle.time().now);
    if (sale == Sale::Open)
        AskHowToPay(*this, pack);
    else
        showToast(game, sale == Sale::Coming ? "该商品还没上架" : "该商品已下架");
}

void ChongZhiLayer::ShowPrices(ShopDataHandle::List Catalogue::*goods)
{
    ShowSubMenu({.whenEmpty = "没有商品"}, [this, goods] {
        Menu prices;
        for (const ShopItemRecord& price : game.DataCoreHandle.Shops.ShopData.*goods)
            prices.push_back({PriceText(price), [this, price] { AskHowToPay(*this, price); }, price.ID});
        return prices;
    });
}

std::string ChongZhiLayer::PriceText(const ShopItemRecord& goods) const
{
    std::string text =
        FormatText("充值%d元，可获得%s", goods.NeedXianShi, GetRewardInfoByID(game, goods.item_id, goods.Num));
    if (!goods.HasBonusAt(game.DataCoreHandle.time().now))
        return text;
    text += "，活动期间系统额外赠送：";
    for (const RewardEntry& bonus : goods.Extra)
        text += GetRewardInfoByID(game, bonus.product, bonus.num) + "，";
    return text;
}
