#include "client/src/external/TextField.h"

#include "base/src/Game.h"
#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/common/Format.h"
#include "client/src/common/Utf8.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>

namespace {

constexpr const char* keySound = "sounds/keyboard/numtouch.ogg";

} // namespace

void TextField::type(std::string_view typed, Game& game)
{
    std::ranges::copy_if(typed, std::back_inserter(text), // a pasted text may end in a line break
                         [](unsigned char letter) { return letter >= ' ' && letter != 0x7F; });
    game.SoundEngine.playEffect(keySound);
    const auto characters = Characters(text);
    isCut = characters.size() > longest;
    if (!isCut)
        return;
    text.resize(static_cast<std::size_t>(characters[longest].data() - text.data()));
    game.SpeecherEngine.speak(FormatText("最多%d个字符，后面的没有输入", longest));
}

void TextField::onKeyReleased(platform::Key key, Game& game)
{
    const bool isArrow = key >= platform::Key::Up && key <= platform::Key::Right;
    if (key == platform::Key::Backspace && !text.empty()) {
        const std::string erased(Characters(text).back());
        text.resize(text.size() - erased.size());
        game.SoundEngine.playEffect(keySound);
        game.SpeecherEngine.speak((isSecret ? "" : erased) + "已删除");
    } else if (key == platform::Key::Backspace || isArrow) {
        game.SpeecherEngine.speak(reading());
        if (text.empty()) // perhaps he looks for the way out
            game.SpeecherEngine.speak_append(hint());
    }
}

std::string TextField::reading() const
{
    return name + "，" +
           (text.empty() ? "还没有输入"
            : isSecret   ? FormatText("已输入%d个字符", Characters(text).size())
                         : text);
}

std::string TextField::hint() const
{
    return "输入后按回车键继续，方向键重读已输入的内容" + wayOut;
}

void TextField::draw(platform::Canvas& canvas, const platform::Rectangle& area, bool hasKeyboard) const
{
    const std::string shown = isSecret ? std::string(Characters(text).size(), '*') : text;
    drawEntry(canvas, area, fmt::format("{}：{}", name, shown), 80, hasKeyboard);
}
