#include "platform/scripted/Audio.h"

#include "platform/scripted/Journal.h"
#include "platform/scripted/Text.h"

#include <fmt/format.h>

#include <algorithm>
#include <ranges>

namespace scripted {

platform::Microseconds Audio::length(const std::string& path) const
{
    for (const auto& [pattern, time] : std::views::reverse(lengths)) {
        if (fits(path, pattern, End::Whole))
            return time;
    }
    return std::chrono::seconds(1);
}

platform::Microseconds Audio::leftNow(const Sound& sound) const
{
    return sound.isPaused ? sound.left : sound.left - (clock.steady() - sound.since);
}

Audio::Sound* Audio::audible(platform::AudioId id)
{
    return state(id) == platform::AudioState::Ended ? nullptr : &sounds.at(id);
}

void Audio::tellVolume(const Sound& sound)
{
    journal.add("volume", fmt::format("{} {:g}", sound.path, sound.isPaused ? 0 : sound.volume * 100));
}

platform::AudioId Audio::play(const platform::AudioPlay& play)
{
    const platform::Microseconds time = length(play.path);
    if (time == cannotBePlayed)
        return platform::noAudio;
    constexpr platform::Microseconds forever = std::chrono::hours(24 * 365 * 100);
    const Sound sound{.path = play.path,
                      .isLoop = play.loop,
                      .volume = play.volume,
                      .left = play.loop ? forever : time,
                      .since = clock.steady()};
    journal.add(play.kind == platform::AudioKind::Track ? "music" : "sound", play.path + (play.loop ? " loop" : ""));
    if (play.volume != 1)
        tellVolume(sound);
    sounds.emplace(++last, sound);
    return last;
}

void Audio::stop(platform::AudioId id)
{
    if (const Sound* sound = audible(id))
        journal.add("stop", sound->path + (sound->isLoop ? " loop" : ""));
    sounds.erase(id);
}

void Audio::pause(platform::AudioId id)
{
    Sound* sound = audible(id);
    if (!sound || sound->isPaused)
        return;
    sound->left = leftNow(*sound);
    sound->isPaused = true;
    tellVolume(*sound);
}

void Audio::resume(platform::AudioId id)
{
    Sound* sound = audible(id);
    if (!sound || !sound->isPaused)
        return;
    sound->since = clock.steady();
    sound->isPaused = false;
    tellVolume(*sound);
}

void Audio::setVolume(platform::AudioId id, double volume)
{
    Sound* sound = audible(id);
    if (!sound || sound->volume == volume)
        return;
    sound->volume = volume;
    if (!sound->isPaused)
        tellVolume(*sound);
}

platform::AudioState Audio::state(platform::AudioId id) const
{
    const auto found = sounds.find(id);
    if (found == sounds.end() || leftNow(found->second) <= platform::Microseconds::zero())
        return platform::AudioState::Ended;
    return found->second.isPaused ? platform::AudioState::Paused : platform::AudioState::Playing;
}

void Audio::onFinished(platform::AudioId id, Finished finished)
{
    if (Sound* sound = audible(id))
        sound->finished = std::move(finished);
}

void Audio::reportFinished()
{
    while (true) {
        const auto ended =
            std::ranges::find_if(sounds, [this](const auto& sound) { return leftNow(sound.second).count() <= 0; });
        if (ended == sounds.end())
            return;
        const auto [id, sound] = std::move(*ended);
        sounds.erase(ended);
        if (sound.finished)
            sound.finished(id, sound.path);
    }
}

} // namespace scripted
