#include "base/src/packages/mvc/ViewBase.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/appdf.h"

#include <algorithm>
#include <cmath>
#include <iterator>

namespace {

constexpr double tapTime = 0.3;
constexpr double longPressTime = 0.5;
constexpr double longPressRadius2 = 100;
constexpr double slideThreshold2 = 10;

} // namespace

void ViewBase::onTouch(platform::TouchPhase phase, std::span<const platform::Touch> changed)
{
    using platform::TouchPhase;
    std::vector<platform::Touch> touches;
    std::ranges::copy_if(changed, std::back_inserter(touches),
                         [&](const platform::Touch& touch) { return !holdAreas.takes(phase, touch); });
    if (touches.empty())
        return;
    if (phase == TouchPhase::Began)
        fingers = touches.back().id + 1;
    if (touches.front().id != 0)
        return;
    switch (phase) {
    case TouchPhase::Began:
        return TouchBegin(touches);
    case TouchPhase::Moved:
        return TouchMoved(touches);
    case TouchPhase::Ended:
        return TouchEnded(touches);
    case TouchPhase::Cancelled: // the phone took the finger away: no gesture was meant
        game.appdf.stopTimerOf("TAP", *this);
        game.appdf.stopTimerOf("LONGPRESS", *this);
        return touch_data.reset();
    }
}

void ViewBase::TouchBegin(std::span<const platform::Touch> touchs)
{
    if (!touch_data)
        touch_data = TouchData();
    touch_data->beginTouchs.assign(touchs.begin(), touchs.end());
    touch_data->isTouchDown = true;
    touch_data->IsInSmallArea = true;
    touch_data->firstChuMo = false;
    touch_data->isDoubleDown = game.appdf.isTimer("TAP");
    if (!touch_data->isDoubleDown)
        game.appdf.startTimer(
            "TAP", [this] { onTapTimer(); }, tapTime, this);
    game.appdf.stopTimer("LONGPRESS");
    game.appdf.startTimer(
        "LONGPRESS", [this] { onLongPressTimer(); }, longPressTime, this);
}

void ViewBase::TouchMoved(std::span<const platform::Touch> touchs)
{
    if (!touch_data || touch_data->beginTouchs.empty())
        return;
    const platform::Touch position = touchs.front();
    const platform::Touch begin = touch_data->beginTouchs.front();
    if (std::pow(position.x - begin.x, 2) + std::pow(position.y - begin.y, 2) > longPressRadius2) {
        touch_data->IsInSmallArea = false;
        game.appdf.stopTimer("LONGPRESS");
    }
    if (!touch_data->isTouchDown || !touch_data->isTouchSelect)
        return;
    if (!touch_data->firstChuMo) {
        touch_data->firstChuMo = true;
        const std::shared_ptr<MenuCell> cell = GetItemSel(position.x, position.y);
        SetItemSel(cell);
        if (cell)
            game.SoundEngine.SoundItemHover();
    }
    hearGesture(Gesture::TouchMoved, position.x, position.y, fingers);
}

void ViewBase::TouchEnded(std::span<const platform::Touch> touchs)
{
    game.appdf.stopTimer("LONGPRESS");
    if (!touch_data || touch_data->beginTouchs.empty())
        return;
    const platform::Touch end = touchs.front();
    const double dx = touch_data->beginTouchs.front().x - end.x;
    const double dy = touch_data->beginTouchs.front().y - end.y;
    const bool isExploring = touch_data->isTouchSelect;
    touch_data->isTouchSelect = false;
    touch_data->isTouchDown = false;
    touch_data->firstChuMo = false;
    if (dx * dx + dy * dy <= slideThreshold2)
        return;
    game.appdf.stopTimer("TAP");
    touch_data->IsInSmallArea = false;
    if (isExploring)
        return;
    if (std::abs(dx) > std::abs(dy))
        hearGesture(dx > 0 ? Gesture::SlidedLeft : Gesture::SlidedRight, end.x, end.y, fingers);
    else if (std::abs(dx) < std::abs(dy))
        hearGesture(dy < 0 ? Gesture::SlidedUp : Gesture::SlidedDown, end.x, end.y, fingers);
}

void ViewBase::onTapTimer()
{
    game.appdf.stopTimer("TAP");
    if (!touch_data)
        return;
    if (touch_data->isTouchDown) {
        touch_data->isTouchSelect = mayExplore();
        return;
    }
    game.appdf.stopTimer("LONGPRESS");
    const platform::Touch down = touch_data->beginTouchs.front();
    hearGesture(touch_data->isDoubleDown ? Gesture::DoubleClick : Gesture::SignleClick, down.x, down.y, fingers);
}

void ViewBase::onLongPressTimer()
{
    game.appdf.stopTimer("TAP");
    game.appdf.stopTimer("LONGPRESS");
    if (!touch_data || !touch_data->IsInSmallArea)
        return;
    const platform::Touch down = touch_data->beginTouchs.front();
    hearGesture(touch_data->isDoubleDown ? Gesture::DoubleLongPressed : Gesture::SignleLongPressed, down.x, down.y,
                fingers);
}
