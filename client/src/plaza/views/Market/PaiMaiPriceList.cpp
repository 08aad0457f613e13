/*
 * Turns an amount, picked from the menu or typed, into a new total bid for one lot. Both ways lead
 * to SendPrice, which adds the amount to the lot's current price, asks for confirmation and hands
 * the sum to Offer. The lot is looked up by rune_id whenever its price or time is needed, as it
 * may have left the store meanwhile.
 */
#include "client/src/plaza/views/Market/PaiMaiPriceList.h"

#include "base/src/app/appdf.h"
#include "base/src/app/views/NumberKeyboard.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/MarketData.h"
#include "client/src/plaza/views/Market/RequestTrade.h"

namespace {

constexpr std::int64_t lastMinute = 60; // a bid must be raised by more
constexpr std::int64_t leastRaise = 10;
constexpr std::int64_t leastLateRaise = 100;

} // namespace

void PaiMaiPriceList::onEnter()
{
    PlazaViewBase::onEnter();
    const MarketData& market = game.DataCoreHandle.Market;
    const MarketData::AuctionLot* lot = market.FindLot(rune_id);
    // With more than a minute left, all amounts from 10 on pass the filter below; otherwise only
    // 100, 200, 500 and 1000 do. A lot that isn't found counts as late.
    const std::int64_t least = lot && market.TimeLeft(*lot) > lastMinute ? leastRaise : leastLateRaise;
    const auto switchTest = [this] {
        Test = !Test;
        if (Test)
            showToast(game, "可以加速");
    };
    Menu menu{When(game.appdf.ISTEST, {"加速", switchTest})};
    for (const std::int32_t amount : {10, 20, 50, 100, 200, 500, 1000})
        menu.push_back(
            When(amount >= least, {FormatText("增加%d元宝", amount), [this, amount] { SendPrice(amount); }}));
    for (MenuEntry& entry : menu)
        entry.onDoubleClick = [this] { TypePrice(); };
    BindShouShi(menu, {.prompt = "请选择你要在当前价格之上增加的元宝数，双击打开数字键盘。"});
}

void PaiMaiPriceList::TypePrice()
{
    ShowNumberKeyDlg(*this, [this](std::int64_t number) {
        const MarketData& market = game.DataCoreHandle.Market;
        const MarketData::AuctionLot* lot = market.FindLot(rune_id);
        const bool isLate = lot && market.TimeLeft(*lot) < lastMinute;
        // Too small a number is lifted to the least raise instead of being refused: 7 becomes 10,
        // or 100 when it is late.
        SendPrice(std::max(number, isLate ? leastLateRaise : leastRaise));
    });
}

void PaiMaiPriceList::SendPrice(std::int64_t AddPrice)
{
    const MarketData::AuctionLot* lot = game.DataCoreHandle.Market.FindLot(rune_id);
    if (!lot)
        return showToast(game, "此商品已经被其他玩家购买");
    if (Test) {
        game.NetMgr.send(c2s_auction_run_second{static_cast<std::int32_t>(AddPrice)});
        return;
    }
    // Added in 64 bits, so that the sum can be held against the 32-bit limit before it is narrowed
    // for Offer. The total is fixed here: what the player confirms is what is offered, even if the
    // lot's price changes while he decides.
    const std::int64_t price = lot->price + AddPrice;
    if (price > NumberKeyboard::largestInt32)
        return showToast(game, "数字太大，请重新输入");
    AskToConfirm(*this, FormatText("确认要参与本次竞拍吗？若竞拍成功，你需要花费%d元宝。", price),
                 [this, price] { Offer(static_cast<std::int32_t>(price)); });
}

// He may be back at the lots before he hears what has come of it.
void PaiMaiPriceList::Offer(std::int32_t price)
{
    auto& lots = dynamic_cast<PlazaViewBase&>(*parent());
    // The callbacks hold the opener by reference but this screen through a NodePointer, which is
    // tested before use, since the answer may come after the screen is gone.
    const auto done = [&lots, screen = NodePointer(*this), price] {
        if (screen)
            screen->removeFromParent();
        showToast(lots.game, FormatText("你成功参与竞价，你当前的出价是%d元宝。", price));
        if (lots.isHearing())
            lots.TellEntry(Speak::Append);
    };
    const auto refused = [screen = NodePointer(*this)] {
        if (screen)
            screen->ReturnToOpener();
    };
    RequestTrade(lots, c2s_auction_offer{rune_id, price}, noWait, {ENUM::MESSAGECODE::PriceSuccess, done}, refused);
}
