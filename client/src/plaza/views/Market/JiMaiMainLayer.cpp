#include "client/src/plaza/views/Market/JiMaiMainLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/MarketData.h"
#include "client/src/plaza/store/RuneDataHandle.h"
#include "client/src/plaza/views/Market/PaiMaiInfoMainLayer.h"
#include "client/src/plaza/views/Runes/RuneModes.h"

namespace {

constexpr std::string_view loading = "正在获取信息，请稍后...";

void openRunes(ViewBase& screen, GoodsMode mode)
{
    screen.Open<GoodsItemsLayer>(std::move(mode));
    screen.game.SoundEngine.playEffect("sound/operation/Bag/EnterMaterial.ogg");
}

} // namespace

void JiMaiMainLayer::onEnter()
{
    PlazaViewBase::onEnter();
    const std::string rules = game.appdf.readResource("client/res/words/jimai_rules.txt").value_or("");
    const auto sell = [this] {
        ShowSubMenu({}, [this] {
            return Menu{{"寄卖物品", [this] { TouchSell(); }}, {"查看正在寄卖的物品", [this] { TouchOwnListings(); }}};
        });
    };
    BindShouShi(
        {{"出售区", [this] { TouchSellers(); }}, {"寄卖区", sell}, CopyEntry(game, "寄卖行说明，上华复制：", rules)});
}

void JiMaiMainLayer::TouchSellers()
{
    game.DataCoreHandle.Market.Listings.clear();
    Request<s2c_auction_trade_info>(c2s_auction_trade_info{}, loading, [this] { Open<PaiMaiInfoMainLayer>(); });
}

void JiMaiMainLayer::TouchSell()
{
    std::vector<RuneRecord>& runes = game.DataCoreHandle.Runes.FuWenItems;
    if (runes.empty())
        return showToast(game, "没有符文");
    std::ranges::stable_sort(runes, std::ranges::greater{}, &RuneRecord::TrueLever);
    openRunes(*this, RunesToSell());
}

void JiMaiMainLayer::TouchOwnListings()
{
    Request<s2c_auction_trade_my_info>(c2s_auction_trade_my_info{}, loading,
                                       [this](const Received<s2c_auction_trade_my_info>& listings) {
                                           if (listings.empty())
                                               showToast(game, "当前没有寄卖物品");
                                           else
                                               openRunes(*this, RunesOnSale());
                                       });
}
