#include "client/src/plaza/store/ShopDataHandle.h"

#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Shop.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/prop_data/prop_item.h"
#include "client/src/prop_data/prop_shop.h"
#include "client/src/prop_data/prop_shop_extra.h"

#include <algorithm>
#include <utility>

using namespace ENUM::SHOPTYPE;
using namespace ENUM::SECONDSHOPTYPE;

namespace {

struct Shelf {
    std::int32_t store_id;
    std::int32_t shop_id; // 0: whatever it is
    ShopDataHandle::List ShopDataHandle::Catalogue::*list;
};

using Catalogue = ShopDataHandle::Catalogue;
constexpr std::array shelves{
    Shelf{XIANSHISHOP, ITEMSHOP, &Catalogue::XianshiGoodsListItem},
    Shelf{XIANSHISHOP, MATERIALSHOP, &Catalogue::MaterialListItem},
    Shelf{XIANSHISHOP, LINGSHISHOP, &Catalogue::LinShiShopListItem},
    Shelf{QIYUNSHOP, ITEMSHOP, &Catalogue::QiYunShop},
    Shelf{CHONGZHIHUODONG, 0, &Catalogue::ChongZhiHuoDongListItem},
    Shelf{XIANSHICHONGZHI, 0, &Catalogue::XianShiChongZhiListItem},
    Shelf{YUANBAO_CHONGZHI, 0, &Catalogue::YUANBAOChongZhiListItem},
    Shelf{MOUNTHCARD, 0, &Catalogue::ChaoZhiYueKaListItem},
    Shelf{JINGJISHOP, 0, &Catalogue::JingJiShop},
    Shelf{LING_BAO_SHOP, 0, &Catalogue::LingBaoShop},
    Shelf{HOMELAND_SHOP, 0, &Catalogue::HomelandShop},
    Shelf{XIANMEN_SHOP, 0, &Catalogue::XianMenShop},
    Shelf{YUANBAO_SHOP, 0, &Catalogue::YuanBaoShop},
    Shelf{ZhenMing_SHOP, 0, &Catalogue::ZhenMingShop},
    Shelf{SOUTH_SHOP, 0, &Catalogue::SouthShop},
};

// Both ends of a sale belong to it.
ShopItemRecord::Sale saleAt(std::int64_t now, const std::string& start, std::int32_t days)
{
    using enum ShopItemRecord::Sale;
    if (start.empty())
        return Open;
    if (now < yl::dateChangeSecond(start))
        return Coming;
    return days > 0 && now > yl::dateChangeSecond(start, days) ? Over : Open;
}

} // namespace

ShopItemRecord::Sale ShopItemRecord::SaleAt(std::int64_t now) const
{
    return saleAt(now, Start_time, LostTime);
}

bool ShopItemRecord::IsYuanBao() const
{
    return item_id == ENUM::OPEARTTYPE::YUANBAO;
}

bool ShopItemRecord::HasBonusAt(std::int64_t now) const
{
    constexpr std::int32_t everyTime = -1;
    const bool isLeft = ExtraTimes == everyTime || (IsYuanBao() && ExtraTimes > BuyTimes);
    return isLeft && (ExtraDuration <= 0 || saleAt(now, ExtraStart_time, ExtraDuration) == Sale::Open);
}

MonthCardInfo::MonthCardInfo(const std::array<std::int32_t, 3>& daysLeft)
{
    for (std::size_t card = 0; card < daysLeft.size(); ++card) {
        if (daysLeft[card] > 0) {
            Lever = static_cast<std::int32_t>(card) + 1;
            CurMCYouXiaoQi = daysLeft[card];
        }
    }
}

ShopDataHandle::ShopDataHandle(Store& store) : StoreSubject(store)
{
    // After a purchase the server may tell of the bought goods alone.
    store.Pushes.Keep<s2c_shop_state>([this](const Received<s2c_shop_state>& states) {
        if (std::exchange(isAsking, false) || states.isList)
            bought.clear();
        for (const s2c_shop_state& state : states)
            bought[state.goods_id] = state.times;
        ++NumTold;
        makeCatalogue();
    });
    store.Pushes.Keep<s2c_mooncard_info>([this](const s2c_mooncard_info& info) {
        MonthCard = MonthCardInfo({info.mc_s_remain, info.mc_m_remain, info.mc_h_remain});
        MonthCard.toldAt = game.DataCoreHandle.time().now;
    });
}

void ShopDataHandle::OnInitData()
{
    ShopData = {};
    MonthCard = MonthCardInfo();
    bought.clear();
}

void ShopDataHandle::LoadData()
{
    makeCatalogue(); // nobody finds a shop empty because the server takes its time
    LoadShopConfig();
}

void ShopDataHandle::LoadShopConfig()
{
    isAsking = true;
    game.NetMgr.send(c2s_shop_state{});
}

// The server counts anew, and doesn't tell so until it is asked.
void ShopDataHandle::BeginDay()
{
    std::erase_if(bought, [&goods = game.GlobalUserItem.szCurList.prop_shop](const auto& each) {
        const prop_data::ShopRow* row = goods.find(each.first);
        return row && row->cycle == prop_data::ShopRow::Day;
    });
    makeCatalogue();
}

std::int32_t ShopDataHandle::BuyTimes(std::int32_t goods_id) const
{
    const std::int32_t* times = prop_data::find(bought, goods_id);
    return times ? *times : 0;
}

void ShopDataHandle::makeCatalogue()
{
    ShopData = {};
    for (const auto& [goods_id, row] : game.GlobalUserItem.szCurList.prop_shop.rows()) {
        const auto shelf = std::ranges::find_if(shelves, [&row](const Shelf& each) {
            return each.store_id == row.store_id && (each.shop_id == 0 || each.shop_id == row.shop_id);
        });
        if (shelf != shelves.end())
            (ShopData.*shelf->list).push_back(makeRecord(row));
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
        .BuyTimes = BuyTimes(row.goods_id),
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
