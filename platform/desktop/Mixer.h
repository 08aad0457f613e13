#pragma once

#include "platform/Audio.h"
#include "platform/desktop/Log.h"
#include "platform/desktop/Samples.h"

#include <deque>
#include <functional>
#include <map>
#include <mutex>
#include <set>
#include <utility>
#include <vector>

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

    // For an output that holds much of the mix, and lets what is not yet heard be replaced. Keeps so many frames to be
    // taken back, and calls whenever something else is to be heard; frames of 0 end it.
    void keep(std::size_t frames, std::function<void()> changed);
    void takeBack(std::size_t frames); // of those rendered last: the next ones take their place
    bool isAwaiting() const;           // a sound that had no more frames yet, but will
    bool hasNews();                    // of such a sound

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

        struct Given {
            Frame frame;
            float gain = 0;
            bool isOwn = false; // else it was silent, and nothing was taken from it
        };
        std::vector<Given> given; // of late
        std::deque<Frame> again;  // taken back
        std::size_t idle = 0;     // frames since it gave the last of its own

        bool isAwaited() const;
        void mixInto(std::span<Frame> frames, std::size_t kept);
        void takeBack(std::size_t frames);
        std::size_t read(std::span<Frame> frames);
        std::size_t readNew(std::span<Frame> frames);
    };

    std::unique_ptr<Samples> open(std::string path);
    AudioId add(Sound sound);
    // The sound while it can still be heard, else null. Only with the lock held.
    Sound* find(AudioId id);
    void change(AudioId id, const std::function<void(Sound&)>& change);

    const Files& files;
    Log log;
    std::set<std::string, std::less<>> unplayable;
    mutable std::mutex mutex;
    std::map<AudioId, Sound> sounds;
    AudioId last = 0;
    std::size_t kept = 0;
    std::function<void()> changed = [] {};
    std::deque<std::pair<AudioId, Sound>> gone; // no longer heard, their ends not yet reported
};

} // namespace platform
