#pragma once

#include "base/src/app/views/NumberKeyboard.h"

// The keypad on which the tutorial teaches to type a number: only the digits that it asks for are pressed, one after
// the other. While something is heard, fingers do nothing. A desktop's keys are not held to it.
class GuideNumberKeyboard final : public NumberKeyboard {
public:
    using NumberKeyboard::NumberKeyboard;

    void onHearing() override {} // the tutorial tells what comes next

protected:
    void BindShouShi() override;
    void onTouchsEvent(platform::TouchPhase phase, const platform::Touch& touch) override;

private:
    bool isAsked() const;

    bool ShuRuQu = false; // the finger was on the read-out, which is no mistake
};
