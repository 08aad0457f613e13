#pragma once

#include "platform/Window.h"

#include <string>
#include <string_view>

// One line that the player types. What he types is never spoken: it may be a password.
struct TextField {
    std::string name;
    bool isSecret = false; // seen as stars
    std::string text;

    void type(std::string_view typed) { text += typed; }
    void erase(); // the last character
    void draw(platform::Canvas& canvas, const platform::Rectangle& area, bool hasKeyboard) const;
};
