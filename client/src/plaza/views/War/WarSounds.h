#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/WarField.h"
#include "platform/Audio.h"

#include <random>

// What goes on below all else on the field of the sect war: its music, or the banner's warning while one is out. It
// stands still while a battle has music of its own.
class WarSounds {
public:
    explicit WarSounds(PlazaViewBase& map);

    void Change(WarNews::Bed next);
    void PlayCue(const std::string& path); // while the music is hushed
    void AwaitBattle();                    // which has just opened
    bool IsInBattle() const { return isInBattle; }
    void RandomEffect(); // from now on the player is warned of the banner now and then
    void End();

private:
    void Renew(); // from its beginning
    void Warn();

    PlazaViewBase& map;
    Game& game;
    WarNews::Bed bed = WarNews::Bed::Music;
    std::shared_ptr<void> hush;
    platform::AudioId SendMarkId = platform::noAudio;
    platform::AudioId MarkXiaBoId = platform::noAudio;
    bool isInBattle = false;
    bool isCuePlaying = false;
    std::mt19937 random;
    Scheduler::Handle warning;
};
