/*
 * Builds the lists of free runes that a GoodsItemsLayer shows, either to look at one or to choose
 * one for inlaying. Both come from freeRunes, which differs by the filter and the action handed to
 * it and goes through the stored runes each time its entries are asked for.
 */
#include "client/src/plaza/views/FangShi/RuneModes.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/datas/RuneDataHandle.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/views/FangShi/FuWenOpMainLayer.h"

#include <algorithm>

namespace {

GoodsMode freeRunes(std::string hint, std::function<bool(const RuneRecord& rune)> isListed, RuneAction action)
{
    // The lambda owns the hint, the filter and the action, since it is called after this function
    // has returned. An entry keeps the rune's ID and no reference to the record, so a change of
    // FuWenItems can't leave it dangling.
    const auto entries = [hint = std::move(hint), isListed = std::move(isListed),
                          action = std::move(action)](GoodsItemsLayer& list) {
        Menu menu;
        for (const RuneRecord& rune : list.game.DataCoreHandle.Runes.FuWenItems) {
            const std::string text = FormatText("符文等级%d级%s，%s", rune.TrueLever, RuneName(rune), hint);
            menu.push_back(When(rune.IsFree() && isListed(rune),
                                {text, [&list, action, id = rune.ID] { action(list, id); }, rune.ID}));
        }
        return menu;
    };
    return {.whenEmpty = "没有符文", .entries = entries};
}

} // namespace

void OpenOwnRunes(ViewBase& screen)
{
    Game& game = screen.game;
    // The same condition as in the list, whose filter here accepts everything. Without a free rune
    // he gets a toast, and neither the list nor the sound follows.
    if (std::ranges::none_of(game.DataCoreHandle.Runes.FuWenItems, &RuneRecord::IsFree))
        return showToast(game, "没有符文");
    screen.Open<GoodsItemsLayer>(freeRunes(
        "上滑查看详细", [](const RuneRecord&) { return true; },
        [](GoodsItemsLayer& list, std::int32_t rune_id) { list.Open<FuWenOpMainLayer>(rune_id); }));
    game.SoundEngine.playEffect("sound/operation/Bag/EnterMaterial.ogg");
}

GoodsMode RunesToInlay(std::int32_t type, RuneAction inlay)
{
    GoodsMode mode = freeRunes(
        "上滑镶嵌", [type](const RuneRecord& rune) { return rune.type == type; }, std::move(inlay));
    mode.prompt = "请选择要镶嵌的符文石";
    return mode;
}
