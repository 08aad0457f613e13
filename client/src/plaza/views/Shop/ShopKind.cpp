#include "client/src/plaza/views/Shop/ShopKind.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Reward.h"

std::string GoodsText(const Game& game, const ShopItemRecord& goods, const std::string& timesLeft)
{
    const bool isHero = goods.ItemType == ENUM::BAGTYPE::CARDSTYPE;
    return FormatText("%s%s, 数量:%d ，售价%d %s。%s%s%s", isHero ? yl::transferBoundry(goods.ItemLever) : "",
                      goods.Name, goods.Num, goods.NeedXianShi, GetNameByID(game, goods.PriceLast), VipText(goods),
                      timesLeft, SaleDates(goods));
}

std::string VipText(const ShopItemRecord& goods)
{
    return goods.NeedVipLever ? FormatText("vip %d 级可购买，", goods.NeedVipLever) : "";
}

std::string SaleDates(const ShopItemRecord& goods)
{
    if (goods.Start_time.empty() || goods.LostTime == 0)
        return "";
    return FormatText("出售日期：%s至%s 。", yl::dateChange(goods.Start_time, 0),
                      yl::dateChange(goods.Start_time, goods.LostTime, yl::DateMode::Show));
}

std::string TimesLeftToday(const ShopItemRecord& goods)
{
    if (goods.TodayLostBuyCount == 0)
        return "";
    return goods.CanBuy() ? FormatText("今日还可购买 %d 次。", goods.TimesLeft(0)) : "今日购买次数已用完。";
}

bool IsOffered(const Game& game, const ShopItemRecord& goods)
{
    return IsOfferedOrComing(game, goods) &&
           goods.SaleAt(game.DataCoreHandle.time().now) != ShopItemRecord::Sale::Coming;
}

bool IsOfferedOrComing(const Game& game, const ShopItemRecord& goods)
{
    return !goods.Name.empty() && game.GlobalUserItem.vip >= goods.NeedVipLever &&
           goods.SaleAt(game.DataCoreHandle.time().now) != ShopItemRecord::Sale::Over;
}
