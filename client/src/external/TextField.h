#pragma once

#include "platform/App.h"
#include "platform/Window.h"

#include <string>
#include <string_view>

struct Game;

// One line that the player types. What he types is never spoken: it may be a password.
struct TextField {
    std::string name;
    bool isSecret = false; // seen as stars
    std::string text;

    void type(std::string_view typed) { text += typed; }
    // Backspace erases the last character. An arrow types nothing, but tells the player where he is.
    void onKeyReleased(platform::Key key, Game& game);
    void draw(platform::Canvas& canvas, const platform::Rectangle& area, bool hasKeyboard) const;
};
