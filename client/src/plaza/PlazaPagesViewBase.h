#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// A long list, shown a page at a time. Two fingers turn pages; one finger moves on past the ends of a full page.
class PlazaPagesViewBase : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void OnSlidedLeft(double focusX, double focusY, int fingers) override;
    void OnSlidedRight(double focusX, double focusY, int fingers) override;

protected:
    // Draws page PageIndex: the last cell is selected after a turn back, the first after a turn forward.
    virtual void ShowPage() = 0;
    void LastPage();
    void NextPage();

    int pageCount() const { return (ItemLength + pagenum - 1) / pagenum; }
    int firstOfPage() const { return (PageIndex - 1) * pagenum; } // counted from 0
    int lastCellOfPage() const override { return pagenum; }

    int PageIndex = 1;
    int pagenum = 10;
    int ItemLength = 10; // entries of the whole list
    enum class Turned { No, Back, Forward } turned = Turned::No;
};
