#pragma once

#include "platform/App.h"

#include <map>
#include <string_view>

class Session;

// The player's fingers on the screen.
class Hand {
public:
    explicit Hand(Session& session) : session(session) {}

    // Each of these lasts until the gesture is decided. After it may stand a number of fingers, and their place as
    // @x,y.
    void tap(std::string_view how);
    void doubletap(std::string_view how);
    void hold(std::string_view how);
    void taphold(std::string_view how);
    void slide(std::string_view direction); // and then the same

    // One raw event of one finger: its place, unless that stays, and its identifier.
    void event(platform::TouchPhase phase, std::string_view how);

private:
    struct Place {
        double x = 375, y = 667; // the middle of the screen
    };
    void aim(std::string_view how);
    void touch(platform::TouchPhase phase) const;
    void shortTouch() const;
    void longTouch() const;

    Session& session;
    Place place;
    int fingers = 1;
    std::map<int, Place> resting; // where the raw events left each finger
};
