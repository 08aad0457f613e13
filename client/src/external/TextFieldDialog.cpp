#include "client/src/external/TextFieldDialog.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "client/src/common/Utf8.h"
#include "platform/Platform.h"
#include "platform/Window.h"

#include <algorithm>

class TextFieldDialog::Lines final : public Node {
public:
    explicit Lines(const TextFieldDialog& dialog) : Node(dialog.game), dialog(dialog) {}

    void draw(platform::Canvas& canvas) const override
    {
        const double row = game.appdf.HEIGHT / static_cast<double>(dialog.fields.size());
        double y = game.appdf.HEIGHT;
        for (std::size_t index = 0; dialog.isTyping() && index < dialog.fields.size(); ++index)
            dialog.fields[index].draw(canvas, {0, y -= row, game.appdf.WIDTH, row}, index == dialog.current);
    }

private:
    const TextFieldDialog& dialog;
};

void TextFieldDialog::open(Game& game, const std::string& title, std::vector<TextField> fields, Confirmed confirmed)
{
    for (TextField& field : fields)
        field.wayOut = field.isLine ? "，下滑取消" : "，最后上滑确认，下滑取消";
    auto view = std::make_unique<TextFieldDialog>(game, std::move(fields));
    TextFieldDialog& dialog = *view;
    const auto answer = [&dialog, confirmed = std::move(confirmed)](bool isConfirmed) {
        if (isConfirmed)
            confirmed(dialog.texts());
    };
    Layer* opener = game.appdf.hearingLayer();
    const auto empty = std::ranges::find_if(dialog.fields, [](const TextField& field) { return field.text.empty(); });
    dialog.current = static_cast<std::size_t>(empty - dialog.fields.begin());
    const std::string place(dialog.place());
    ShowDialog(opener ? static_cast<Node&>(*opener) : game.MyApp, std::move(view), title.empty() ? place : title,
               answer, {.queryType = QueryType::OwnWords});
    dialog.askAgain = [&dialog] { dialog.game.SpeecherEngine.speak_append(dialog.place()); };
    if (!title.empty() && title != place)
        game.SpeecherEngine.speak_append(place);
    if (dialog.isTyping())
        game.SpeecherEngine.speak_append(dialog.fields[dialog.current].hint());
}

void TextFieldDialog::onEnter()
{
    ViewBase::onEnter();
    addChild(std::make_unique<Lines>(*this));
}

void TextFieldDialog::onHearing()
{
    goTo(current);
    ViewBase::onHearing();
}

// Else an input method would take the keys that are meant for what lies over it.
void TextFieldDialog::onCovered()
{
    game.platform.window().stopTextInput();
    ViewBase::onCovered();
}

void TextFieldDialog::onCleanup()
{
    game.platform.window().stopTextInput();
    ViewBase::onCleanup();
}

void TextFieldDialog::goTo(std::size_t field)
{
    current = field;
    if (isTyping())
        game.platform.window().startTextInput();
    else
        game.platform.window().stopTextInput();
}

std::string_view TextFieldDialog::place() const
{
    return isTyping() ? std::string_view(fields[current].name) : confirmPrompt;
}

void TextFieldDialog::onTextTyped(std::string_view text)
{
    if (!isTyping())
        return;
    fields[current].type(text, game);
    game.platform.window().redraw();
}

void TextFieldDialog::onKeyReleased(platform::Key key)
{
    const bool isErased = !isTyping() || fields[current].text.empty();
    if (key == platform::Key::Backspace && isErased && current > 0) {
        goTo(current - 1);
        game.SpeecherEngine.speak(fields[current].reading());
    } else if (!isTyping() && key == platform::Key::Enter) {
        game.SpeecherEngine.speak(place()); // he expects it to confirm
    } else if (!isTyping()) {
        return ViewBase::onKeyReleased(key);
    } else if (key != platform::Key::Enter) {
        fields[current].onKeyReleased(key, game);
    } else if (fields[current].isLine) {
        return callFunction(0, 0, 1, Gesture::SlidedUp);
    } else if (std::string& text = fields[current].text;
               fields[current].isSecret && Characters(text).size() < text.size()) {
        text.clear(); // an input method has made something of his letters that he can neither see nor hear
        game.SpeecherEngine.speak("密码不能有中文字符，请切换到英文输入法，重新输入");
    } else {
        const bool isCut = fields[current].isCut; // which he is still hearing
        goTo(current + 1);
        isCut ? game.SpeecherEngine.speak_append(place()) : game.SpeecherEngine.speak(place());
    }
    game.platform.window().redraw();
}

bool TextFieldDialog::takesGesture(Gesture event, double, double, int)
{
    if (event != Gesture::SlidedLeft && event != Gesture::SlidedRight)
        return false;
    std::string readings;
    for (const TextField& field : fields)
        readings += field.reading() + "，";
    game.SpeecherEngine.speak(readings + std::string(confirmPrompt));
    return true;
}

std::vector<std::string> TextFieldDialog::texts() const
{
    std::vector<std::string> result;
    for (const TextField& field : fields) {
        std::string text = field.text;
        if (!field.isLine)
            std::erase(text, ' ');
        result.push_back(std::move(text));
    }
    return result;
}
