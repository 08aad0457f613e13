#pragma once

#include "platform/App.h"
#include "platform/Window.h"

#include <cstddef>
#include <limits>
#include <string>
#include <string_view>

struct Game;

// One line that the player types. Each letter has its sound, the one that is erased is said, and the arrows tell what
// stands there. What goes beyond its length is not taken, and he hears so.
struct TextField {
    std::string name;
    bool isSecret = false; // seen as stars, and only counted aloud
    std::string text;
    bool isLine = false;                                           // prose: it keeps its blanks, and Return confirms it
    std::size_t longest = std::numeric_limits<std::size_t>::max(); // characters
    bool isCut = false;                                            // what he typed last went beyond them
    std::string wayOut;                                            // told at the end of the hint

    void type(std::string_view typed, Game& game);
    // Backspace erases the last character.
    void onKeyReleased(platform::Key key, Game& game);
    std::string reading() const; // its name and what stands there
    std::string hint() const;    // how he goes on
    void draw(platform::Canvas& canvas, const platform::Rectangle& area, bool hasKeyboard) const;
};
