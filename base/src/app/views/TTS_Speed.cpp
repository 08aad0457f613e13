#include "base/src/app/views/TTS_Speed.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "platform/Platform.h"
#include "platform/Window.h"

#include <fmt/format.h>

namespace {

constexpr int slowest = 1;
constexpr int fastest = 10;

} // namespace

TTS_Speed::TTS_Speed(Game& game, std::function<void()> callback)
    : ViewBase(game), tts_speed(game.appdf.spokenSpeed()), callback(std::move(callback))
{
}

std::string TTS_Speed::rateText() const
{
    return fmt::format("“{}”当前语速试听", tts_speed);
}

void TTS_Speed::choose(int speed)
{
    tts_speed = speed;
    game.appdf.set_tts_speed(speed);
    game.SpeecherEngine.setSpeed(speed);
    game.platform.window().redraw();
}

void TTS_Speed::OnSignleClick(double, double, int)
{
    game.SpeecherEngine.speak(rateText());
}

void TTS_Speed::OnSlidedLeft(double, double, int)
{
    if (tts_speed > slowest) {
        choose(tts_speed - 1);
        game.SoundEngine.playEffect("sounds/ui/SlidedLeft.ogg");
    } else {
        game.SoundEngine.playEffect("sounds/ui/SlidedBorder.ogg");
    }
    game.SpeecherEngine.speak(rateText());
}

void TTS_Speed::OnSlidedRight(double, double, int)
{
    if (tts_speed < fastest) {
        choose(tts_speed + 1);
        game.SoundEngine.SoundSlidedRight();
    } else {
        game.SoundEngine.SoundSlidedBorder();
    }
    game.SpeecherEngine.speak(rateText());
}

void TTS_Speed::OnSlidedUp(double, double, int)
{
    game.SoundEngine.playEffect("sounds/ui/SlidedUp.ogg");
    choose(tts_speed);
    const std::function<void()> next = callback;
    RemoveSelfEx(Exit::Forced);
    next();
}

void TTS_Speed::draw(platform::Canvas& canvas) const
{
    const platform::Rectangle screen{0, 0, game.appdf.WIDTH, game.appdf.HEIGHT};
    canvas.fill(screen, {0, 0, 0});
    canvas.text(screen, rateText(), 80, {255, 255, 255});
}
