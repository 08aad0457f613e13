#include "client/src/plaza/PlazaViewBase.h"

#include "base/src/app/CopyBuffer.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/appdf.h"
#include "client/src/plaza/models/GuideHandle.h"

#include <algorithm>

void PlazaViewBase::OnSignleClick(double focusX, double focusY, int fingers)
{
    if (game.GuideHandle.takeGesture(*this, focusX, focusY, fingers, Gesture::SignleClick))
        return;
    if (fingers == 2)
        game.CopyBuffer.copyCurrentText();
    else
        ViewBase::OnSignleClick(focusX, focusY, fingers);
}

void PlazaViewBase::OnDoubleClick(double focusX, double focusY, int fingers)
{
    if (game.GuideHandle.takeGesture(*this, focusX, focusY, fingers, Gesture::DoubleClick))
        return;
    if (fingers == 2)
        game.CopyBuffer.appendCurrentText();
    else
        ViewBase::OnDoubleClick(focusX, focusY, fingers);
}

void PlazaViewBase::OnSignleLongPressed(double focusX, double focusY, int fingers)
{
    if (game.GuideHandle.takeGesture(*this, focusX, focusY, fingers, Gesture::SignleLongPressed))
        return;
    ViewBase::OnSignleLongPressed(focusX, focusY, fingers);
}

void PlazaViewBase::OnDoubleLongPressed(double focusX, double focusY, int fingers)
{
    if (game.GuideHandle.takeGesture(*this, focusX, focusY, fingers, Gesture::DoubleLongPressed))
        return;
    ViewBase::OnDoubleLongPressed(focusX, focusY, fingers);
}

void PlazaViewBase::OnSlidedLeft(double focusX, double focusY, int fingers)
{
    if (game.GuideHandle.takeGesture(*this, focusX, focusY, fingers, Gesture::SlidedLeft))
        return;
    ViewBase::OnSlidedLeft(focusX, focusY, fingers);
}

void PlazaViewBase::OnSlidedRight(double focusX, double focusY, int fingers)
{
    if (game.GuideHandle.takeGesture(*this, focusX, focusY, fingers, Gesture::SlidedRight))
        return;
    ViewBase::OnSlidedRight(focusX, focusY, fingers);
}

void PlazaViewBase::OnSlidedUp(double focusX, double focusY, int fingers)
{
    if (game.GuideHandle.takeGesture(*this, focusX, focusY, fingers, Gesture::SlidedUp))
        return;
    ViewBase::OnSlidedUp(focusX, focusY, fingers);
}

void PlazaViewBase::OnSlidedDown(double focusX, double focusY, int fingers)
{
    if (game.GuideHandle.takeGesture(*this, focusX, focusY, fingers, Gesture::SlidedDown))
        return;
    ViewBase::OnSlidedDown(focusX, focusY, fingers);
}

void PlazaViewBase::OnSlidedMove(double focusX, double focusY, int fingers)
{
    if (game.GuideHandle.takeGesture(*this, focusX, focusY, fingers, Gesture::TouchMoved))
        return;
    ViewBase::OnSlidedMove(focusX, focusY, fingers);
}

void PlazaViewBase::reachEnd(int cell)
{
    ViewBase::reachEnd(cell);
    SetItemSel(GetItemSelByID(cell));
}

void PlazaViewBase::setSelectIndex()
{
    const std::shared_ptr<MenuCell> selected = GetItemSelByID();
    SelectIndex = selected ? selected->id : std::max(SelectIndex, 1);
}

void PlazaViewBase::stayOldIndexByDown(const SelectOptions& options)
{
    SetItemSel(GetItemSelByID(std::max(SelectIndex, 1)), options);
}

void PlazaViewBase::onExitTransitionStart()
{
    const std::vector<std::function<void()>> endings = std::exchange(atExit, {});
    for (const auto& end : endings)
        end();
    for (const auto& [name, binding] : std::exchange(recv_binds, {}))
        game.NetMgr.stop_recv_bind(binding);
}

std::unique_ptr<ViewBase> PlazaViewBase::makeDialogView() const
{
    return std::make_unique<PlazaViewBase>(game);
}

platform::Size PlazaViewBase::slotSize(int Num_W, int Num_H) const
{
    return {game.appdf.WIDTH / Num_W, game.appdf.HEIGHT / Num_H};
}
