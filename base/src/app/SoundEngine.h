#pragma once

#include "base/src/Game.h"
#include "platform/Audio.h"

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>

enum class Save { Yes, No };
enum class Loop { Yes, No };

// Music, effects and the cue of every gesture. Volumes are percentages; the player's own two are kept in his settings.
class SoundEngine {
public:
    explicit SoundEngine(Game& game);

    void init(); // reads the stored volumes

    platform::AudioId playMusic(const std::string& filename, Loop isLoop = Loop::Yes);
    void stopMusic();
    void pauseMusic();
    void resumeMusic();
    void setMusicVolume(int volume, Save isSave = Save::Yes);
    int getMusicVolume() const { return backgroudVolum; }
    // The music goes on barely heard as long as somebody keeps this.
    [[nodiscard]] std::shared_ptr<void> hushMusic();

    // The callback comes when the sound ends, or 3 s later when it cannot be started.
    platform::AudioId playEffect(const std::string& filename, Loop isLoop = Loop::No,
                                 std::function<void()> callback = {}, std::optional<int> volum = {});
    // Without an id it changes every remembered effect and, unless isSave is No, the volume of later ones.
    void setEffectsVolume(int volume, std::optional<platform::AudioId> effectid = {}, Save isSave = Save::Yes);
    int geteffectVolum() const { return effectVolum; }
    void pauseAll(); // the music, and all effects that are remembered
    void resumeAll();
    void duckEffects(); // they go on barely heard, until their volume is set again
    void stopEffects(); // all that are remembered
    void stopEffects(platform::AudioId effectid);
    void stopEffect(const std::string& filename); // its latest play
    bool isEffectsPlaying(std::optional<platform::AudioId> effectid) const;
    bool haveEffectsPlaying() const;
    // At full volume; the callback comes at once when the sound cannot be started.
    void SoundFinishCallBack(const std::string& soundPath, platform::Audio::Finished callback);
    // As loud as the player has set the effects. The callback comes when it is over, even if somebody stops it.
    void playToEnd(const std::string& filename, std::function<void()> callback);

    void SoundSlidedLeft() { cue("sounds/ui/SlidedLeft.ogg"); }
    void SoundSlidedRight() { cue("sounds/ui/SlidedRight.ogg"); }
    void SoundSlidedUp() { cue("sounds/ui/SlidedUp.ogg"); }
    void SoundSlidedDown() { cue("sounds/ui/SlidedDown.ogg"); }
    void SoundItemHover() { cue("sounds/ui/item_hover.ogg"); }
    void SoundDoubleClick() { cue("sounds/ui/DoubleClicked.ogg"); }
    void SoundSlidedBorder() { cue("sounds/ui/SlidedBorder.ogg"); }

    platform::AudioId backgroudId = 0; // the current track; 0 before the first
    platform::AudioId awaitedId = 0;   // the latest sound that something waits for (PlayingAndWaiting)

private:
    double musicGain() const;
    void callWhenOver(platform::AudioId sound, std::function<void()> callback);
    void cue(const char* path);

    Game& game;
    int backgroudVolum = 0;
    std::weak_ptr<void> hush; // what all who want it quiet share
    int effectVolum = 0;
    std::map<std::string, platform::AudioId> SoundItem; // the latest play of each file
};
