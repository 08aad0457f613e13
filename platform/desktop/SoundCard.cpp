#include "platform/desktop/SoundCard.h"

#include "platform/desktop/Mixer.h"
#include "platform/desktop/SoundServer.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <stdexcept>
#include <string_view>
#include <utility>

namespace platform {

namespace {

using namespace std::chrono_literals;

constexpr int fewestFrames = 256; // 6 ms: what is heard must follow the finger
constexpr int mostFrames = 2048;
constexpr int bearableDropouts = 2;
constexpr auto coincidence = 5min; // dropouts further apart, as when the machine wakes up, have nothing in common
constexpr auto busyTime = 20min;   // of a machine; then less may be enough again
constexpr auto stuck = 500ms;      // longer than any output's own buffer

double seconds(std::chrono::steady_clock::duration time)
{
    return std::chrono::duration<double>(time).count();
}

} // namespace

SoundCard::SoundCard(Mixer& mixer, Log log) : mixer(mixer), log(std::move(log)), bufferFrames(fewestFrames)
{
    if (!open())
        this->log(std::string("no sound output, the client plays in silence: ") + SDL_GetError());
}

SoundCard::~SoundCard()
{
    close();
}

bool SoundCard::openServer()
{
    const char* const wish = SDL_getenv("SDL_AUDIODRIVER");
    if (wish != nullptr && std::string_view(wish) != "pulseaudio")
        return false;
    try {
        server = std::make_unique<SoundServer>(mixer);
        driver = "pulseaudio"; // and no other, should the server be gone for a while
        return true;
    } catch (const std::runtime_error&) {
        return false;
    }
}

bool SoundCard::open()
{
    tried = taken = mixed = Clock::now();
    if (openServer())
        return true;
    if (SDL_AudioInit(driver.empty() ? nullptr : driver.c_str()) != 0)
        return false;
    SDL_AudioSpec wanted{};
    wanted.freq = mixRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = Uint16(bufferFrames);
    wanted.callback = render;
    wanted.userdata = this;
    dropouts.begin(tried);
    device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (device == 0) {
        SDL_AudioQuit();
        return false;
    }
    driver = SDL_GetCurrentAudioDriver();
    SDL_PauseAudioDevice(device, 0);
    return true;
}

void SoundCard::close()
{
    server.reset();
    if (std::exchange(device, 0) != 0)
        SDL_AudioQuit(); // the device goes with it
}

bool SoundCard::isGone() const
{
    return server ? server->isGone() : device != 0 && SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_PLAYING;
}

void SoundCard::poll()
{
    const Clock::time_point now = Clock::now();
    if (isGone()) {
        log("the sound output is gone");
        close();
        mixed = now;
    }
    const bool isShort = dropouts.count() > bearableDropouts && bufferFrames < mostFrames;
    const bool isLong = now - tried > busyTime && bufferFrames > fewestFrames;
    if (device != 0 && (isShort || isLong)) {
        bufferFrames = isShort ? bufferFrames * 2 : bufferFrames / 2; // a busy machine: a little later, but whole
        close();
        open();
    }
    if (server)
        taken = server->lastTaken();
    if (isOpen() && now - taken.load() < stuck)
        mixed = now;
    else
        mixUnheard(now);
    if (isOpen() || now - tried < 1s)
        return;
    if (driver.empty())
        driver = "pulseaudio"; // a sound server may start after the client
    if (open())
        log("there is a sound output again");
}

void SoundCard::mixUnheard(Clock::time_point now)
{
    std::array<Frame, fewestFrames> frames{};
    constexpr auto length =
        std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(double(fewestFrames) / mixRate));
    mixed = std::max(mixed, now - 100ms); // what plays waits for a program that was stopped
    for (; mixed + length <= now; mixed += length)
        mixer.render(frames);
}

void SoundCard::render(void* card, unsigned char* bytes, int count)
{
    auto& self = *static_cast<SoundCard*>(card);
    const std::span frames(reinterpret_cast<Frame*>(bytes), std::size_t(count) / sizeof(Frame));
    self.mixer.render(frames);
    const Clock::time_point now = Clock::now();
    self.taken = now;
    self.dropouts.played(frames.size(), now);
}

void SoundCard::Dropouts::begin(Clock::time_point now)
{
    start = window = now;
    seconds = least = before = 0;
    isFirst = true;
    dropouts = 0;
}

void SoundCard::Dropouts::played(std::size_t frames, Clock::time_point now)
{
    constexpr double noticeable = 0.004;
    seconds += double(frames) / mixRate;
    const double behind = platform::seconds(now - start) - seconds;
    if (now - window < 1s) {
        least = std::min(least, behind);
        return;
    }
    if (!isFirst && least > before + noticeable) {
        dropouts = now - last < coincidence ? dropouts + 1 : 1;
        last = now;
    }
    isFirst = false;
    before = std::exchange(least, behind);
    window = now;
}

} // namespace platform
