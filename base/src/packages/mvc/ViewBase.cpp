#include "base/src/packages/mvc/ViewBase.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/PopWait.h"
#include "platform/Platform.h"
#include "platform/Window.h"

#include <algorithm>

ViewBase::~ViewBase() = default;

void ViewBase::onEnter()
{
    if (parent() != &game.MyApp) { // a question over the scene leaves the screens below waiting
        for (ViewBase* view : game.appdf.GetAllBaseView())
            view->dismissPopWait();
    }
    game.appdf.letHear(*this);
    constexpr double second = 1;
    const auto renewForTheEyes = [this] {
        if (isHearing())
            buildMenu();
    };
    every(second, renewForTheEyes);
}

void ViewBase::onCleanup()
{
    game.appdf.stopTimerOf("TAP", *this);
    game.appdf.stopTimerOf("LONGPRESS", *this);
    holdAreas.letGo();
    game.appdf.letTopmostHear();
}

void ViewBase::onHearing()
{
    touch_data.reset(); // a finger that was down before belongs to nobody
    game.ExploreByTouchHelper.addVirtualViews(*this);
    onActive();
    if (askAgain)
        askAgain();
}

void ViewBase::RemoveSelfEx(Exit isForceExit)
{
    if (isForceExit == Exit::Asked && !dynamic_cast<ViewBase*>(parent())) {
        game.SoundEngine.SoundSlidedBorder();
        return;
    }
    game.appdf.stopTimer("TAP");
    game.appdf.stopTimer("LONGPRESS");
    game.SpeecherEngine.stop();
    removeFromParent();
}

void ViewBase::showPopWait(std::string_view text)
{
    if (!_popWait)
        _popWait = &addChild(std::make_unique<PopWait>(game));
    _popWait->setText(text);
}

void ViewBase::dismissPopWait()
{
    if (PopWait* wait = std::exchange(_popWait, nullptr))
        wait->removeFromParent();
}

std::unique_ptr<ViewBase> ViewBase::makeDialogView() const
{
    return std::make_unique<ViewBase>(game);
}

ViewBase& ViewBase::createDlg(const Menu& touch_Event, const DialogOptions& options)
{
    std::unique_ptr<ViewBase> dialog = makeDialogView();
    dialog->BindShouShi(touch_Event, {.Num_W = options.Num_W, .Num_H = options.Num_H});
    dialog->call_and_cancel = options.call_and_cancel;
    return addChild(std::move(dialog));
}

ViewBase& ViewBase::createDlg2(CallFunction callFunction)
{
    std::unique_ptr<ViewBase> dialog = makeDialogView();
    dialog->callFunction = std::move(callFunction);
    return addChild(std::move(dialog));
}

bool ViewBase::callFree(double x, double y, int fingers, Gesture event)
{
    if (!callFunction)
        return false;
    const CallFunction call = callFunction; // it may replace itself
    call(x, y, fingers, event);
    return true;
}

void ViewBase::hearGesture(Gesture event, double x, double y, int fingers)
{
    static constexpr void (ViewBase::*handlers[])(double, double, int) = {
        &ViewBase::OnSignleClick,       &ViewBase::OnDoubleClick, &ViewBase::OnSignleLongPressed,
        &ViewBase::OnDoubleLongPressed, &ViewBase::OnSlidedLeft,  &ViewBase::OnSlidedRight,
        &ViewBase::OnSlidedUp,          &ViewBase::OnSlidedDown,  &ViewBase::OnSlidedMove};
    if (event != Gesture::TouchMoved && !buildMenu())
        return; // the player is elsewhere now
    if (!takesGesture(event, x, y, fingers))
        (this->*handlers[static_cast<std::size_t>(event)])(x, y, fingers);
}

void ViewBase::OnSignleClick(double focusX, double focusY, int fingers)
{
    if (callFree(focusX, focusY, fingers, Gesture::SignleClick))
        return;
    if (game.platform.rules() == platform::Rules::Windows)
        SetItemSel(GetItemSel(focusX, focusY));
}

void ViewBase::OnDoubleClick(double focusX, double focusY, int fingers)
{
    game.SoundEngine.SoundDoubleClick();
    if (callFree(focusX, focusY, fingers, Gesture::DoubleClick) || menus.empty() || fingers != 1)
        return;
    if (const std::shared_ptr<MenuCell> cell = heardEntry(); cell && cell->onDoubleClick)
        cell->onDoubleClick();
}

void ViewBase::OnSignleLongPressed(double focusX, double focusY, int fingers)
{
    callFree(focusX, focusY, fingers, Gesture::SignleLongPressed);
}

