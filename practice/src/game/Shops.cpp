#include "practice/src/game/Shops.h"

#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/prop_data/prop_shop.h"
#include "client/src/prop_data/prop_shop_extra.h"
#include "practice/src/game/Requests.h"

namespace practice {

namespace {

// The days, weeks or months in which goods can be bought so often are numbered.
std::int64_t currentPeriod(const Player& player, std::int32_t cycle)
{
    constexpr std::int64_t thursday = 3; // the first day of all; weeks begin on Monday
    const std::int64_t today = yl::getCurDayID(player.time());
    switch (cycle) {
    case prop_data::ShopRow::Ever:
        return 0;
    case prop_data::ShopRow::Week:
        return (today + thursday) / 7;
    case prop_data::ShopRow::Month:
        return yl::getMonthID(player.time());
    default:
        return today;
    }
}

std::int32_t timesBought(const Player& player, const prop_data::ShopRow& goods)
{
    const Purchase* purchase = prop_data::find(player.own.purchases, goods.goods_id);
    return purchase && purchase->period == currentPeriod(player, goods.cycle) ? purchase->times : 0;
}

void sendPurchases(Player& player, const c2s_shop_state&)
{
    std::vector<s2c_shop_state> states;
    for (const auto& [goods_id, purchase] : player.own.purchases) {
        const prop_data::ShopRow* goods = player.tables.prop_shop.find(goods_id);
        if (const std::int32_t times = goods ? timesBought(player, *goods) : 0)
            states.push_back({goods_id, times});
    }
    player.send(states);
}

void sell(Player& player, const c2s_purchase& request)
{
    const std::optional<ShopItemRecord> goods = findGoods(player, request.goods_id);
    if (!goods || goods->PriceLast == prop_data::ShopRow::yuan || request.num < 1)
        return player.refuse("该商品已下架");
    if (player.own.info.vip_lv < goods->NeedVipLever)
        return player.refuse("VIP等级不足");
    if (goods->TimesLeft(request.num) < request.num)
        return player.refuse("购买次数不足");
    if (!player.pay(goods->PriceLast, std::int64_t{goods->NeedXianShi} * request.num))
        return;
    player.gain(goods->item_id, std::int64_t{goods->Num} * request.num);
    countPurchase(player, *goods, request.num);
}

} // namespace

std::optional<ShopItemRecord> findGoods(const Player& player, std::int32_t goods_id)
{
    const prop_data::ShopRow* row = player.tables.prop_shop.find(goods_id);
    if (!row)
        return std::nullopt;
    ShopItemRecord goods{
        .ID = goods_id,
        .item_id = row->item_id,
        .Num = row->num,
        .NeedXianShi = row->price,
        .PriceLast = row->currency,
        .NeedVipLever = row->vip_limit,
        .TodayLostBuyCount = row->times_limit,
        .BuyTimes = timesBought(player, *row),
        .Start_time = row->start_time,
        .LostTime = row->duration,
    };
    if (const auto* bonus = player.tables.prop_shop_extra.find(goods_id)) {
        goods.Extra = bonus->extra_item;
        goods.ExtraTimes = bonus->times;
        goods.ExtraStart_time = bonus->start_time;
        goods.ExtraDuration = bonus->duration;
    }
    if (goods.SaleAt(player.now()) != ShopItemRecord::Sale::Open)
        return std::nullopt;
    return goods;
}

void countPurchase(Player& player, const ShopItemRecord& goods, std::int32_t num)
{
    const std::int32_t cycle = player.tables.prop_shop.find(goods.ID)->cycle;
    const std::int32_t times = goods.BuyTimes + num;
    player.own.purchases[goods.ID] = {times, currentPeriod(player, cycle)};
    player.send(s2c_shop_state{goods.ID, times});
}

void answerShops(Requests& requests)
{
    requests.on(sendPurchases);
    requests.on(sell);
}

} // namespace practice
