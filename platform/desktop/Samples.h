#pragma once

#include <cstddef>
#include <memory>
#include <span>
#include <string>
#include <string_view>

namespace platform {

inline constexpr int mixRate = 44100; // twice the voice's own rate

struct Frame {
    float left = 0, right = 0;
};

// A sound on its way to the mixer, which reads it on the audio thread.
class Samples {
public:
    virtual ~Samples() = default;
    // How many frames it gave. Fewer than asked for: no more are there yet, or, once atEnd, none will follow.
    virtual std::size_t read(std::span<Frame> frames) = 0;
    virtual bool atEnd() const = 0;
    virtual void rewind() = 0;
};

// The same sound at the mixer's rate.
std::unique_ptr<Samples> atMixRate(std::unique_ptr<Samples> samples, int rate);

// An ogg, mp3 or wav file, decoded while it plays; nothing when it is not what its name says. Another player's voice
// must not choose its decoder: that of ogg files crashes on some that were made for it.
std::unique_ptr<Samples> openSound(std::string_view path, std::string file);

} // namespace platform
