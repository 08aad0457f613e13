#pragma once

#include "base/src/packages/mvc/Menu.h"

#include <string_view>
#include <vector>

// One step of a guide: the gesture that it asks for.
struct GuideStep {
    enum class Asks {
        Pick,  // find an entry, and slide up on it
        Reach, // slide right up to an entry
        Up,
        Down,
        TwoUp, // with two fingers
        TwoDown,
        Tap,
        DoubleTap,
        LongPress,
        Weapon, // in a battle: find the fighter whose magic weapon is ready, and double tap
        Amount, // choose this number, and slide up
        Type,   // the same on the keypad
        Wait    // for the server
    };

    Asks asks;
    std::string_view text; // in the entry
    int number = 0;        // to choose or to type
    int next = 0;          // the step that goes on where a slide down leads, or when nothing has come of a pick
    // While a battle is taught it goes on by itself up to this step of it, or until it is over.
    static constexpr int never = 0, end = -1;
    int battle = never;
    std::string_view otherKeys{}; // for gestures that its story mentions besides

    bool asksFor(Gesture event, int fingers) const;
    std::string_view key() const; // what a keyboard has for the gesture; nothing for single arrows
    bool fits(std::string_view entry) const;
};

// A part of the tutorial. The server keeps the number of the one that the player is at.
struct Guide {
    enum class Start {
        AtOnce, // where the player is
        OnHub,
        Never // by itself; it begins with the player's level, if that is given
    };
    enum class End {
        Server,   // knows by itself that the player has done it
        Farewell, // the client tells one more text, and then the server
        Reported  // the client tells the server at once
    };

    int id = 0;
    Start start = Start::Never;
    End end = End::Server;
    std::vector<GuideStep> steps{};
    int level = 0;
    int firstStep = 1;       // where it begins after the guide before: the way there is behind the player
    int hubStep = 1;         // where it begins on the hub: there is nothing to leave first
    int weaponsAt = 0;       // the checkpoint at which it begins, once a magic weapon is ready
    std::string_view goal{}; // what the player does by himself until the voice goes on
};

// In the order in which they are played.
extern const std::vector<Guide> guides;

const Guide* findGuide(int id);   // null after the last one
const Guide* guideBefore(int id); // null before the first one
int guideAfter(int id);           // by its id, which after the last one stands for a player who has learnt it all
