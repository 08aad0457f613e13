#include "base/src/packages/mvc/HoldArea.h"

#include <algorithm>
#include <utility>

namespace {

bool isIn(const platform::Rectangle& area, const platform::Touch& touch)
{
    return area.x <= touch.x && touch.x <= area.x + area.width && area.y <= touch.y && touch.y <= area.y + area.height;
}

} // namespace

bool HoldAreas::takes(platform::TouchPhase phase, const platform::Touch& touch)
{
    using platform::TouchPhase;
    if (held && held->finger == touch.id) {
        if (phase == TouchPhase::Ended)
            letGo(isIn(held->area, touch) ? HoldArea::Up::Lifted : HoldArea::Up::LiftedElsewhere);
        else if (phase != TouchPhase::Moved)
            letGo();
        return true;
    }
    return phase == TouchPhase::Began &&
           begin(touch.id, [&touch](const HoldArea& each) { return isIn(each.area, touch); });
}

bool HoldAreas::takes(platform::Key key)
{
    constexpr int noFinger = -1;
    const bool isTaken = begin(noFinger, [key](const HoldArea& each) { return each.key == key; });
    if (isTaken)
        letGo(HoldArea::Up::Lifted);
    return isTaken;
}

bool HoldAreas::begin(int finger, const std::function<bool(const HoldArea& area)>& isMeant)
{
    const auto found = std::ranges::find_if(
        areas, [&isMeant](const HoldArea& each) { return isMeant(each) && (!each.isThere || each.isThere()); });
    if (held || found == areas.end())
        return false;
    const std::function<void()> down = found->down;
    held = Held{finger, found->area, found->up};
    if (down)
        down();
    return true;
}

void HoldAreas::letGo(HoldArea::Up how)
{
    if (const auto ended = std::exchange(held, std::nullopt); ended && ended->up)
        ended->up(how);
}
