/*
 * Builds the rune lists for looking, setting in, selling and withdrawing from one shared recipe.
 * Each public function fills a RuneList with a text, a filter and an action, and runs turns it
 * into the mode that a GoodsItemsLayer shows. The actions get the list screen and a rune id, so
 * questions and requests hang on that screen. Both trade paths end in trade, which returns to the
 * opener.
 */
#include "client/src/plaza/views/Runes/RuneModes.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/NumberKeyboard.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Market.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/RuneDataHandle.h"
#include "client/src/plaza/views/Market/RequestTrade.h"
#include "client/src/plaza/views/Runes/FuWenOpMainLayer.h"

#include <algorithm>

namespace {

// What differs from list to list. The action gets an id and must look the rune up itself.
struct RuneList {
    std::function<std::string(const RuneRecord& rune)> text;
    std::function<bool(const RuneRecord& rune)> isListed;
    RuneAction action;
    std::string whenEmpty = "没有符文";
    std::string prompt{};
};

GoodsMode runes(const RuneList& list)
{
    // The recipe is captured by value, because the entries are built after this function has
    // returned.
    const auto entries = [list](GoodsItemsLayer& screen) {
        Menu menu;
        for (const RuneRecord& rune : screen.game.DataCoreHandle.Runes.FuWenItems)
            if (rune.hero_id == -1 && list.isListed(rune))
                menu.push_back(
                    {list.text(rune), [&screen, action = list.action, id = rune.ID] { action(screen, id); }, rune.ID});
        return menu;
    };
    return {.whenEmpty = list.whenEmpty, .entries = entries, .prompt = list.prompt};
}

std::function<std::string(const RuneRecord& rune)> offer(const std::string& hint)
{
    return [hint](const RuneRecord& rune) {
        return FormatText("符文等级%d级%s，%s", rune.TrueLever, RuneName(rune), hint);
    };
}

std::string goodsText(const RuneRecord& rune)
{
    return FormatText("%s，符文等级%d级%s", rune.Name, rune.TrueLever, HolyMark(rune));
}

// The server's word on a trade closes the list, for good or ill.
template <class Message>
void trade(GoodsItemsLayer& list, const Message& message, std::int32_t code, const char* success)
{
    // Just the pointer to the text is kept until the answer, so the text has to live that long.
    // The callers pass literals.
    const auto done = [&list, success] { list.ReturnToOpener(success); };
    RequestTrade(list, message, "正在获取信息，请稍后...", {code, done}, [&list] { list.ReturnToOpener(); });
}

void askToSell(GoodsItemsLayer& list, std::int32_t rune_id, std::int32_t price)
{
    // The division drops the remainder: a price of 250 shows a fee of 2, and one below 100 shows
    // 0.
    constexpr std::int32_t share = 100; // of the price is the fee
    const RuneRecord& rune = list.game.DataCoreHandle.Runes.GetRuneByID(rune_id);
    const std::string question =
        FormatText("你出售的商品是符文等级%d级%s，输入的价格是%d元宝，本次寄卖需要%d元宝手续费。", rune.TrueLever,
                   RuneName(rune), price, price / share);
    AskToConfirm(list, question, [&list, rune_id, price] {
        trade(list, c2s_auction_trade_put_on{rune_id, price}, ENUM::MESSAGECODE::SellSuccess,
              "寄卖成功，七天内若物品无人购买，物品将自动回到背包，若想提前取消寄卖，可在查看正在寄卖的物品中取消寄卖"
              "。");
    });
}

} // namespace

void OpenOwnRunes(ViewBase& screen)
{
    Game& game = screen.game;
    // Tested with the same filter as the list, so the screen opens only if it has something to
    // show.
    if (std::ranges::none_of(game.DataCoreHandle.Runes.FuWenItems, &RuneRecord::IsFree))
        return showToast(game, "没有符文");
    const auto open = [](GoodsItemsLayer& list, std::int32_t rune_id) { list.Open<FuWenOpMainLayer>(rune_id); };
    screen.Open<GoodsItemsLayer>(
        runes({.text = offer("上滑查看详细"), .isListed = &RuneRecord::IsFree, .action = open}));
    game.SoundEngine.playEffect("sound/operation/Bag/EnterMaterial.ogg");
}

GoodsMode RunesToInlay(std::int32_t type, RuneAction inlay)
{
    const auto fits = [type](const RuneRecord& rune) { return rune.IsFree() && rune.type == type; };
    return runes(
        {.text = offer("上滑镶嵌"), .isListed = fits, .action = std::move(inlay), .prompt = "请选择要镶嵌的符文石"});
}

GoodsMode RunesToSell()
{
    const auto askPrice = [](GoodsItemsLayer& list, std::int32_t rune_id) {
        ShowNumberKeyDlg(list, [&list, rune_id](std::int64_t number) {
            // A price below leastPrice is raised to it without a word, but the question that
            // follows names the price that will be sent.
            askToSell(list, rune_id, std::max(static_cast<std::int32_t>(number), FangShiData::leastPrice));
        });
        showToast(list.game, "请输入出售价格");
    };
    return runes(
        {.text = goodsText, .isListed = &RuneRecord::IsFree, .action = askPrice, .prompt = "请选择要寄卖的物品"});
}

GoodsMode RunesOnSale()
{
    const auto withdraw = [](GoodsItemsLayer& list, std::int32_t rune_id) {
        AskToConfirm(list, "你确定要将商品下架", [&list, rune_id] {
            trade(list, c2s_auction_trade_put_off{rune_id}, ENUM::MESSAGECODE::SellSuccess1, "下架成功");
        });
    };
    // Filters by the sale mark and not by IsFree, and has its own text for an empty list, since
    // having nothing on sale doesn't mean having no runes.
    return runes({.text = goodsText,
                  .isListed = [](const RuneRecord& rune) { return rune.on_sale != 0; },
                  .action = withdraw,
                  .whenEmpty = "当前没有寄卖物品"});
}
