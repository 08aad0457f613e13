#include "base/src/app/MyApp.h"
#include "base/src/app/appdf.h"
#include "base/src/packages/mvc/ViewBase.h"

#include <algorithm>

std::vector<ViewBase*> appdf::GetAllBaseView()
{
    std::vector<ViewBase*> views;
    game.MyApp.walk([&views](Node& node) {
        if (auto* view = dynamic_cast<ViewBase*>(&node); view && view->isInScene())
            views.push_back(view);
    });
    return views;
}

Node& appdf::hearingView()
{
    Node* hearing = &game.MyApp;
    for (ViewBase* view : GetAllBaseView()) {
        if (view->touchEnabled)
            hearing = view;
    }
    return *hearing;
}

void appdf::requireTouchEnabled()
{
    for (ViewBase* view : GetAllBaseView()) {
        view->touchEnabled = false;
        view->dismissPopWait();
        view->removeKeyEvent();
    }
}

void appdf::removeTouchEnabled()
{
    bool someoneHears = false;
    game.MyApp.walk([&someoneHears](Node& node) {
        const auto* layer = dynamic_cast<Layer*>(&node);
        someoneHears = someoneHears || (layer && layer->isInScene() && layer->touchEnabled);
    });
    const std::vector<ViewBase*> views = GetAllBaseView();
    if (someoneHears || views.empty())
        return;
    views.back()->touchEnabled = true;
    views.back()->forgetTouches();
    views.back()->requireKeyEvent();
}
