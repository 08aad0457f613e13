/*
 * Lists the draws in the store and lets the player join one for the fixed stake. An entry
 * remembers the draw's place and key; after the confirmation Join finds the draw again by them and
 * sends the place it has by then. Once he has joined, the draws are requested anew, so that his
 * entry can tell the new number of players.
 */
#include "client/src/plaza/views/Market/TianYunMainLayer.h"

#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/MarketData.h"
#include "client/src/plaza/views/Market/RequestTrade.h"
#include "client/src/plaza/views/Market/TradeLogs.h"

namespace {

// The same item may be drawn in several amounts.
std::int64_t keyOf(const s2c_auction_fate_info& draw)
{
    // The item fills the upper 32 bits and the amount the lower: 3 of item 5 gives 5 * 2^32 + 3,
    // which differs from 4 of item 5. Draws alike in both share a key, so it matters that Join
    // tries the remembered place first.
    return (std::int64_t{draw.item_id} << 32) + draw.num;
}

} // namespace

void TianYunMainLayer::onEnter()
{
    PlazaViewBase::onEnter();
    const std::string rules = game.appdf.readResource("client/res/words/tianyunfang_rules.txt").value_or("");
    ShowMenu({}, [this, rules] {
        Menu menu;
        // Counts in the order of the store, from 0; the capture below takes the value before the
        // increment, so each entry keeps its own place.
        std::int32_t place = 0;
        for (const s2c_auction_fate_info& draw : game.DataCoreHandle.Market.Draws)
            menu.push_back({FormatText("%s，当前有%d人参与竞拍，11至21点每个整点天运降临，上华使用10元宝参与竞拍",
                                       AmountOfItem(game, draw.item_id, draw.num), draw.buy_num),
                            [this, place = place++, key = keyOf(draw)] { SendPrice(place, key); }, keyOf(draw)});
        menu.push_back({"往期天运结果", [this] { ShowLotteryResults(*this); }});
        menu.push_back(CopyEntry(game, "天运坊说明，上滑复制：", rules));
        menu.push_back(When(game.appdf.ISTEST, {"刷新天运2", [this] { game.NetMgr.send(c2s_auction_flush{2}); }}));
        return menu;
    });
}

void TianYunMainLayer::onExit()
{
    PlazaViewBase::onExit();
    game.NetMgr.send(c2s_auction_unsubscribe{c2s_auction_unsubscribe::Draws});
}

void TianYunMainLayer::SendPrice(std::int32_t place, std::int64_t key)
{
    AskToConfirm(*this, "确认要参与本次竞拍吗？若竞拍成功，你需要花费10元宝。",
                 [this, place, key] { Join(place, key); });
}

// The server knows a draw by its place, and those before it may have ended meanwhile.
void TianYunMainLayer::Join(std::int32_t place, std::int64_t key)
{
    const std::vector<s2c_auction_fate_info>& draws = game.DataCoreHandle.Market.Draws;
    // Stops at the end if the list has become shorter than the place. Say the third draw was
    // chosen, place 2, and the first has ended since: place 2 now holds another key or nothing,
    // the search by key finds the draw at place 1, and 1 is sent.
    auto draw = std::ranges::next(draws.begin(), place, draws.end());
    if (draw == draws.end() || keyOf(*draw) != key)
        draw = std::ranges::find(draws, key, keyOf);
    if (draw == draws.end())
        return showToast(game, "本次竞拍已经结束");
    auto& opener = dynamic_cast<PlazaViewBase&>(*parent()); // he may be back there before he hears of it
    const auto done = [&opener, screen = NodePointer(*this), key] {
        showToast(opener.game, "你成功参与竞拍。");
        if (screen)
            screen->Request<s2c_auction_fate_info>(c2s_auction_fate_info{}, noWait, [screen, key] {
                // The second request takes time too: the entry is told only if he is still on this
                // screen and on the same draw.
                if (screen->isHearing() && screen->GetItemSelByID()->key == key)
                    screen->TellEntry(Speak::Append); // how many take part now
            });
        else if (opener.isHearing())
            opener.TellEntry(Speak::Append);
    };
    RequestTrade(opener, c2s_auction_fate_offer{static_cast<std::int32_t>(draw - draws.begin())}, noWait,
                 {ENUM::MESSAGECODE::PriceSuccess1, done});
}
