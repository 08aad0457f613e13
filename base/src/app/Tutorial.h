#pragma once

#include <cstdint>
#include <functional>
#include <memory>

class NumberKeyboard;
class ViewBase;

// What the frame's dialogs need of the spoken tutorial, which judges every gesture while one of its steps runs.
class Tutorial {
public:
    virtual ~Tutorial() = default;
    // The player has just made the gesture that a step asks for. What it brings belongs to the tutorial, and the next
    // step says how it goes on.
    virtual bool isObeyed() const = 0;
    virtual void OnErrorOperat() = 0; // that was not what the step asks for: its hint is told
    virtual void OnPauseGuide() = 0;  // until the server says how it goes on
    // Whether the step wants this number to be confirmed.
    virtual bool acceptsNumber(std::int64_t number) const = 0;
    // The view of a dialog whose gestures the tutorial judges, and its own keypad.
    virtual std::unique_ptr<ViewBase> makeDialogView() = 0;
    virtual std::unique_ptr<NumberKeyboard> makeNumberKeyboard(std::function<void(std::int64_t)> callback,
                                                               std::int64_t largest) = 0;
};
