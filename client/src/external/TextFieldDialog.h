#pragma once

#include "base/src/app/views/ShowDialog.h"
#include "client/src/external/TextField.h"

#include <functional>
#include <string>
#include <vector>

// Where the machine has no dialogs of its own, the player types here. One field after the other has the keyboard and
// says its name; Return goes on to the next, and Backspace back to the one before when there is nothing left to erase.
// After the last one keys are gestures again: up confirms, down cancels, left and right tell what was typed. A line of
// prose is confirmed by Return itself.
class TextFieldDialog final : public ViewBase {
public:
    // The typed texts; they come once, when the player has confirmed.
    using Confirmed = std::function<void(const std::vector<std::string>& texts)>;

    static void open(Game& game, const std::string& title, std::vector<TextField> fields, Confirmed confirmed);

    TextFieldDialog(Game& game, std::vector<TextField> fields) : ViewBase(game), fields(std::move(fields)) {}

    bool ownsKeyboard() const override { return true; }
    void onTextTyped(std::string_view text) override;
    void onKeyReleased(platform::Key key) override;
    void onHearing() override;
    void onCovered() override;

protected:
    void onEnter() override;
    void onCleanup() override;
    bool takesGesture(Gesture event, double x, double y, int fingers) override;

private:
    class Lines;

    bool isTyping() const { return current < fields.size(); }
    void goTo(std::size_t field);
    std::string_view place() const; // what the player hears of where he is
    std::vector<std::string> texts() const;

    std::vector<TextField> fields;
    std::size_t current = 0; // the field that is typed into
};
