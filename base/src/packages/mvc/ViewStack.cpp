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

bool Layer::isHearing() const
{
    return game.appdf.hearingLayer() == this;
}

void appdf::letHear(Layer& layer)
{
    if (Layer* before = hearing.get())
        before->onCovered();
    hearing = layer;
    layer.onHearing();
}

void appdf::letTopmostHear()
{
    if (hearing)
        return;
    Layer* topmost = nullptr;
    game.MyApp.walk([&topmost](Node& node) {
        if (auto* layer = dynamic_cast<Layer*>(&node); layer && layer->isInScene())
            topmost = layer;
    });
    if (topmost)
        letHear(*topmost);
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
