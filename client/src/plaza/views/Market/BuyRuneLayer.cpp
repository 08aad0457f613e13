#include "client/src/plaza/views/Market/BuyRuneLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/plaza/store/ActivityDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/MarketData.h"
#include "client/src/plaza/views/Market/RequestTrade.h"
#include "client/src/plaza/views/Runes/RuneLines.h"

void BuyRuneLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 10, .whenEmpty = "此商品已经被其他玩家购买"}, [this] {
        const RuneListing* listing = game.DataCoreHandle.Market.FindListing(rune_id);
        if (!listing)
            return Menu{};
        const std::string name = FangShiData::KindName(listing->type);
        Menu menu{{FormatText("%d级%s，%d元宝，上滑购买", FangShiData::LevelOf(*listing), name, listing->price),
                   [this, heard = *listing] { TouchBuy(heard); }, listing->start_time}};
        for (const std::int32_t line : spokenLines)
            if (const std::int32_t times = listing->level.at(static_cast<std::size_t>(line - 1)); times > 0)
                menu.push_back({LineText({.type = listing->type, .line = line, .times = times})});
        return menu;
    });
}

void BuyRuneLayer::TouchBuy(const RuneListing& heard)
{
    if (heard.price > game.GlobalUserItem.GetYuanBao())
        return showToast(game, "元宝不足");
    const std::int32_t times = game.DataCoreHandle.ActivityData.CheckInItem.RuneTimes;
    const std::int64_t extra = FangShiData::calExtraYuanbao(times);
    if (extra == 0)
        return Buy(heard);
    AskToConfirm(*this, FormatText("掌控者本月已购买过%s颗符文,本次购买需要额外支付%s元宝", times, extra),
                 [this, heard] { Buy(heard); });
}

// The server sells what is on sale now. Meanwhile its owner may have put it up anew, weaker or at another price.
void BuyRuneLayer::Buy(const RuneListing& heard)
{
    const RuneListing* listing = game.DataCoreHandle.Market.FindListing(rune_id);
    if (listing && listing->start_time != heard.start_time)
        return TellEntry();
    const auto done = [this, price = heard.price] {
        if (price > FangShiData::leastPrice) // the cheapest ones don't count
            ++game.DataCoreHandle.ActivityData.CheckInItem.RuneTimes;
        hasTried();
        ReturnToOpener("购买成功");
    };
    RequestTrade(*this, c2s_auction_trade_buy{rune_id}, "正在获取信息，请稍后...", {ENUM::MESSAGECODE::BuySucces, done},
                 hasTried);
}
