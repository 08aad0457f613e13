#include "platform/desktop/SoundCard.h"

#include "platform/desktop/Mixer.h"

#include <SDL.h>

#include <string>
#include <utility>

namespace platform {

namespace {

constexpr int bufferFrames = 256; // 6 ms: what is heard must follow the finger

void render(void* mixer, Uint8* bytes, int count)
{
    static_cast<Mixer*>(mixer)->render({reinterpret_cast<Frame*>(bytes), std::size_t(count) / sizeof(Frame)});
}

} // namespace

SoundCard::SoundCard(Mixer& mixer, const Log& log) : mixer(mixer)
{
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && open())
        return;
    // Without an output nothing would ever end, and everyone who waits for a sound would wait for good.
    log(std::string("no sound output, the client plays in silence: ") + SDL_GetError());
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0)
        open();
}

SoundCard::~SoundCard()
{
    if (device != 0)
        SDL_CloseAudioDevice(device);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool SoundCard::open()
{
    SDL_AudioSpec wanted{};
    wanted.freq = mixRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = bufferFrames;
    wanted.callback = render;
    wanted.userdata = &mixer;
    device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (device != 0)
        SDL_PauseAudioDevice(device, 0);
    return device != 0;
}

void SoundCard::handle(const SDL_Event& event)
{
    if (event.type == SDL_AUDIODEVICEREMOVED && event.adevice.which == device)
        isLost = true;
    else if (event.type != SDL_AUDIODEVICEADDED || event.adevice.iscapture != 0)
        return;
    if (!isLost)
        return;
    const SDL_AudioDeviceID old = std::exchange(device, 0);
    isLost = !open();
    if (isLost)
        device = old; // goes on in silence, so that sounds still end
    else
        SDL_CloseAudioDevice(old);
}

} // namespace platform
