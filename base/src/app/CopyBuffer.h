#pragma once

#include "base/src/Game.h"

#include <string>

enum class Gesture;

// What the two-finger taps copy: the last text spoken, alone or appended to what was copied before.
struct CopyBuffer {
    explicit CopyBuffer(Game& game) : game(game) {}

    bool takesGesture(Gesture event, int fingers); // false for any other gesture
    void copyCurrentText();
    void copy(const std::string& text);
    void appendCurrentText();

    std::string CopyString;

private:
    Game& game;
};
