#pragma once

#include "platform/desktop/Log.h"

union SDL_Event;

namespace platform {

class Mixer;

// Where the mix is heard. A headset that is plugged in or out takes it along.
class SoundCard {
public:
    SoundCard(Mixer& mixer, const Log& log);
    ~SoundCard();
    SoundCard(const SoundCard&) = delete;
    SoundCard& operator=(const SoundCard&) = delete;

    void handle(const SDL_Event& event);

private:
    bool open();

    Mixer& mixer;
    unsigned device = 0;
    bool isLost = false;
};

} // namespace platform
