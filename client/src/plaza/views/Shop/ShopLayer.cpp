#include "client/src/plaza/views/Shop/ShopLayer.h"

#include "base/src/app/SoundEngine.h"
#include "client/src/external/Services.h"
#include "client/src/plaza/AskEachDay.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/views/Shop/ChongZhiLayer.h"
#include "client/src/plaza/views/Shop/ShopBaseLayer.h"
#include "platform/Platform.h"

#include <fmt/ranges.h>

namespace {

using Catalogue = ShopDataHandle::Catalogue;

constexpr std::int32_t weekly = 3;
constexpr std::int32_t whileItLasts = 4;

std::string timesLeft(const ShopItemRecord& goods)
{
    if (goods.TodayLostBuyCount == 0 || (goods.Cycle != weekly && goods.Cycle != whileItLasts))
        return TimesLeftToday(goods);
    const std::string_view period = goods.Cycle == weekly ? "本周" : "活动期间";
    return goods.CanBuy() ? FormatText("%s还可以购买 %d 次。", period, goods.TimesLeft(0))
                          : FormatText("%s购买次数已用完。", period);
}

// The shops that sell for immortal stones and ingots.
constexpr ShopKind sellsByPeriod(ShopDataHandle::List Catalogue::*goods)
{
    return {
        .goods = goods,
        .text = [](const Game& game, const ShopItemRecord& goods) { return GoodsText(game, goods, timesLeft(goods)); },
        .usedUp = [](const ShopItemRecord& goods) -> std::string_view {
            if (goods.CanBuy())
                return "";
            return goods.Cycle == weekly ? "本周购买次数已用完，请下周一再来购买"
                                         : "今日购买次数已用完， 请明日再来购买";
        },
        .most = [](const ShopItemRecord& goods, std::int32_t) { return goods.TimesLeft(999'999'999); },
        .tellsPlatform = true,
    };
}

// Everybody hears all that fortune can buy. How often that is possible is told, but only the server minds it.
constexpr ShopKind qiYunShop{
    .goods = &Catalogue::QiYunShop,
    .coin = ENUM::OPEARTTYPE::QIYUN,
    .isOffered = [](const Game&, const ShopItemRecord& goods) { return !goods.Name.empty(); },
    .text =
        [](const Game&, const ShopItemRecord& goods) {
            const std::string left =
                goods.TodayLostBuyCount ? FormatText("今日还可购买 %d 次。", goods.TimesLeft(0)) : "";
            return FormatText(" %s 数量:%d ，售价%d 气运。%s%s", goods.Name, goods.Num, goods.NeedXianShi,
                              VipText(goods), left);
        },
    .usedUp = [](const ShopItemRecord&) -> std::string_view { return ""; },
    .amount = "兑换数量",
    .most =
        [](const ShopItemRecord&, std::int32_t place) {
            const bool isCommon = place == 1 || place == 13 || place == 14;
            return isCommon ? 10'000 : 100;
        },
};

} // namespace

void ShopLayer::onEnter()
{
    PlazaViewBase::onEnter();
    game.SoundEngine.playEffect("sound/operation/Shop/Enter.ogg");
    const auto askWhatIsBought = [this] { game.DataCoreHandle.Shops.LoadShopConfig(); };
    askWhatIsBought();
    EachDay(*this, askWhatIsBought); // a week or a month may have begun
    ShowMenu({.Num_H = 7}, [this] {
        constexpr std::int32_t forIngots = 40; // the level from which he may use them
        return Menu{
            {},
            {"仙石商城", [this] { ShowXianShiShop(); }},
            When(game.GlobalUserItem.Lever >= forIngots,
                 {"元宝商城", [this] { Open<ShopBaseLayer>(sellsByPeriod(&Catalogue::YuanBaoShop)); }}),
            {"气运兑换", [this] { Open<ShopBaseLayer>(qiYunShop); }},
            When(yl::IosPayMent, {"充值", [this] { Open<ChongZhiLayer>(); }}),
            ContactEntry(),
        };
    });
}

void ShopLayer::ShowXianShiShop()
{
    ShowSubMenu({.Num_H = 7}, [this] {
        const auto shop = [this](const char* name, ShopDataHandle::List Catalogue::*goods) {
            return MenuEntry{name, [this, goods] { Open<ShopBaseLayer>(sellsByPeriod(goods)); }};
        };
        return Menu{
            {},
            shop("物品商店", &Catalogue::XianshiGoodsListItem),
            shop("材料商店", &Catalogue::MaterialListItem),
            shop("临时限购", &Catalogue::LinShiShopListItem),
        };
    });
}

MenuEntry ShopLayer::ContactEntry()
{
    const std::string account = game.platform.option("ContactAccount");
    const std::string digits = fmt::format("{}", fmt::join(account, " ")); // heard one by one
    return {"相关故障和问题反馈，请与官方直接联系，qq：" + digits + "，微信和QQ同号，上滑复制帐号",
            [this, account] { CopyText(game, account); }};
}
