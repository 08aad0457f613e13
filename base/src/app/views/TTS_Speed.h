#pragma once

#include "base/src/packages/mvc/ViewBase.h"

#include <functional>
#include <string>

// Lets a first-time player choose how fast he is spoken to, by trying it. Every change counts at once.
class TTS_Speed final : public ViewBase {
public:
    TTS_Speed(Game& game, std::function<void()> callback) : ViewBase(game), callback(std::move(callback)) {}

    void OnSignleClick(double focusX, double focusY, int fingers) override;
    void OnSlidedLeft(double focusX, double focusY, int fingers) override;
    void OnSlidedRight(double focusX, double focusY, int fingers) override;
    void OnSlidedUp(double focusX, double focusY, int fingers) override;
    void OnSlidedDown(double, double, int) override {}

    void draw(platform::Canvas& canvas) const override;

private:
    std::string rateText() const;
    void choose(int speed);

    std::function<void()> callback;
};
