#pragma once

#include "base/src/app/views/PlayingAndWaiting.h"

#include <cstdint>

// While he waits for a match, the player hears unasked that it begins in three minutes, in one, in half a one, and in
// ten seconds.
class TimeCues {
public:
    // To be called several times a second, with the seconds that are left.
    void Tell(Node& screen, std::int64_t left, Abort canAbort);

private:
    std::int64_t told = 0;
};

// The arenas' cues are long known to some players, who may cut them short.
Abort CanSkipCues(const Game& game);