void ViewBase::OnDoubleLongPressed(double focusX, double focusY, int fingers)
{
    callFree(focusX, focusY, fingers, Gesture::DoubleLongPressed);
}

void ViewBase::OnSlidedLeft(double focusX, double focusY, int fingers)
{
    if (!callFree(focusX, focusY, fingers, Gesture::SlidedLeft))
        slide(-1, fingers);
}

void ViewBase::OnSlidedRight(double focusX, double focusY, int fingers)
{
    if (!callFree(focusX, focusY, fingers, Gesture::SlidedRight))
        slide(1, fingers);
}

void ViewBase::reachEnd(int)
{
    game.SoundEngine.SoundSlidedBorder();
}

void ViewBase::OnSlidedUp(double focusX, double focusY, int fingers)
{
    game.SoundEngine.SoundSlidedUp();
    if (!callFree(focusX, focusY, fingers, Gesture::SlidedUp) && !menus.empty() && fingers == 1)
        activateSelected();
}

void ViewBase::OnSlidedDown(double focusX, double focusY, int fingers)
{
    if (callFunction || parentTakesTouches())
        game.SoundEngine.SoundSlidedDown();
    if (callFree(focusX, focusY, fingers, Gesture::SlidedDown))
        return;
    if (!isInSubMenu())
        return RemoveSelfEx();
    game.SpeecherEngine.stop(); // as when a view closes
    LeaveMenu(menus.back().options.tellsWayBack ? Speak::Now : Speak::Silent);
}

void ViewBase::OnSlidedMove(double focusX, double focusY, int fingers)
{
    if (!callFree(focusX, focusY, fingers, Gesture::TouchMoved))
        selectUnderFinger(focusX, focusY);
}

std::shared_ptr<MenuCell> ViewBase::heardEntry()
{
    if (menus.back().heard == ShownMenu::Heard::Still)
        return item_data->select_data;
    SetItemSel(item_data->select_data);
    return nullptr;
}

void ViewBase::activateSelected()
{
    const std::shared_ptr<MenuCell> cell = heardEntry();
    if (!cell)
        return;
    const bool closes = call_and_cancel;
    if (closes) // what was said before goes silent; what the callback says is heard to its end
        game.SpeecherEngine.stop();
    const std::weak_ptr<const bool> here = presence();
    if (cell->callback)
        cell->callback();
    if (closes)
        removeFromParent();
    else if (!here.expired())
        RenewMenu();
}

namespace {

struct GestureKey {
    platform::Key key;
    Gesture event;
    int fingers;
};

constexpr GestureKey gestureKeys[] = {
    {platform::Key::Up, Gesture::SlidedUp, 1},           {platform::Key('W'), Gesture::SlidedUp, 1},
    {platform::Key::Down, Gesture::SlidedDown, 1},       {platform::Key('S'), Gesture::SlidedDown, 1},
    {platform::Key::Left, Gesture::SlidedLeft, 1},       {platform::Key('A'), Gesture::SlidedLeft, 1},
    {platform::Key::Right, Gesture::SlidedRight, 1},     {platform::Key('D'), Gesture::SlidedRight, 1},
    {platform::Key('Q'), Gesture::SlidedLeft, 2},        {platform::Key('E'), Gesture::SlidedRight, 2},
    {platform::Key('Z'), Gesture::SlidedUp, 2},          {platform::Key('X'), Gesture::SlidedDown, 2},
    {platform::Key('L'), Gesture::SignleLongPressed, 1}, {platform::Key('F'), Gesture::DoubleClick, 2},
    {platform::Key('V'), Gesture::DoubleClick, 1},       {platform::Key('G'), Gesture::SignleClick, 2},
    {platform::Key('H'), Gesture::SignleClick, 3},       {platform::Key::Space, Gesture::SignleClick, 1},
};

const GestureKey* gestureOf(platform::Key key)
{
    const auto* found = std::find_if(std::begin(gestureKeys), std::end(gestureKeys),
                                     [key](const GestureKey& gesture) { return gesture.key == key; });
    return found == std::end(gestureKeys) ? nullptr : found;
}

} // namespace

bool ViewBase::isGestureKey(platform::Key code)
{
    return gestureOf(code) != nullptr;
}

void ViewBase::onKeyReleased(platform::Key key)
{
    if (holdAreas.takes(key))
        return;
    if (const GestureKey* gesture = gestureOf(key))
        hearGesture(gesture->event, 0, 0, gesture->fingers);
}
