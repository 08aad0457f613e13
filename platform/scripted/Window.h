#pragma once

#include "platform/Window.h"

#include <utility>

namespace scripted {

class Gives;
class Journal;

// A screen of exactly the design's size that nobody looks at.
class Window final : public platform::Window, public platform::Canvas {
public:
    Window(Journal& journal, const Gives& gives) : journal(journal), gives(gives) {}

    platform::Size frameSize() const override { return {750, 1334}; }
    void setDesignSize(platform::Size) override {}
    void redraw() override { hasChanged = true; }
    void startTextInput() override { isTyping = true; }
    void stopTextInput() override { isTyping = false; }
    bool copyToClipboard(std::string_view text) override;

    void fill(const platform::Rectangle&, platform::Color) override {}
    void text(const platform::Rectangle&, std::string_view, double, platform::Color, platform::TextAlign) override {}

    bool takesText() const { return isTyping; }
    bool takeChanged() { return std::exchange(hasChanged, false); }
    void endProgram() { isTyping = false; }

private:
    Journal& journal;
    const Gives& gives;
    bool isTyping = false;
    bool hasChanged = true;
};

} // namespace scripted
