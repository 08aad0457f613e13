#pragma once

#include "base/src/Game.h"

#include <string>

// What the two-finger taps copy: the last text spoken, alone or appended to what was copied before.
struct CopyBuffer {
    explicit CopyBuffer(Game& game) : game(game) {}

    void copyCurrentText();
    void appendCurrentText();

    std::string CopyString;

private:
    Game& game;
};
