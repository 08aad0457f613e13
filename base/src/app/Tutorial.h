#pragma once

#include <memory>

class ViewBase;

// What the frame's dialogs need of the spoken tutorial, which judges every gesture while one of its steps runs.
class Tutorial {
public:
    virtual ~Tutorial() = default;
    virtual bool JudgeGuide() const = 0; // a step is running
    virtual void StopTimer() = 0;        // the step's repeating hint
    virtual void OnNextStep() = 0;
    virtual void OnPauseGuide() = 0; // until the server says how it goes on
    // The view of a dialog whose gestures the tutorial judges.
    virtual std::unique_ptr<ViewBase> makeDialogView() = 0;
};
