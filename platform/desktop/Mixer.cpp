#include "platform/desktop/Mixer.h"

#include "platform/Storage.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace platform {

namespace {

constexpr float fadeStep = 1.0F / (0.004F * mixRate);

// Many loud sounds at once press together instead of crackling.
float soften(float sample)
{
    constexpr float knee = 0.8F;
    const float loudness = std::abs(sample);
    if (loudness <= knee)
        return sample;
    return std::copysign(knee + (1 - knee) * std::tanh((loudness - knee) / (1 - knee)), sample);
}

float clampVolume(double volume)
{
    return float(std::clamp(volume, 0.0, 1.0));
}

} // namespace

Mixer::Mixer(const Files& files, Log log) : files(files), log(std::move(log)) {}

AudioId Mixer::play(const AudioPlay& play)
{
    auto samples = open(play.path);
    if (!samples) {
        if (unplayable.insert(play.path).second)
            log("no such sound: " + play.path);
        return noAudio;
    }
    const float volume = clampVolume(play.volume);
    return add({.samples = std::move(samples), .path = play.path, .loop = play.loop, .volume = volume, .gain = volume});
}

AudioId Mixer::play(std::unique_ptr<Samples> samples)
{
    return add({.samples = std::move(samples)});
}

// A downloaded file takes the place of the one that came with the program.
std::unique_ptr<Samples> Mixer::open(std::string path)
{
    if (const std::string folder = files.writablePath(); path.starts_with(folder))
        path.erase(0, folder.size());
    constexpr std::array folders{"", "base/res/", "client/res/"};
    for (const std::string folder : folders) {
        if (auto file = files.read(folder + path))
            if (auto samples = openSound(std::move(*file)))
                return samples;
    }
    for (const std::string folder : folders) {
        if (auto file = files.readPackaged(folder + path))
            return openSound(std::move(*file));
    }
    return nullptr;
}

AudioId Mixer::add(Sound sound)
{
    const std::lock_guard lock(mutex);
    sounds.emplace(++last, std::move(sound));
    return last;
}

Mixer::Sound* Mixer::find(AudioId id)
{
    const auto found = sounds.find(id);
    if (found == sounds.end() || found->second.stage == Stage::Stopped || found->second.stage == Stage::Ended)
        return nullptr;
    return &found->second;
}

void Mixer::stop(AudioId id)
{
    const std::lock_guard lock(mutex);
    if (Sound* sound = find(id))
        sound->stage = Stage::Stopped;
}

void Mixer::pause(AudioId id)
{
    const std::lock_guard lock(mutex);
    if (Sound* sound = find(id))
        sound->stage = Stage::Paused;
}

void Mixer::resume(AudioId id)
{
    const std::lock_guard lock(mutex);
    if (Sound* sound = find(id))
        sound->stage = Stage::Playing;
}

void Mixer::setVolume(AudioId id, double volume)
{
    const std::lock_guard lock(mutex);
    if (Sound* sound = find(id))
        sound->volume = clampVolume(volume);
}

AudioState Mixer::state(AudioId id) const
{
    const std::lock_guard lock(mutex);
    const auto found = sounds.find(id);
    if (found == sounds.end())
        return AudioState::Ended;
    switch (found->second.stage) {
    case Stage::Playing:
        return AudioState::Playing;
    case Stage::Paused:
        return AudioState::Paused;
    default:
        return AudioState::Ended;
    }
}

void Mixer::onFinished(AudioId id, Finished finished)
{
    const std::lock_guard lock(mutex);
    const auto found = sounds.find(id);
    if (found != sounds.end() && found->second.stage != Stage::Stopped)
        found->second.finished = std::move(finished);
}

void Mixer::poll()
{
    {
        const std::lock_guard lock(mutex);
        for (auto next = sounds.begin(); next != sounds.end();) {
            const auto current = next++;
            const Sound& sound = current->second;
            if (sound.stage == Stage::Ended || (sound.stage == Stage::Stopped && sound.gain == 0)) {
                gone.emplace_back(current->first, std::move(current->second));
                sounds.erase(current);
            }
        }
    }
    while (!gone.empty()) {
        const auto [id, sound] = std::move(gone.front());
        gone.pop_front();
        if (sound.stage == Stage::Ended && sound.finished)
            sound.finished(id, sound.path);
    }
}

void Mixer::render(std::span<Frame> frames)
{
    std::ranges::fill(frames, Frame{});
    const std::lock_guard lock(mutex);
    for (auto& [id, sound] : sounds)
        sound.mixInto(frames);
    for (Frame& frame : frames)
        frame = {soften(frame.left), soften(frame.right)};
}

void Mixer::Sound::mixInto(std::span<Frame> frames)
{
    const float target = stage == Stage::Playing ? volume : 0;
    if (stage == Stage::Ended || (stage != Stage::Playing && gain == 0))
        return;
    std::array<Frame, 512> block{};
    while (!frames.empty()) {
        const std::size_t wanted = std::min(frames.size(), block.size());
        const std::size_t count = read(std::span(block).first(wanted));
        for (std::size_t index = 0; index < count; ++index) {
            gain += std::clamp(target - gain, -fadeStep, fadeStep);
            frames[index].left += gain * block[index].left;
            frames[index].right += gain * block[index].right;
        }
        frames = frames.subspan(count);
        if (count == wanted)
            continue;
        if (stage != Stage::Playing)
            gain = 0;
        else if (samples->atEnd())
            stage = Stage::Ended;
        return;
    }
}

std::size_t Mixer::Sound::read(std::span<Frame> frames)
{
    std::size_t count = samples->read(frames);
    while (loop && count < frames.size() && samples->atEnd()) {
        samples->rewind();
        const std::size_t more = samples->read(frames.subspan(count));
        if (more == 0)
            break;
        count += more;
    }
    return count;
}

} // namespace platform
