#include "base/src/app/views/PopWait.h"

#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "platform/Platform.h"
#include "platform/Window.h"

PopWait::PopWait(Game& game) : Node(game)
{
    beginAgain();
}

void PopWait::beginAgain()
{
    began = game.platform.clock().steady();
}

bool PopWait::isOverdue() const
{
    return game.platform.clock().steady() - began > std::chrono::seconds(longest);
}

void PopWait::setText(std::string_view text)
{
    _txtTips = text;
    game.platform.window().redraw();
}

void PopWait::speak() const
{
    game.SpeecherEngine.speak(_txtTips);
}

void PopWait::draw(platform::Canvas& canvas) const
{
    const platform::Rectangle screen{0, 0, game.appdf.WIDTH, game.appdf.HEIGHT};
    canvas.fill(screen, {0, 0, 0});
    canvas.text(screen, _txtTips, 80, {255, 250, 235});
}
