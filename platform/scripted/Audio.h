#pragma once

#include "platform/Audio.h"
#include "platform/Clock.h"

#include <map>
#include <vector>

namespace scripted {

class Journal;

// Sounds that are only written down. Each lasts as long as it was told, or a second.
class Audio final : public platform::Audio {
public:
    Audio(const platform::Clock& clock, Journal& journal) : clock(clock), journal(journal) {}

    platform::AudioId play(const platform::AudioPlay& play) override;
    void stop(platform::AudioId id) override;
    void pause(platform::AudioId id) override;
    void resume(platform::AudioId id) override;
    void setVolume(platform::AudioId id, double volume) override;
    platform::AudioState state(platform::AudioId id) const override;
    void onFinished(platform::AudioId id, Finished finished) override;

    // In a path, "..." stands for any text; what was told last holds.
    void lasts(std::string path, platform::Microseconds time) { lengths.emplace_back(std::move(path), time); }
    void missing(std::string path) { lasts(std::move(path), cannotBePlayed); }

    void reportFinished(); // calls those who wait for the end of a sound that has ended by now
    void endProgram() { sounds.clear(); }

private:
    static constexpr platform::Microseconds cannotBePlayed{-1};

    struct Sound {
        std::string path;
        bool isLoop = false;
        double volume = 1;
        bool isPaused = false;
        platform::Microseconds left{0}; // from the moment at which it last went on
        platform::Microseconds since{0};
        Finished finished;
    };
    platform::Microseconds length(const std::string& path) const;
    platform::Microseconds leftNow(const Sound& sound) const;
    Sound* audible(platform::AudioId id);
    void tellVolume(const Sound& sound);

    const platform::Clock& clock;
    Journal& journal;
    std::vector<std::pair<std::string, platform::Microseconds>> lengths;
    std::map<platform::AudioId, Sound> sounds;
    platform::AudioId last = 0;
};

} // namespace scripted
