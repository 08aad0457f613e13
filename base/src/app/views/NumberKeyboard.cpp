#include "base/src/app/views/NumberKeyboard.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/Tutorial.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/ShowDialog.h"
#include "platform/Platform.h"
#include "platform/Window.h"

#include <charconv>

namespace {

constexpr int columns = 3;
constexpr int rows = 7;
constexpr double margin = 5;
constexpr double fontSize = 60;
constexpr const char* opened = "数字键盘已打开，请输入";

} // namespace

void ShowNumberKeyDlg(ViewBase& context, NumberKeyboard::InputFinish callback, std::int64_t largest)
{
    Tutorial& tutorial = context.game.Tutorial;
    callback = context.whileHere(std::move(callback));
    context.addChild(tutorial.isObeyed()
                         ? tutorial.makeNumberKeyboard(std::move(callback), largest)
                         : std::make_unique<NumberKeyboard>(context.game, std::move(callback), largest));
}

NumberKeyboard::NumberKeyboard(Game& game, InputFinish callback, std::int64_t largest)
    : Layer(game), callback(std::move(callback)), largest(largest)
{
}

void NumberKeyboard::onEnter()
{
    game.appdf.letHear(*this);
    BindShouShi();
}

void NumberKeyboard::onHearing()
{
    if (item_data.cellData.empty())
        return; // it is just opening
    // Something has lain over it, and his next touch presses a key.
    game.SpeecherEngine.speak_append(selNumAry.empty() ? opened : readOut());
    game.ExploreByTouchHelper.addVirtualViews(*this);
}

void NumberKeyboard::onCleanup()
{
    game.appdf.letTopmostHear();
}

void NumberKeyboard::back()
{
    game.SpeecherEngine.stop();
    removeFromParent();
}

void NumberKeyboard::BindShouShi()
{
    layOutKeys();
    announce();
    game.ExploreByTouchHelper.addVirtualViews(*this);
}

void NumberKeyboard::layOutKeys()
{
    addTTSNode("完成", 0, 4, columns);
    for (int digit = 1; digit <= 9; ++digit)
        addTTSNode(std::to_string(digit), (digit - 1) % columns, 3 - (digit - 1) / columns);
    addTTSNode("取消", 0, 0);
    addTTSNode("0", 1, 0);
    addTTSNode("删除", 2, 0);
}

double NumberKeyboard::rowHeight() const
{
    return game.appdf.HEIGHT / rows;
}

void NumberKeyboard::addTTSNode(std::string_view name, int column, int row, int width)
{
    const double columnWidth = game.appdf.WIDTH / columns;
    item_data.cellData.push_back(std::make_shared<MenuCell>(MenuCell{.id = item_data.Num() + 1,
                                                                     .x = column * columnWidth + margin,
                                                                     .y = row * rowHeight() + margin,
                                                                     .w = width * columnWidth - 2 * margin,
                                                                     .h = rowHeight() - 2 * margin,
                                                                     .name = std::string(name),
                                                                     .fontSize = fontSize}));
}

void NumberKeyboard::announce()
{
    game.SpeecherEngine.speak(opened);
}

std::string NumberKeyboard::SelectNode(double x, double y) const
{
    if (y > game.appdf.HEIGHT - 2 * rowHeight())
        return selNumAry.empty() ? "未输入" : readOut();
    const std::shared_ptr<MenuCell> key = item_data.cellAt(x, y);
    return key ? key->name : "空";
}

void NumberKeyboard::onTouch(platform::TouchPhase phase, std::span<const platform::Touch> touches)
{
    using platform::TouchPhase;
    if (touches.empty() || touches.front().id != 0)
        return;
    if (phase == TouchPhase::Began)
        isFingerDown = true;
    if (!isFingerDown)
        return; // it was down before the keypad could hear it
    if (phase == TouchPhase::Ended || phase == TouchPhase::Cancelled)
        isFingerDown = false;
    if (phase == TouchPhase::Cancelled)
        selNum.clear();
    else
        onTouchsEvent(phase, touches.front());
}

