/*
 * Offers the two halves of the auction house. Either entry first asks the server for its data and
 * opens its screen from the answer's callback, so that the screen finds something to show.
 */
#include "client/src/plaza/views/Market/PaiMaiMainLayer.h"

#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/MarketData.h"
#include "client/src/plaza/views/Market/JingBaoMainLayer.h"
#include "client/src/plaza/views/Market/TianYunMainLayer.h"

void PaiMaiMainLayer::onEnter()
{
    PlazaViewBase::onEnter();
    const auto enterAuction = [this] {
        // Emptied before the request, so that no lot from an earlier visit is left among the new
        // ones.
        game.DataCoreHandle.Market.Lots.clear();
        Request<s2c_auction_info>(c2s_auction_info{}, "正在获取信息，请稍后...", [this] { Open<JingBaoMainLayer>(); });
    };
    const auto enterLottery = [this] {
        Request<s2c_auction_fate_info>(c2s_auction_fate_info{}, "正在领取奖励，请稍后...",
                                       [this] { Open<TianYunMainLayer>(); });
    };
    BindShouShi({{"竞宝阁", enterAuction}, {"天运坊", enterLottery}});
}

void PaiMaiMainLayer::onExit()
{
    PlazaViewBase::onExit();
    game.NetMgr.send(c2s_auction_unsubscribe{});
}
