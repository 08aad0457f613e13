#pragma once

#include "bench/Timing.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <thread>

#include <fcntl.h>
#include <poll.h>
#include <sys/stat.h>
#include <unistd.h>

using namespace std::chrono_literals;
// The end of the sound output. It knows since when something can be heard, or nothing.
class Ear {
public:
    explicit Ear(const std::filesystem::path& path) : pipe(path)
    {
        mkfifo(path.c_str(), 0600);
        setenv("SDL_VIDEODRIVER", "dummy", 1);
        setenv("SDL_AUDIODRIVER", "disk", 1);
        setenv("SDL_DISKAUDIOFILE", path.c_str(), 1);
        thread = std::jthread([this](const std::stop_token& stop) {
            const int file = open(pipe.c_str(), O_RDWR | O_NONBLOCK); // stays open when the output begins anew
            std::array<float, 512> samples{};                         // one buffer of the sound card
            while (!stop.stop_requested()) {
                if (pollfd input{file, POLLIN, 0}; poll(&input, 1, 100) <= 0)
                    continue;
                if (read(file, samples.data(), sizeof samples) <= 0)
                    break;
                const bool isLoud =
                    std::ranges::any_of(samples, [](float sample) { return std::abs(sample) > 0.003F; });
                if (isLoud)
                    lastHeard = now();
                if (isLoud && isSilent.exchange(false))
                    firstHeard = now();
            }
            close(file);
        });
    }

    bool hears() const { return !isSilent; }
    bool isQuiet() const { return now() - lastHeard.load() > 400ms; }
    void forget() { isSilent = true; }
    Time since() const { return firstHeard; }

private:
    std::filesystem::path pipe;
    std::atomic<bool> isSilent = true;
    std::atomic<Time> firstHeard{}, lastHeard{};
    std::jthread thread;
};
