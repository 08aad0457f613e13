#pragma once

#include "platform/Window.h"

#include <span>
#include <string_view>

namespace platform {

enum class TouchPhase { Began, Moved, Ended, Cancelled };

// The first finger of a gesture has identifier 0, and each further one the lowest that is free.
struct Touch {
    double x = 0, y = 0;
    int id = 0;
};

// Letters and digits are their own ASCII codes.
enum class Key : int {
    None = 0,
    Up = 256,
    Down,
    Left,
    Right,
    Enter,
    Escape,
    Backspace,
    Delete,
    Space = ' ',
    Period = '.'
};

// The client, as its host sees it. The host calls step at least a hundred times a second, and everything else between
// two steps, all on one thread.
class App {
public:
    virtual ~App() = default;
    virtual void touch(TouchPhase phase, std::span<const Touch> touches) = 0; // those that changed
    virtual void keyReleased(Key key) = 0;
    virtual void textTyped(std::string_view text) = 0;
    virtual void background() = 0;
    virtual void foreground() = 0;
    virtual void call(std::string_view name, std::string_view text) = 0; // the phone's other calls, by name
    virtual void step() = 0;
    virtual void draw(Canvas& canvas) = 0;
};

} // namespace platform
