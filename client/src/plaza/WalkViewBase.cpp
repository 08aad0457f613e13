#include "client/src/plaza/WalkViewBase.h"

#include "base/src/app/appdf.h"

#include <cmath>

void WalkViewBase::onTouch(platform::TouchPhase phase, std::span<const platform::Touch> touches)
{
    using platform::TouchPhase;
    if (phase == TouchPhase::Began && !touches.empty())
        fingers = touches.back().id + 1;
    const bool isFirst = !touches.empty() && touches.front().id == 0;
    if (isFirst)
        now = touches.front();
    if (isFirst && phase == TouchPhase::Began)
        begin = now;
    else if (isFirst && phase == TouchPhase::Moved && begin)
        Drag();
    const bool isOver = isFirst && (phase == TouchPhase::Ended || phase == TouchPhase::Cancelled);
    if (isOver && hasWalkedOn) // he has arrived, and the lift is no further step
        phase = TouchPhase::Cancelled;
    PlazaViewBase::onTouch(phase, touches);
    if (isOver)
        LetGo();
}

void WalkViewBase::onCovered()
{
    PlazaViewBase::onCovered();
    LetGo();
}

void WalkViewBase::LetGo()
{
    game.appdf.scheduler.stop(walk);
    begin.reset();
    way.reset();
    hasWalkedOn = false;
}

void WalkViewBase::Drag()
{
    constexpr double everyStep = 0.4;
    const double dx = now.x - begin->x, dy = now.y - begin->y;
    if (std::abs(dx) > std::abs(dy))
        way = dx > 0 ? Gesture::SlidedRight : Gesture::SlidedLeft;
    else if (std::abs(dx) < std::abs(dy))
        way = dy > 0 ? Gesture::SlidedUp : Gesture::SlidedDown;
    if (dx * dx + dy * dy <= dragDistance2 || !way || !walk.expired())
        return;
    game.appdf.stopTimerOf("LONGPRESS", *this);
    walkedFrom = now;
    walk = every(everyStep, [this] { WalkOn(); });
}

void WalkViewBase::WalkOn()
{
    hasWalkedOn = true;
    const Gesture step = *way;
    const bool isAcross = step == Gesture::SlidedLeft || step == Gesture::SlidedRight;
    (isAcross ? begin->x : begin->y) = isAcross ? walkedFrom.x : walkedFrom.y; // from here he turns more easily
    hearGesture(step, now.x, now.y, fingers);
}
