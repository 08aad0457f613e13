/*
 * Fetches records of trades and tells them as sentences. The three public functions differ only in
 * the types they give to ask, which requests the records, sorts them and passes them to show; the
 * overload of GetString for the record's type then writes the text. Records that carry a role_id
 * go through AskForNames first, because GetString takes the names from the store.
 */
#include "client/src/plaza/views/Market/TradeLogs.h"

#include "client/src/network/messages/Market.h"
#include "client/src/plaza/AskForNames.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Nicknames.h"
#include "client/src/prop_data/prop_item.h"

#include <algorithm>

using FangShiData::LotName;

namespace {

std::string GetString(const Game& game, const s2c_auction_log& log, const std::string& time)
{
    return FormatText("掌控者%s在竞宝阁挥金如土，花费%d元宝成功竞拍到%s，交易时间%s",
                      game.DataCoreHandle.Names.FindNameByRoleID(log.role_id), log.price, LotName(log.type), time);
}

std::string GetString(const Game& game, const s2c_auction_fate_log& log, const std::string& time)
{
    return FormatText("掌控者%s在天运阁天云降临，花费10元宝成功竞拍到%s，交易时间%s",
                      game.DataCoreHandle.Names.FindNameByRoleID(log.role_id), AmountOfItem(game, log.item_id, log.num),
                      time);
}

std::string GetString(const Game& game, const s2c_auction_role_log& log, const std::string& time)
{
    // Compared with log.type as the server sends it, so the order is fixed: Won is 1 and Sold is
    // 7. A new kind inserted in between would shift the texts of those after it.
    enum Trade { Won = 1, Drawn, Bought, Listed, Withdrawn, Returned, Sold };
    const std::string rune = LotName(log.rune_type);
    switch (log.type) {
    case Won:
        return FormatText("你在竞宝阁花费%d元宝购买了%s，%s", log.yuanbao, rune, time);
    case Drawn:
        // For a draw the fields mean something else: rune_type is the item and yuanbao its amount,
        // while the price is the fixed 10.
        return FormatText("你在天运坊花费10元宝购买了%s，%s", AmountOfItem(game, log.rune_type, log.yuanbao), time);
    case Bought:
        return FormatText("你在寄卖行花费%d元宝购买了%s，%s", log.yuanbao, rune, time);
    case Listed:
        return FormatText("你在寄卖行花费%d元宝挂售了%s，%s", log.yuanbao, rune, time);
    case Withdrawn:
        return FormatText("你在寄卖行挂售的%s，已被你撤回，%s", rune, time);
    case Returned:
        return FormatText("你在寄卖行挂售的%s，因长期无人购买，现已回到你的背包，%s", rune, time);
    case Sold:
        return FormatText("你在寄卖行挂售的%s，已出售成功，你获得了%d元宝，%s", rune, log.yuanbao, time);
    default:
        // The empty text is a signal to show, which leaves out the entry of a kind it can't tell.
        return "";
    }
}

template <class Log>
void show(PlazaViewBase& screen, const std::vector<Log>& logs)
{
    // The records are copied into the function, since it may build the menu after the caller's
    // vector is gone.
    screen.ShowSubMenu({.Num_H = 10, .whenEmpty = "没有记录"}, [&game = screen.game, logs] {
        Menu menu;
        for (const Log& log : logs) {
            const std::string text = GetString(game, log, yl::secondsToDay(game.DataCoreHandle.time(), log.timeStamp));
            // The key is the place counted from 1: two entries are in the menu before the third is
            // added, which therefore gets 3.
            menu.push_back(When(!text.empty(), {text, {}, static_cast<std::int64_t>(menu.size()) + 1}));
        }
        return menu;
    });
}

template <class Log, class Ask>
void ask(PlazaViewBase& screen)
{
    constexpr std::string_view wait = "正在获取信息，请稍后...";
    screen.Request<Log>(Ask{}, wait, [&screen, wait](const Received<Log>& received) {
        std::vector<Log> logs(received.begin(), received.end());
        // Stable, so that records of the same time keep the order in which they were received.
        std::ranges::stable_sort(logs, std::ranges::greater{}, &Log::timeStamp);
        // Decided at compile time by the record type. There is one ID for each record, so somebody
        // who has won twice is in the list twice.
        if constexpr (requires(Log log) { log.role_id; }) { // once it is known who they are
            std::vector<std::int32_t> winners;
            std::ranges::transform(logs, std::back_inserter(winners), &Log::role_id);
            AskForNames(screen, winners, wait, [&screen, logs] { show(screen, logs); });
        } else {
            show(screen, logs);
        }
    });
}

} // namespace

void ShowAuctionResults(PlazaViewBase& screen)
{
    ask<s2c_auction_log, c2s_auction_log>(screen);
}

void ShowLotteryResults(PlazaViewBase& screen)
{
    ask<s2c_auction_fate_log, c2s_auction_fate_log>(screen);
}

void ShowOwnTrades(PlazaViewBase& screen)
{
    ask<s2c_auction_role_log, c2s_auction_role_log>(screen);
}

std::string AmountOfItem(const Game& game, std::int32_t item_id, std::int32_t num)
{
    // An item missing from the table is told by its number with a general counting word: 3 of an
    // unknown item 999 become "3个999".
    const prop_data::ItemRow* item = game.GlobalUserItem.szCurList.prop_item.find(item_id);
    return item ? FormatText("%d%s%s", num, item->quantifier, item->name) : FormatText("%d个%d", num, item_id);
}
