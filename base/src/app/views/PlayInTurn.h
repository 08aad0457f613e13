#pragma once

#include "base/src/app/views/PlayingAndWaiting.h"

// Plays sounds over a screen, one after the other, and then goes on. Where he may, the player cuts each of them short
// with a double tap.
void PlayInTurn(ViewBase& screen, const std::vector<std::string>& sounds, std::function<void()> then,
                Abort canAbort = Abort::No);
