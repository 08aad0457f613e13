#include "base/src/packages/mvc/ExploreByTouchHelper.h"

#include "base/src/app/appdf.h"
#include "platform/Native.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>

void ExploreByTouchHelper::initExploreByTouchHelper()
{
    game.platform.log("ExploreByTouchHelper.init");
    if (game.platform.rules() != platform::Rules::Android)
        return;
    isReady = true;
    post(fmt::format("{{s:1,views:[{{id:1,x:0,y:0,w:{:.0f},h:{:.0f},n:'游戏主界面'}}]}}",
                     std::ceil(game.appdf.WIDTH * game.appdf.scale), std::ceil(game.appdf.HEIGHT * game.appdf.scale)));
}

void ExploreByTouchHelper::addVirtualViews(Explorable& view)
{
    constexpr double untilNextLook = 0.1;
    if (view.exploredCells())
        postVirtualViews(view);
    else if (game.platform.rules() == platform::Rules::Android)
        view.exploredNode().after(untilNextLook, [this, &view] { addVirtualViews(view); });
}

void ExploreByTouchHelper::postVirtualViews(Explorable& view)
{
    const auto* cells = view.exploredCells();
    if (!cells)
        return;
    target = &view;
    targetPresence = view.exploredNode().presence();
    if (!isReady)
        return;
    const double scale = game.appdf.scale;
    std::string views;
    for (const auto& cell : *cells) {
        if (!views.empty())
            views += ',';
        views += fmt::format("{{id:{},x:{:.0f},y:{:.0f},w:{:.0f},h:{:.0f},n:\"\"}}", cell->id,
                             std::ceil(cell->x * scale), std::ceil((game.appdf.HEIGHT - cell->h - cell->y) * scale),
                             std::ceil(cell->w * scale), std::ceil(cell->h * scale));
    }
    post(fmt::format("{{s:{},views:[{}]}}", view.exploredSelection(), views));
}

void ExploreByTouchHelper::onPerformAction(std::string_view action)
{
    int id = 0;
    const auto [end, error] = std::from_chars(action.data(), action.data() + action.size(), id);
    if (error != std::errc{} || end != action.data() + action.size()) {
        game.platform.log(fmt::format("onPerformAction: not a view: {}", action));
        return;
    }
    if (!targetPresence.expired())
        target->explore(id);
}

void ExploreByTouchHelper::post(const std::string& views)
{
    game.platform.native().call("addVirtualViews", {views});
}
