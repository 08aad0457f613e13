#pragma once

#include "base/src/app/Tutorial.h"
#include "base/src/packages/mvc/ViewBase.h"

// The spoken tutorial.
class GuideHandle final : public Tutorial {
public:
    bool JudgeGuide() const override { return false; }
    void StopTimer() override {}
    void OnNextStep() override {}
    std::unique_ptr<ViewBase> makeDialogView() override { return nullptr; }
};
