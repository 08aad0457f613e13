#include "base/src/app/MyApp.h"
#include "base/src/app/appdf.h"
#include "base/src/packages/mvc/ViewBase.h"

std::vector<ViewBase*> appdf::GetAllBaseView()
{
    std::vector<ViewBase*> views;
    game.MyApp.walk([&views](Node& node) {
        if (auto* view = dynamic_cast<ViewBase*>(&node); view && view->isInScene())
            views.push_back(view);
    });
    return views;
}

Layer* appdf::hearingLayer()
{
    Layer* hearing = nullptr;
    game.MyApp.walk([&hearing](Node& node) {
        if (auto* layer = dynamic_cast<Layer*>(&node); layer && layer->isInScene() && layer->touchEnabled)
            hearing = layer;
    });
    return hearing;
}

ViewBase* appdf::waitingView()
{
    for (Node* node = hearingLayer(); node; node = node->parent()) {
        auto* view = dynamic_cast<ViewBase*>(node);
        if (view && view->popWait())
            return view;
    }
    return nullptr;
}

void appdf::requireTouchEnabled()
{
    for (ViewBase* view : GetAllBaseView()) {
        view->touchEnabled = false;
        view->removeKeyEvent();
        view->letGo();
    }
}

void appdf::removeTouchEnabled()
{
    const std::vector<ViewBase*> views = GetAllBaseView();
    if (hearingLayer() || views.empty())
        return;
    views.back()->touchEnabled = true;
    views.back()->forgetTouches();
    views.back()->requireKeyEvent();
    if (views.back()->askAgain)
        views.back()->askAgain();
}
