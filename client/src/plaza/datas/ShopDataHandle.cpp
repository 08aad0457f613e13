#include "client/src/plaza/datas/ShopDataHandle.h"

#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Shop.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/ENUM.h"
#include "client/src/plaza/models/GlobalUserItem.h"
#include "client/src/prop_data/prop_item.h"
#include "client/src/prop_data/prop_shop.h"
#include "client/src/prop_data/prop_shop_extra.h"

#include <algorithm>

using namespace ENUM::SHOPTYPE;

namespace {

ShopDataHandle::List* departmentOf(ShopDataHandle::Departments& shop, std::int32_t shop_id)
{
    switch (shop_id) {
    case ENUM::SECONDSHOPTYPE::ITEMSHOP:
        return &shop.GoodsListItem;
    case ENUM::SECONDSHOPTYPE::MATERIALSHOP:
        return &shop.MaterialListItem;
    case ENUM::SECONDSHOPTYPE::LINGSHISHOP:
        return &shop.LinShiShopListItem;
    default:
        return nullptr;
    }
}

} // namespace

ShopDataHandle::ShopDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_shop_state>([this](const Received<s2c_shop_state>& bought) {
        ShopData = {};
        for (const auto& [goods_id, row] : game.GlobalUserItem.szCurList.prop_shop.rows()) {
            List* list = listOf(row);
            if (!list)
                continue;
            ShopItemRecord& goods = list->emplace_back(makeRecord(row));
            const auto state = std::ranges::find(bought, goods_id, &s2c_shop_state::goods_id);
            goods.BuyTimes = state == bought.end() ? 0 : state->times;
        }
    });
}

void ShopDataHandle::LoadShopConfig()
{
    game.NetMgr.send(c2s_shop_state{});
}

ShopDataHandle::List* ShopDataHandle::listOf(const prop_data::ShopRow& row)
{
    switch (row.store_id) {
    case XIANSHISHOP:
        return departmentOf(ShopData.XianShiShop, row.shop_id);
    case QIYUNSHOP:
        return departmentOf(ShopData.QiYunShop, row.shop_id);
    case CHONGZHIHUODONG:
        return &ShopData.ChongZhiHuoDongListItem;
    case XIANSHICHONGZHI:
        return &ShopData.XianShiChongZhiListItem;
    case YUANBAO_CHONGZHI:
        return &ShopData.YUANBAOChongZhiListItem;
    case MOUNTHCARD:
        return &ShopData.ChaoZhiYueKaListItem;
    case JINGJISHOP:
        return &ShopData.JingJiShop;
    case LING_BAO_SHOP:
        return &ShopData.LingBaoShop;
    case HOMELAND_SHOP:
        return &ShopData.HomelandShop;
    case XIANMEN_SHOP:
        return &ShopData.XianMenShop;
    case YUANBAO_SHOP:
        return &ShopData.YuanBaoShop;
    case ZhenMing_SHOP:
        return &ShopData.ZhenMingShop;
    case SOUTH_SHOP:
        return &ShopData.SouthShop;
    default:
        return nullptr;
    }
}

ShopItemRecord ShopDataHandle::makeRecord(const prop_data::ShopRow& row) const
{
    const szCurList& tables = game.GlobalUserItem.szCurList;
    ShopItemRecord goods{
        .ID = row.goods_id,
        .item_id = row.item_id,
        .Num = row.num,
        .NeedXianShi = row.price,
        .PriceLast = row.currency,
        .NeedVipLever = row.vip_limit,
        .TodayLostBuyCount = row.times_limit,
        .Cycle = row.cycle + 1,
        .Start_time = row.start_time,
        .LostTime = row.duration,
    };
    if (const prop_data::ItemRow* item = tables.prop_item.find(row.item_id)) {
        goods.Name = item->name;
        goods.Quantifier = item->quantifier;
        goods.description = item->description;
        goods.ItemType = item->type;
        goods.ItemLever = item->level;
    }
    const bool isRecharge = row.store_id == XIANSHICHONGZHI || row.store_id == YUANBAO_CHONGZHI;
    if (const auto* bonus = isRecharge ? tables.prop_shop_extra.find(row.goods_id) : nullptr) {
        goods.Extra = bonus->extra_item;
        goods.ExtraTimes = bonus->times;
        goods.ExtraStart_time = bonus->start_time;
        goods.ExtraDuration = bonus->duration;
    }
    return goods;
}

MonthCardInfo ShopDataHandle::OnHandleMoonCardData(const s2c_mooncard_info& info) const
{
    MonthCardInfo cards{
        .cards = {{{"人级月卡", info.mc_s_remain}, {"地级月卡", info.mc_m_remain}, {"天级月卡", info.mc_h_remain}}}};
    for (std::size_t tier = 0; tier < cards.cards.size(); ++tier) {
        if (tier < ShopData.ChaoZhiYueKaListItem.size())
            cards.cards[tier].goods_id = ShopData.ChaoZhiYueKaListItem[tier].ID;
        if (cards.cards[tier].YouXiaoQi > 0)
            cards.Lever = static_cast<std::int32_t>(tier) + 1;
    }
    return cards;
}
