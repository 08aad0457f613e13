#include "base/src/app/views/PlayingAndWaiting.h"

#include "base/src/app/CopyBuffer.h"
#include "base/src/app/MyApp.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "platform/Platform.h"
#include "platform/Window.h"

namespace {

constexpr double pollTime = 0.05;
constexpr double intoSound = 0.7; // a text begins

} // namespace

void playEffectCallFunc(Node& parent, const std::string& wavePath, std::function<void()> callback, Abort canAbort)
{
    Game& game = parent.game;
    parent.addChild(std::make_unique<PlayingAndWaiting>(
        game, PlayingAndWaiting::Wait{.wavePath = wavePath, .callback = std::move(callback), .canAbort = canAbort}));
}

void PlayCue(Node& parent, const std::string& wavePath, std::function<void()> callback, Abort canAbort)
{
    auto goOn = [hush = parent.game.SoundEngine.hushMusic(), callback = std::move(callback)]() mutable {
        hush.reset();
        if (callback)
            callback();
    };
    playEffectCallFunc(parent, wavePath, std::move(goOn), canAbort);
}

void speakCallFunc(Node& parent, const std::string& text, std::function<void()> callback, Abort canAbort)
{
    Game& game = parent.game;
    Node& place = parent.presence().expired() ? game.MyApp : parent;
    place.addChild(std::make_unique<PlayingAndWaiting>(
        game, PlayingAndWaiting::Wait{.text = text, .callback = std::move(callback), .canAbort = canAbort}));
}

// A sound goes on when the screen under its wait closes, and until it ends no other wait may play.
bool isPlayEffectCallFunc(const Game& game)
{
    return game.platform.audio().state(game.SoundEngine.awaitedId) != platform::AudioState::Ended;
}

void endPlaying(Game& game)
{
    const auto find = [&game] {
        PlayingAndWaiting* found = nullptr;
        game.MyApp.walk([&found](Node& node) {
            auto* wait = dynamic_cast<PlayingAndWaiting*>(&node);
            found = wait && wait->isWaiting() ? wait : found;
        });
        return found;
    };
    while (PlayingAndWaiting* wait = find())
        wait->end();
    game.SoundEngine.stopEffects(game.SoundEngine.awaitedId);
}

void PlayingAndWaiting::onEnter()
{
    auto* above = dynamic_cast<ViewBase*>(game.appdf.hearingLayer());
    ViewBase::onEnter();
    // A question over everything keeps its gestures while a story goes on below it.
    if (above && above != parent() && above->parent() == &game.MyApp) {
        game.appdf.hearing = *above;
        hasHushedQuestion = true;
    }
    if (wait.isSound())
        startSound();
    else
        startSpeech();
    if (wait.canAbort != Abort::No)
        Text_Tips += "双击跳过";
}

// Else a question lies over it, which is heard to its end.
bool PlayingAndWaiting::isOnTop() const
{
    return game.appdf.hearingLayer() == this;
}

void PlayingAndWaiting::startSound()
{
    if (isPlayEffectCallFunc(game)) {
        constexpr double atOnce = 0.01;
        after(atOnce, [this] { removeFromParent(); });
        return;
    }
    Text_Tips = "正在播放场景音效...";
    effectID = game.SoundEngine.awaitedId = game.SoundEngine.playEffect(wait.wavePath);
    if (isOnTop())
        game.SpeecherEngine.stop();
    if (!wait.text.empty()) {
        const auto tell = [this] {
            game.SpeecherEngine.speak(wait.text);
            repeatQuestion(game);
            isTold = true;
        };
        after(intoSound, tell);
    }
    timeId = every(pollTime, [this] {
        // A sound that pauses while the player is away has not ended.
        const bool hasEnded = game.platform.audio().state(effectID) == platform::AudioState::Ended;
        if (hasEnded && (wait.text.empty() || (isTold && !game.SpeecherEngine.isSpeaking())))
            finished();
    });
}

void PlayingAndWaiting::startSpeech()
{
    Text_Tips = "正在朗读场景说明...";
    game.SpeecherEngine.stop();
    game.SpeecherEngine.speak_sync(wait.text);
    repeatQuestion(game);
    timeId = every(pollTime, [this] {
        if (game.SpeecherEngine.isSpeaking())
            return;
        game.SpeecherEngine.stop_sync();
        finished();
    });
}

void PlayingAndWaiting::finished()
{
    game.appdf.scheduler.stop(timeId);
    isOnTop() ? RemoveSelfEx(Exit::Forced) : removeFromParent();
    if (wait.callback)
        wait.callback();
    else if (hasHushedQuestion)
        repeatQuestion(game);
}

bool PlayingAndWaiting::takesGesture(Gesture event, double x, double y, int fingers)
{
    if (game.CopyBuffer.takesGesture(event, fingers) || wait.canAbort == Abort::No)
        return true;
    if (event == Gesture::DoubleClick && fingers == 1) {
        game.SoundEngine.SoundDoubleClick();
        if (isWaiting())
            end();
    } else if (wait.canAbort == Abort::ByAnything && event != Gesture::TouchMoved && isWaiting()) {
        Game& world = game; // this view goes with its sound
        end();
        if (auto* below = dynamic_cast<ViewBase*>(world.appdf.hearingLayer()))
            below->hearGesture(event, x, y, fingers);
    }
    return true;
}

void PlayingAndWaiting::end()
{
    if (wait.isSound())
        game.SoundEngine.stopEffects(effectID);
    else
        game.SpeecherEngine.stop_sync();
    finished();
}

void PlayingAndWaiting::draw(platform::Canvas& canvas) const
{
    const platform::Rectangle screen{0, 0, game.appdf.WIDTH, game.appdf.HEIGHT};
    const platform::Rectangle strip{0, 0, screen.width, 100};
    canvas.fill(screen, {0, 0, 0});
    canvas.text(strip, Text_Tips, 38, {255, 255, 0});
    if (!wait.isSound())
        canvas.text({0, strip.height, screen.width, screen.height - strip.height}, wait.text, 80, {255, 255, 255});
}
