#include "client/src/plaza/views/Shop/ChaoZhiYueKaLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/ShopDataHandle.h"
#include "client/src/plaza/views/Shop/AskHowToPay.h"

#include <fmt/format.h>

namespace {

constexpr std::array names{"人级月卡", "地级月卡", "天级月卡"};
constexpr std::array texts{
    "人级月卡：价格6元，充值后获得30仙石，此后每天获得20仙石，持续30天",
    "地级月卡：价格30元，充值后获得200仙石，此后每天获得100仙石，持续30天",
    "天级月卡：价格68元，充值后获得500仙石，80元宝，此后每天获得200仙石，20元宝，持续30天",
};
constexpr const char* rules = "月卡说明：1：高级月卡不可和低级月卡叠加，2："
                              "充值多张同一种类的月卡可延长月卡有效期，此外，充值后立即获得的仙石和元宝也会立刻到账";

const char* nameOf(std::int32_t tier)
{
    return names.at(static_cast<std::size_t>(tier - 1));
}

} // namespace

void ChaoZhiYueKaLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({}, [this] {
        Menu entries;
        if (game.DataCoreHandle.Shops.MonthCard.Lever > 0)
            entries.push_back({HolderText()});
        const std::size_t onSale = game.DataCoreHandle.Shops.ShopData.ChaoZhiYueKaListItem.size();
        for (std::size_t card = 0; card < std::min(texts.size(), onSale); ++card)
            entries.push_back({texts[card], [this, card] { TouchChongZhiEvent(static_cast<std::int32_t>(card) + 1); }});
        entries.push_back({rules});
        return entries;
    });
}

std::string ChaoZhiYueKaLayer::HolderText() const
{
    const MonthCardInfo& held = game.DataCoreHandle.Shops.MonthCard;
    const yl::ServerTime told{.now = held.toldAt, .device = game.DataCoreHandle.time().device};
    const std::string day =
        fmt::format("{:04}-{:02}-{:02}", yl::getCurYearID(told), yl::getCurMonthID(told), yl::getCurDay(told));
    return FormatText("您是尊贵的%s掌控者，月卡有效期（%s）", nameOf(held.Lever),
                      yl::dateChange(day, held.CurMCYouXiaoQi, ENUM::DATERETURNTYPE::NIANYUERISTR));
}

void ChaoZhiYueKaLayer::TouchChongZhiEvent(std::int32_t tier)
{
    const ShopItemRecord card =
        game.DataCoreHandle.Shops.ShopData.ChaoZhiYueKaListItem.at(static_cast<std::size_t>(tier - 1));
    const std::int32_t held = game.DataCoreHandle.Shops.MonthCard.Lever;
    if (held == 0 || held == tier)
        return AskHowToPay(*this, card);
    if (held > tier)
        return showToast(game, FormatText("您是尊贵的%s掌控者，无需购买%s!", nameOf(held), nameOf(tier)));
    const std::string question =
        FormatText("您选择了购买%s，当前的%s奖励将暂停发放，当%s到期后，%s未发放完的奖励将继续发放!", nameOf(tier),
                   nameOf(held), nameOf(tier), nameOf(held));
    AskToConfirm(*this, question, [this, card] { AskHowToPay(*this, card); });
}
