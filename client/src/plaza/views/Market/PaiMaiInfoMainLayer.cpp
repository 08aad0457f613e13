#include "client/src/plaza/views/Market/PaiMaiInfoMainLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/plaza/store/ActivityDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/MarketData.h"
#include "client/src/plaza/views/Market/BuyRuneLayer.h"

#include <numeric>

using namespace FangShiData;

struct PaiMaiInfoMainLayer::Order {
    std::string_view name;
    bool (*isBefore)(const RuneListing& one, const RuneListing& other);
};

const std::array<PaiMaiInfoMainLayer::Order, 3> PaiMaiInfoMainLayer::orders{{
    {"按时间显示", [](const RuneListing& one, const RuneListing& other) { return one.start_time > other.start_time; }},
    {"价格从高到低显示", [](const RuneListing& one, const RuneListing& other) { return one.price > other.price; }},
    {"价格从低到高显示", [](const RuneListing& one, const RuneListing& other) { return one.price < other.price; }},
}};

void PaiMaiInfoMainLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowLayer(Speak::Append);
}

void PaiMaiInfoMainLayer::onExit()
{
    PlazaViewBase::onExit();
    game.NetMgr.send(c2s_auction_unsubscribe{c2s_auction_unsubscribe::Listings});
}

void PaiMaiInfoMainLayer::ShowLayer(Speak IsSpeak)
{
    ShowMenu({.Num_H = 10, .Is_Speek = IsSpeak}, [this] { return Entries(); });
}

Menu PaiMaiInfoMainLayer::Entries()
{
    const std::int32_t times = game.DataCoreHandle.ActivityData.CheckInItem.RuneTimes;
    const std::int64_t extra = calExtraYuanbao(times);
    const std::string_view kind = ShowType1 == 0 ? "全部" : ENUM::FuWen[ShowType1];
    Menu menu{
        {FormatText("掌控者本月已购买%d颗符文", times) +
         (extra > 0 ? FormatText(",本次购买需要额外支付%d元宝", extra) : "")},
        {FormatText("显示%s，上华更改", kind), [this] { ShowKylin(); }},
        {FormatText("%s，上华切换", orders.at(ShowType2).name), [this] { ChangeOrder(); }},
    };
    std::vector<RuneListing> listings = game.DataCoreHandle.Market.Listings;
    std::ranges::stable_sort(listings, orders.at(ShowType2).isBefore);
    for (const RuneListing& listing : listings)
        menu.push_back(EntryOf(listing));
    return menu;
}

MenuEntry PaiMaiInfoMainLayer::EntryOf(const RuneListing& listing)
{
    const std::int64_t left = game.DataCoreHandle.Market.TimeLeft(listing);
    const std::int64_t shown = left - (listingTime - displayTime);
    const std::string text =
        FormatText("%s，符文等级%d级%s，寄卖价格%d元宝，%s，上华查看详细", LotName(listing.type), LevelOf(listing),
                   listing.level_holy >= 0 ? FormatText("，圣文等级%d级", listing.level_holy) : "", listing.price,
                   shown > 0 ? FormatText("剩余展示时间%d秒", shown) : "");
    const auto open = [this, id = listing.rune_id] { Open<BuyRuneLayer>(id, [this] { ShowLayer(Speak::Silent); }); };
    return When(left > 0 && (ShowType1 == 0 || ShowType1 == listing.type), {text, open, listing.rune_id});
}

void PaiMaiInfoMainLayer::ShowKylin()
{
    ShowSubMenu({}, [this] {
        Menu kinds;
        for (std::int32_t kind = 0; kind <= ENUM::FuWen.size(); ++kind)
            kinds.push_back({std::string(kind == 0 ? "全部" : ENUM::FuWen[kind]), [this, kind] {
                                 ShowType1 = kind;
                                 LeaveMenu();
                                 TellEntry();
                             }});
        return kinds;
    });
}

void PaiMaiInfoMainLayer::ChangeOrder()
{
    ShowType2 = (ShowType2 + 1) % orders.size();
    showToast(game, orders.at(ShowType2).name);
}
