#include "client/src/plaza/views/Market/JingBaoMainLayer.h"

#include "base/src/app/appdf.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/MarketData.h"
#include "client/src/plaza/views/Market/PaiMaiPriceList.h"
#include "client/src/plaza/views/Market/TradeLogs.h"

void JingBaoMainLayer::onEnter()
{
    PlazaViewBase::onEnter();
    const std::string rules = game.appdf.readResource("client/res/words/jingbaoge_rules.txt").value_or("");
    ShowMenu({.Is_Speek = Speak::Append}, [this, rules] {
        const MarketData& market = game.DataCoreHandle.Market;
        Menu menu;
        for (const MarketData::AuctionLot& lot : market.Lots) {
            const std::int64_t left = market.TimeLeft(lot);
            menu.push_back(When(left >= 0, {FormatText("%s，当前最高竞价%d元宝，%s后结束竞价，上滑参与竞价",
                                                       FangShiData::LotName(lot.type), lot.price,
                                                       yl::secondsToTime(std::max<std::int64_t>(left, 0))),
                                            [this, id = lot.rune_id] { Open<PaiMaiPriceList>(id); }, lot.rune_id}));
        }
        menu.push_back({"往期竞价结果", [this] { ShowAuctionResults(*this); }});
        menu.push_back(CopyEntry(game, "竞宝阁说明，上滑复制：", rules));
        for (const std::int32_t type : {0, 1})
            menu.push_back(When(game.appdf.ISTEST, {FormatText("刷新坊市%d", type),
                                                    [this, type] { game.NetMgr.send(c2s_auction_flush{type}); }}));
        return menu;
    });
}

void JingBaoMainLayer::onExit()
{
    PlazaViewBase::onExit();
    game.NetMgr.send(c2s_auction_unsubscribe{c2s_auction_unsubscribe::Lots});
}
