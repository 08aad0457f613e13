#include "base/src/app/views/ShowProgress.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/Tutorial.h"
#include "base/src/app/views/NumberKeyboard.h"
#include "base/src/app/views/ShowDialog.h"
#include "platform/Platform.h"
#include "platform/Window.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

namespace {

// The panel of a chooser, with the number that the player has reached.
class Chooser final : public Node {
public:
    Chooser(ViewBase& dialog, std::string message, ProgressAnswer callback, std::int64_t minNum, std::int64_t maxNum)
        : Node(dialog.game), dialog(dialog), message(std::move(message)), callback(std::move(callback)),
          minNum(std::clamp<std::int64_t>(minNum, INT32_MIN, INT32_MAX)),
          maxNum(std::clamp<std::int64_t>(maxNum, this->minNum, INT32_MAX)), number(this->minNum),
          panel(addChild(std::make_unique<DialogPanel>(game)))
    {
        panel.texts = {fmt::format("最小:{} 最大:{}", this->minNum, this->maxNum), "", ""};
    }

    void open();
    void hear(int fingers, Gesture event);

private:
    std::string current() const { return fmt::format("当前{}:{}", message, number); }
    void set(std::int64_t wanted);
    void slide(std::int64_t step, const char* cue);
    void type();
    void close(bool confirmed);

    ViewBase& dialog;
    const std::string message;
    const ProgressAnswer callback;
    const std::int64_t minNum;
    const std::int64_t maxNum;
    std::int64_t number;
    bool isTyping = false;
    DialogPanel& panel;
};

void Chooser::open()
{
    const std::string slides =
        fmt::format("单指左右滑动选择{0}，双指左右滑动快速选择{0}\n双击输入{0},上滑确认，下滑取消", message);
    set(number);
    if (game.Tutorial.isObeyed()) {
        panel.texts.back() = confirmPrompt;
        return game.SpeecherEngine.speak(message + "：" + slides);
    }
    panel.texts.back() = slides;
    game.SpeecherEngine.speak(message);
    game.SpeecherEngine.speak_append(slides);
    dialog.askAgain = [this] {
        if (std::exchange(isTyping, false))
            return; // the keypad has told what has come of it
        game.SpeecherEngine.speak_append(current());
        game.SpeecherEngine.speak_append(confirmPrompt);
    };
}

void Chooser::hear(int fingers, Gesture event)
{
    const std::int64_t step = fingers == 2 ? 10 : 1;
    if (event == Gesture::SlidedLeft)
        slide(-step, "sounds/ui/NumSlidedLeft.ogg");
    else if (event == Gesture::SlidedRight)
        slide(step, "sounds/ui/NumSlidedRight.ogg");
    else if (event == Gesture::DoubleClick)
        type();
    else if (event == Gesture::SlidedUp && !game.Tutorial.acceptsNumber(number))
        game.Tutorial.OnErrorOperat();
    else if (event == Gesture::SlidedUp || event == Gesture::SlidedDown)
        close(event == Gesture::SlidedUp);
}

void Chooser::set(std::int64_t wanted)
{
    number = std::clamp(wanted, minNum, maxNum);
    panel.texts[1] = current();
    game.platform.window().redraw();
}

void Chooser::slide(std::int64_t step, const char* cue)
{
    set(number + step);
    game.SoundEngine.playEffect(cue);
    game.SpeecherEngine.speak(fmt::format("{}:当前{}", number, message));
}

void Chooser::type()
{
    const auto NumberKeyCallBack = [this](std::int64_t typed) {
        set(typed);
        game.SpeecherEngine.speak(current());
    };
    isTyping = true;
    ShowNumberKeyDlg(dialog, NumberKeyCallBack, NumberKeyboard::unlimited);
}

void Chooser::close(bool confirmed)
{
    dialog.RemoveSelfEx(ViewBase::Exit::Forced);
    callback(static_cast<std::int32_t>(number), confirmed);
}

} // namespace

void ShowProgress(ViewBase& context, const std::string& message, ProgressAnswer callback, std::int64_t minNum,
                  std::int64_t maxNum)
{
    std::unique_ptr<ViewBase> view = makeDialogView(context.game);
    Chooser& chooser = view->addChild(
        std::make_unique<Chooser>(*view, message, context.whileHere(std::move(callback)), minNum, maxNum));
    view->callFunction = [&chooser](double, double, int fingers, Gesture event) { chooser.hear(fingers, event); };
    context.addChild(std::move(view));
    chooser.open();
}