void NumberKeyboard::onTouchsEvent(platform::TouchPhase phase, const platform::Touch& touch)
{
    hearKey(SelectNode(touch.x, touch.y));
    if (phase == platform::TouchPhase::Ended)
        SelTouchEnded();
}

void NumberKeyboard::hearKey(const std::string& key)
{
    if (key == selNum)
        return;
    selNum = key;
    if (key == "空")
        return;
    game.SpeecherEngine.speak(key);
    if (key != "未输入")
        game.SoundEngine.playEffect("sounds/keyboard/numtouch.ogg");
}

void NumberKeyboard::SelTouchEnded()
{
    const std::string key = std::exchange(selNum, {});
    if (key.size() == 1) {
        selNumAry += key;
        game.SpeecherEngine.speak(key);
        game.SoundEngine.playEffect("sounds/keyboard/top_scenetouch.ogg");
    } else if (key == "删除" && !selNumAry.empty()) {
        const char removed = selNumAry.back();
        selNumAry.pop_back();
        game.SpeecherEngine.speak(removed + std::string("已删除"));
    } else if (key == "取消") {
        back();
        game.SpeecherEngine.speak("已取消");
    } else if ((key == "完成" || key == "删除") && selNumAry.empty()) {
        game.SpeecherEngine.speak("没有内容");
    } else if (key == "完成") {
        finish();
    }
    game.platform.window().redraw();
}

void NumberKeyboard::finish()
{
    std::int64_t number = unlimited; // stays so when the digits say more
    std::from_chars(selNumAry.data(), selNumAry.data() + selNumAry.size(), number);
    if (number > largest) {
        selNumAry.clear();
        game.SpeecherEngine.speak("数字太大，请重新输入");
        return;
    }
    back();
    if (callback)
        callback(number);
}

void NumberKeyboard::press(std::string_view key)
{
    game.SpeecherEngine.speak(key);
    selNum = key;
    SelTouchEnded();
}

void NumberKeyboard::onKeyReleased(platform::Key key)
{
    if (key >= platform::Key('0') && key <= platform::Key('9')) {
        press(std::string(1, static_cast<char>(key)));
    } else if (key == platform::Key::Period) {
        press("删除");
    } else if (key == platform::Key::Enter) {
        press("完成");
    } else if (key == platform::Key::Backspace) {
        back();
    } else if (key == platform::Key('V')) {
        SelTouchEnded();
        if (isInScene())
            game.SpeecherEngine.speak(readOut());
    } else if (key >= platform::Key::Up && key <= platform::Key::Right) { // perhaps he looks for the way out
        game.SpeecherEngine.speak(selNumAry.empty() ? "未输入" : readOut());
        game.SpeecherEngine.speak_append("输入后按回车键完成，退格键取消");
    }
}

void NumberKeyboard::SetItemSel(const MenuCell& key, Speak Is_Speek)
{
    selNum = key.name;
    if (Is_Speek == Speak::Now)
        game.SpeecherEngine.speak(key.name);
    else if (Is_Speek == Speak::Append)
        game.SpeecherEngine.speak_append(key.name);
}

void NumberKeyboard::explore(int id)
{
    if (const std::shared_ptr<MenuCell> key = item_data.cell(id))
        SetItemSel(*key);
}

void NumberKeyboard::draw(platform::Canvas& canvas) const
{
    constexpr platform::Color letters{255, 250, 235};
    canvas.fill({0, 0, game.appdf.WIDTH, game.appdf.HEIGHT}, {0, 0, 0});
    for (const auto& key : item_data.cellData) {
        const platform::Rectangle area{key->x, key->y, key->w, key->h};
        canvas.fill(area, {58, 46, 30});
        canvas.text(area, key->name, key->fontSize, letters);
    }
    canvas.text({0, game.appdf.HEIGHT - 2 * rowHeight(), game.appdf.WIDTH, 2 * rowHeight()}, readOut(), fontSize,
                letters);
}
