#include "base/src/app/SoundEngine.h"

#include "base/src/app/appdf.h"
#include "platform/Platform.h"
#include "platform/Storage.h"

#include <algorithm>

namespace {

constexpr double full = 100.0;
constexpr double barelyHeard = 0.0001;

} // namespace

SoundEngine::SoundEngine(Game& game) : game(game)
{
    init();
}

void SoundEngine::init()
{
    const auto stored = [this](std::string_view key, int otherwise) {
        return static_cast<int>(
            std::clamp<std::int64_t>(game.platform.userDefault().getInteger(key, otherwise), 0, 100));
    };
    backgroudVolum = stored("backgroudVolum", 20);
    effectVolum = stored("effectVolum", 100);
}

platform::AudioId SoundEngine::playMusic(const std::string& filename, Loop isLoop)
{
    stopMusic();
    backgroudId = game.platform.audio().play(
        {.path = filename, .loop = isLoop == Loop::Yes, .volume = musicGain(), .kind = platform::AudioKind::Track});
    return backgroudId;
}

void SoundEngine::stopMusic()
{
    game.platform.audio().stop(backgroudId);
}

void SoundEngine::pauseMusic()
{
    game.platform.audio().pause(backgroudId);
}

void SoundEngine::resumeMusic()
{
    game.platform.audio().resume(backgroudId);
}

void SoundEngine::setMusicVolume(int volume, Save isSave)
{
    backgroudVolum = volume;
    game.platform.audio().setVolume(backgroudId, musicGain());
    if (isSave == Save::Yes) {
        game.platform.userDefault().setInteger("backgroudVolum", volume);
        game.platform.userDefault().flush();
    }
}

double SoundEngine::musicGain() const
{
    return hush.expired() ? backgroudVolum / full : barelyHeard;
}

std::shared_ptr<void> SoundEngine::hushMusic()
{
    const auto update = [this](void* = nullptr) { game.platform.audio().setVolume(backgroudId, musicGain()); };
    if (!hush.expired())
        return hush.lock();
    const std::shared_ptr<void> first(nullptr, update);
    hush = first;
    update();
    return first;
}

platform::AudioId SoundEngine::playEffect(const std::string& filename, Loop isLoop, std::function<void()> callback,
                                          std::optional<int> volum)
{
    const platform::AudioId id = game.platform.audio().play(
        {.path = filename, .loop = isLoop == Loop::Yes, .volume = volum.value_or(effectVolum) / full});
    SoundItem[filename] = id;
    if (callback) {
        constexpr double silentLength = 3;
        if (id == platform::noAudio)
            game.appdf.scheduler.once(silentLength, std::move(callback));
        else
            game.platform.audio().onFinished(
                id, [callback = std::move(callback)](platform::AudioId, const std::string&) { callback(); });
    }
    return id;
}

void SoundEngine::setEffectsVolume(int volume, std::optional<platform::AudioId> effectid, Save isSave)
{
    if (volume < 0)
        return;
    if (effectid) {
        game.platform.audio().setVolume(*effectid, volume / full);
        return;
    }
    for (const auto& [path, id] : SoundItem)
        game.platform.audio().setVolume(id, volume / full);
    if (isSave == Save::Yes) {
        effectVolum = volume;
        game.platform.userDefault().setInteger("effectVolum", volume);
    }
}

void SoundEngine::pauseAll()
{
    pauseMusic();
    for (const auto& [path, id] : SoundItem)
        game.platform.audio().pause(id);
}

void SoundEngine::resumeAll()
{
    resumeMusic();
    for (const auto& [path, id] : SoundItem)
        game.platform.audio().resume(id);
}

void SoundEngine::duckEffects()
{
    for (const auto& [path, id] : SoundItem)
        game.platform.audio().setVolume(id, barelyHeard);
}

void SoundEngine::stopEffects()
{
    for (const auto& [path, id] : SoundItem)
        game.platform.audio().stop(id);
    SoundItem.clear();
}

void SoundEngine::stopEffects(platform::AudioId effectid)
{
    game.platform.audio().stop(effectid);
}

void SoundEngine::stopEffect(const std::string& filename)
{
    if (const auto found = SoundItem.find(filename); found != SoundItem.end())
        stopEffects(found->second);
}

bool SoundEngine::isEffectsPlaying(std::optional<platform::AudioId> effectid) const
{
    return effectid && game.platform.audio().state(*effectid) == platform::AudioState::Playing;
}

bool SoundEngine::haveEffectsPlaying() const
{
    return std::any_of(SoundItem.begin(), SoundItem.end(),
                       [this](const auto& item) { return isEffectsPlaying(item.second); });
}

void SoundEngine::SoundFinishCallBack(const std::string& soundPath, platform::Audio::Finished callback)
{
    const platform::AudioId id = game.platform.audio().play({.path = soundPath});
    SoundItem[soundPath] = id;
    if (id == platform::noAudio)
        callback(id, soundPath);
    else
        game.platform.audio().onFinished(id, std::move(callback));
}

void SoundEngine::playToEnd(const std::string& filename, std::function<void()> callback)
{
    callWhenOver(playEffect(filename), std::move(callback));
}

void SoundEngine::callWhenOver(platform::AudioId sound, std::function<void()> callback)
{
    if (game.platform.audio().state(sound) == platform::AudioState::Ended)
        return callback();
    constexpr double nextStep = 0.001;
    game.appdf.scheduler.once(nextStep,
                              [this, sound, callback = std::move(callback)] { callWhenOver(sound, callback); });
}

void SoundEngine::cue(const char* path)
{
    game.platform.audio().play({.path = path});
}
