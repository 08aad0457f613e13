#pragma once

#include "platform/desktop/Log.h"

#include <atomic>
#include <chrono>
#include <memory>
#include <string>

namespace platform {

class Mixer;
class SoundServer;

// Where the mix is heard. While there is no output, or one that takes nothing, the mix goes on unheard, so that sounds
// still end on time. A lost output is looked for again.
class SoundCard {
public:
    SoundCard(Mixer& mixer, Log log);
    ~SoundCard();
    SoundCard(const SoundCard&) = delete;
    SoundCard& operator=(const SoundCard&) = delete;

    void poll();

private:
    using Clock = std::chrono::steady_clock;

    // Tells when the output had to wait for the mix: it then falls behind the clock for good, while a late request
    // that its buffer could bear is made up for.
    class Dropouts {
    public:
        void begin(Clock::time_point now);
        void played(std::size_t frames, Clock::time_point now);
        int count() const { return dropouts; } // of late

    private:
        Clock::time_point start{}, window{};
        double seconds = 0;
        double least = 0;    // how far it was behind at the least, in this window
        double before = 0;   // and in the one before
        bool isFirst = true; // the buffers fill
        Clock::time_point last{};
        std::atomic<int> dropouts = 0;
    };

    static void render(void* card, unsigned char* bytes, int count);
    bool open();
    bool openServer();
    void close();
    bool isOpen() const { return server || device != 0; }
    bool isGone() const;
    void mixUnheard(Clock::time_point now);

    Mixer& mixer;
    Log log;
    std::unique_ptr<SoundServer> server;
    unsigned device = 0; // where there is no server
    int bufferFrames;
    std::string driver; // the one that worked last
    Dropouts dropouts;
    Clock::time_point tried{};
    std::atomic<Clock::time_point> taken{}; // when the output last took a part of the mix
    Clock::time_point mixed{};              // up to then, while nothing takes it
};

} // namespace platform
