#include "client/src/external/TextField.h"

#include "base/src/Game.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/common/Format.h"
#include "client/src/common/Utf8.h"

#include <fmt/format.h>

void TextField::type(std::string_view typed, Game& game)
{
    text += typed;
    game.SoundEngine.playEffect("sounds/keyboard/numtouch.ogg");
}

void TextField::onKeyReleased(platform::Key key, Game& game)
{
    const std::vector<std::string_view> characters = Characters(text);
    if (key == platform::Key::Backspace && !characters.empty())
        text.resize(text.size() - characters.back().size());
    else if (key >= platform::Key::Up && key <= platform::Key::Right)
        game.SpeecherEngine.speak(name + "，" +
                                  (text.empty() ? "还没有输入"
                                   : isSecret   ? FormatText("已输入%d个字符", characters.size())
                                                : text));
}

void TextField::draw(platform::Canvas& canvas, const platform::Rectangle& area, bool hasKeyboard) const
{
    const std::string shown = isSecret ? std::string(Characters(text).size(), '*') : text;
    drawEntry(canvas, area, fmt::format("{}：{}", name, shown), 80, hasKeyboard);
}
