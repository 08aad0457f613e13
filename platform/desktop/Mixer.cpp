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
            if (auto samples = openSound(path, std::move(*file)))
                return samples;
    }
    for (const std::string folder : folders) {
        if (auto file = files.readPackaged(folder + path))
            return openSound(path, std::move(*file));
    }
    return nullptr;
}

AudioId Mixer::add(Sound sound)
{
    {
        const std::lock_guard lock(mutex);
        sounds.emplace(++last, std::move(sound));
    }
    changed();
    return last;
}

Mixer::Sound* Mixer::find(AudioId id)
{
    const auto found = sounds.find(id);
    if (found == sounds.end() || found->second.stage == Stage::Stopped || found->second.stage == Stage::Ended)
        return nullptr;
    return &found->second;
}

void Mixer::change(AudioId id, const std::function<void(Sound&)>& change)
{
    {
        const std::lock_guard lock(mutex);
        Sound* sound = find(id);
        if (sound == nullptr)
            return;
        change(*sound);
    }
    changed();
}

void Mixer::stop(AudioId id)
{
    change(id, [](Sound& sound) { sound.stage = Stage::Stopped; });
}

void Mixer::pause(AudioId id)
{
    change(id, [](Sound& sound) { sound.stage = Stage::Paused; });
}

void Mixer::resume(AudioId id)
{
    change(id, [](Sound& sound) { sound.stage = Stage::Playing; });
}

void Mixer::setVolume(AudioId id, double volume)
{
    change(id, [volume](Sound& sound) { sound.volume = clampVolume(volume); });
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
            if (sound.stage == Stage::Ended ||
                (sound.stage == Stage::Stopped && sound.gain == 0 && sound.idle >= kept)) {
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
        sound.mixInto(frames, kept);
    for (Frame& frame : frames)
        frame = {soften(frame.left), soften(frame.right)};
}

void Mixer::keep(std::size_t frames, std::function<void()> whenChanged)
{
    const std::lock_guard lock(mutex);
    kept = frames;
    changed = std::move(whenChanged);
}

void Mixer::takeBack(std::size_t frames)
{
    const std::lock_guard lock(mutex);
    for (auto& [id, sound] : sounds)
        sound.takeBack(frames);
}

bool Mixer::isAwaiting() const
{
    const std::lock_guard lock(mutex);
    return std::ranges::any_of(sounds, [](const auto& each) { return each.second.isAwaited(); });
}

bool Mixer::hasNews()
{
    const std::lock_guard lock(mutex);
    bool has = false;
    std::array<Frame, 64> first{};
    for (auto& [id, sound] : sounds) {
        if (!sound.isAwaited())
            continue;
        const std::size_t count = sound.readNew(first);
        sound.again.insert(sound.again.end(), first.begin(), first.begin() + std::ptrdiff_t(count));
        has = has || count > 0;
    }
    return has;
}

bool Mixer::Sound::isAwaited() const
{
    return stage == Stage::Playing && idle > 0 && !samples->atEnd();
}

void Mixer::Sound::mixInto(std::span<Frame> frames, std::size_t kept)
{
    const float target = stage == Stage::Playing ? volume : 0;
    std::array<Frame, 512> block{};
    bool isDry = false; // what comes meanwhile goes on without a gap, once this is taken back
    while (!frames.empty()) {
        const std::size_t wanted = std::min(frames.size(), block.size());
        const bool isStill = isDry || stage == Stage::Ended || (stage != Stage::Playing && gain == 0);
        const std::size_t count = isStill ? 0 : read(std::span(block).first(wanted));
        for (std::size_t index = 0; index < count; ++index) {
            if (kept > 0)
                given.push_back({block[index], gain, true});
            gain += std::clamp(target - gain, -fadeStep, fadeStep);
            frames[index].left += gain * block[index].left;
            frames[index].right += gain * block[index].right;
        }
        frames = frames.subspan(wanted);
        idle = count > 0 ? wanted - count : idle + wanted;
        if (count == wanted)
            continue;
        isDry = true;
        if (stage != Stage::Playing)
            gain = 0;
        else if (samples->atEnd() && idle >= kept)
            stage = Stage::Ended;
        if (kept > 0)
            given.resize(given.size() + wanted - count, {{}, gain, false});
    }
    if (given.size() > 2 * kept)
        given.erase(given.begin(), given.end() - std::ptrdiff_t(kept));
}

void Mixer::Sound::takeBack(std::size_t frames)
{
    const auto first = given.end() - std::ptrdiff_t(std::min(frames, given.size()));
    if (first == given.end())
        return;
    gain = first->gain;
    idle -= std::min(idle, frames);
    std::vector<Frame> own;
    for (auto next = first; next != given.end(); ++next) {
        if (next->isOwn)
            own.push_back(next->frame);
    }
    again.insert(again.begin(), own.begin(), own.end());
    given.erase(first, given.end());
}

std::size_t Mixer::Sound::read(std::span<Frame> frames)
{
    const std::size_t count = std::min(frames.size(), again.size());
    const auto end = again.begin() + std::ptrdiff_t(count);
    std::copy(again.begin(), end, frames.begin());
    again.erase(again.begin(), end);
    return count == frames.size() ? count : count + readNew(frames.subspan(count));
}

std::size_t Mixer::Sound::readNew(std::span<Frame> frames)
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
