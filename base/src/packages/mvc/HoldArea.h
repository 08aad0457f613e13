#pragma once

#include "platform/App.h"

#include <functional>
#include <optional>
#include <vector>

// A part of the screen that a finger holds, as a button in a corner. What it does there is no gesture.
struct HoldArea {
    platform::Rectangle area;
    std::function<void()> down{};
    // Comes once after each `down`. It is cancelled when the phone takes the finger away, or this screen is covered or
    // closed.
    enum class Up { Lifted, LiftedElsewhere, Cancelled };
    std::function<void(Up how)> up{};
    std::function<bool()> isThere{};         // if it isn't always
    platform::Key key = platform::Key::None; // on a desktop, as a touch and a lift
};

class HoldAreas {
public:
    void add(HoldArea area) { areas.push_back(std::move(area)); }
    bool takes(platform::TouchPhase phase, const platform::Touch& touch);
    bool takes(platform::Key key);
    void letGo(HoldArea::Up how = HoldArea::Up::Cancelled);

private:
    bool begin(int finger, const std::function<bool(const HoldArea& area)>& isMeant);

    struct Held {
        int finger;
        platform::Rectangle area;
        std::function<void(HoldArea::Up how)> up;
    };
    std::vector<HoldArea> areas;
    std::optional<Held> held; // one at a time
};
