#pragma once

#include "client/src/plaza/views/War/WanXianLayer.h"

// The sect war: the way to its field, and what the player's sect sends there.
class WanXianMainLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;
    void OnSignleClick(double focusX, double focusY, int fingers) override;

private:
    void EnterField(WanXianLayer::Begins war);
    void TouchMembers();
    void TouchHeroes();

    NodePointer<WanXianLayer> map;
};
