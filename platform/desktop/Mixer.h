#pragma once

#include "platform/Audio.h"
#include "platform/desktop/Log.h"
#include "platform/desktop/Samples.h"

#include <deque>
#include <map>
#include <mutex>
#include <set>
#include <utility>

namespace platform {

class Files;

// Plays the game's sounds and the voice together. Whoever has the sound card draws the mix from it, on a thread of his
// own; everything else happens on the frame thread.
class Mixer final : public Audio {
public:
    Mixer(const Files& files, Log log);

    AudioId play(const AudioPlay& play) override;
    AudioId play(std::unique_ptr<Samples> samples);
    void stop(AudioId id) override;
    void pause(AudioId id) override;
    void resume(AudioId id) override;
    void setVolume(AudioId id, double volume) override;
    AudioState state(AudioId id) const override;
    void onFinished(AudioId id, Finished finished) override;

    void poll(); // reports the sounds that have ended
    void render(std::span<Frame> frames);

private:
    enum class Stage { Playing, Paused, Stopped, Ended };

    struct Sound {
        std::unique_ptr<Samples> samples;
        std::string path;
        bool loop = false;
        float volume = 1;
        float gain = 1; // follows the volume, so that no change is a click
        Stage stage = Stage::Playing;
        Finished finished;

        void mixInto(std::span<Frame> frames);
        std::size_t read(std::span<Frame> frames);
    };

    std::unique_ptr<Samples> open(std::string path);
    AudioId add(Sound sound);
    // The sound while it can still be heard, else null. Only with the lock held.
    Sound* find(AudioId id);

    const Files& files;
    Log log;
    std::set<std::string, std::less<>> unplayable;
    mutable std::mutex mutex;
    std::map<AudioId, Sound> sounds;
    AudioId last = 0;
    std::deque<std::pair<AudioId, Sound>> gone; // no longer heard, their ends not yet reported
};

} // namespace platform
