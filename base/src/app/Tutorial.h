#pragma once

#include <cstdint>
#include <functional>
#include <memory>

class Node;
class NumberKeyboard;
class ViewBase;

// What the frame's dialogs need of the spoken tutorial, which judges every gesture while one of its steps runs.
class Tutorial {
public:
    virtual ~Tutorial() = default;
    virtual bool JudgeGuide() const = 0; // a step is running
    virtual void StopTimer() = 0;        // the step's repeating hint
    virtual void StartCountTime() = 0;
    virtual void OnNextStep() = 0;
    virtual void OnPauseGuide() = 0; // until the server says how it goes on
    // A wrong gesture: the hint is told on this view, or else where the tutorial speaks.
    virtual void OnErrorOperat(ViewBase* view = nullptr) = 0;
    virtual Node* GuideLayer() = 0; // where the tutorial speaks; may be null
    // Whether the step wants this number to be confirmed.
    virtual bool acceptsNumber(std::int64_t number) const = 0;
    // The view of a dialog whose gestures the tutorial judges, and its own keypad.
    virtual std::unique_ptr<ViewBase> makeDialogView() = 0;
    virtual std::unique_ptr<NumberKeyboard> makeNumberKeyboard(std::function<void(std::int64_t)> callback,
                                                               std::int64_t largest) = 0;
};
