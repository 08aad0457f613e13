#pragma once

#include "base/src/app/Scheduler.h"
#include "base/src/packages/mvc/ViewBase.h"
#include "platform/Audio.h"

#include <string>

// Whether the player may cut a sound or a text short. What only reminds him gives way to whatever he does.
enum class Abort { No, ByDoubleClick, ByAnything };

// Plays one sound or speaks one text over everything, and goes on when it has ended. Where it may, the player cuts it
// short with a double tap. Chains of these are the story of the game.
class PlayingAndWaiting final : public ViewBase {
public:
    struct Wait {
        std::string wavePath; // either this
        std::string text;     // or this; of both, the text comes while the sound rings out
        std::function<void()> callback;
        Abort canAbort = Abort::No;

        bool isSound() const { return !wavePath.empty(); }
    };

    PlayingAndWaiting(Game& game, Wait wait) : ViewBase(game), wait(std::move(wait)) {}

    void onEnter() override;
    void draw(platform::Canvas& canvas) const override;

    bool isWaiting() const { return isInScene() && !timeId.expired(); } // neither dropped nor over
    void end(); // before its time; the callback comes all the same

protected:
    bool takesGesture(Gesture event, double x, double y, int fingers) override;

private:
    void startSound();
    void startSpeech();
    bool isOnTop() const;
    void finished();

    Wait wait;
    std::string Text_Tips = "正在加载...";
    bool isTold = false; // the text has begun
    bool hasHushedQuestion = false;
    platform::AudioId effectID = platform::noAudio;
    Scheduler::Handle timeId;
};

void playEffectCallFunc(Node& parent, const std::string& wavePath, std::function<void()> callback = {},
                        Abort canAbort = Abort::No);
// The same while the music is barely heard.
void PlayCue(Node& parent, const std::string& wavePath, std::function<void()> callback = {},
             Abort canAbort = Abort::No);
void speakCallFunc(Node& parent, const std::string& text, std::function<void()> callback = {},
                   Abort canAbort = Abort::No);
bool isPlayEffectCallFunc(const Game& game);
void endPlaying(Game& game); // at once; what was to follow it still does
