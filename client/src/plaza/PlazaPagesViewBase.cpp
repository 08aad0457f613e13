#include "client/src/plaza/PlazaPagesViewBase.h"

#include "client/src/plaza/models/GuideHandle.h"

void PlazaPagesViewBase::OnSlidedLeft(double focusX, double focusY, int fingers)
{
    if (game.GuideHandle.JudgeGuide())
        PlazaViewBase::OnSlidedLeft(focusX, focusY, fingers);
    else
        PagedView::OnSlidedLeft(focusX, focusY, fingers);
}

void PlazaPagesViewBase::OnSlidedRight(double focusX, double focusY, int fingers)
{
    if (game.GuideHandle.JudgeGuide())
        PlazaViewBase::OnSlidedRight(focusX, focusY, fingers);
    else
        PagedView::OnSlidedRight(focusX, focusY, fingers);
}
