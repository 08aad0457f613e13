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

std::string TTS_Speed::rateText() const
{
    return fmt::format("“{}”当前语速试听", game.SpeecherEngine.getSpeed());
}

void TTS_Speed::choose(int speed)
{
    game.SpeecherEngine.setSpeed(speed);
    game.platform.window().redraw();
}

void TTS_Speed::OnSignleClick(double, double, int)
{
    game.SpeecherEngine.speak(rateText());
}

void TTS_Speed::OnSlidedLeft(double, double, int)
{
    if (const int speed = game.SpeecherEngine.getSpeed(); speed > slowest) {
        choose(speed - 1);
        game.SoundEngine.SoundSlidedLeft();
    } else {
        game.SoundEngine.SoundSlidedBorder();
    }
    game.SpeecherEngine.speak(rateText());
}

void TTS_Speed::OnSlidedRight(double, double, int)
{
    if (const int speed = game.SpeecherEngine.getSpeed(); speed < fastest) {
        choose(speed + 1);
        game.SoundEngine.SoundSlidedRight();
    } else {
        game.SoundEngine.SoundSlidedBorder();
    }
    game.SpeecherEngine.speak(rateText());
}

void TTS_Speed::OnSlidedUp(double, double, int)
{
    game.SoundEngine.SoundSlidedUp();
    choose(game.SpeecherEngine.getSpeed());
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
