#pragma once

#include <functional>
#include <string>

namespace platform {

using AudioId = int;
inline constexpr AudioId noAudio = -1;

enum class AudioState { Ended, Playing, Paused };
enum class AudioKind { Effect, Track };

struct AudioPlay {
    std::string path; // looked up among the resources
    bool loop = false;
    double volume = 1.0; // 0 to 1
    AudioKind kind = AudioKind::Effect;
};

// Plays any number of sounds at once. Operations on an id that is not playing do nothing.
class Audio {
public:
    using Finished = std::function<void(AudioId, const std::string& path)>;

    virtual ~Audio() = default;
    // noAudio when the sound cannot be played.
    virtual AudioId play(const AudioPlay& play) = 0;
    virtual void stop(AudioId id) = 0;
    virtual void pause(AudioId id) = 0;
    virtual void resume(AudioId id) = 0;
    virtual void setVolume(AudioId id, double volume) = 0;
    virtual AudioState state(AudioId id) const = 0;
    // Called once when the sound has played to its end, never when it was stopped.
    virtual void onFinished(AudioId id, Finished finished) = 0;
};

} // namespace platform
