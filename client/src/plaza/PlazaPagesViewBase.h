#pragma once

#include "client/src/plaza/PagedView.h"
#include "client/src/plaza/PlazaViewBase.h"

// A list screen with pages. A running tutorial step knows only entries, and turns none.
class PlazaPagesViewBase : public PagedView<PlazaViewBase> {
public:
    using PagedView::PagedView;

    void OnSlidedLeft(double focusX, double focusY, int fingers) override;
    void OnSlidedRight(double focusX, double focusY, int fingers) override;
};
