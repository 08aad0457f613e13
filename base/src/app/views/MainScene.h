#pragma once

#include "base/src/packages/mvc/ViewBase.h"

#include <string>

// The first thing a player hears: the logo, the health advice and the trailer on a phone, the choice of the speech
// rate when he is new, then the version check and the notice. It leads to the login by itself.
class MainScene final : public ViewBase {
public:
    using ViewBase::ViewBase;

    void onEnter() override;
    void draw(platform::Canvas& canvas) const override;

    void OnSignleClick(double focusX, double focusY, int fingers) override;
    void OnSlidedUp(double focusX, double focusY, int fingers) override;
    void OnDoubleClick(double, double, int) override {}
    void OnSlidedDown(double, double, int) override {}

    void httpNewVersion();

private:
    void setTips(const std::string& text);
    void applySpeechSettings();
    void playLogo();
    void speakAdvice();
    void playTrailer();
    void chooseRate();

    std::string Text_Tips;
};
