#pragma once

#include <cstdint>
#include <string_view>

namespace platform {

struct Size {
    double width = 0;
    double height = 0;
};

// What the sighted see. Nothing is ever told by it alone.
struct Color {
    std::uint8_t red = 0, green = 0, blue = 0, alpha = 255;
};

struct Rectangle {
    double x = 0, y = 0, width = 0, height = 0; // design units, from the bottom left
};

enum class TextAlign { Center, BottomRight };

class Canvas {
public:
    virtual ~Canvas() = default;
    virtual void fill(const Rectangle& area, Color color) = 0;
    // Wrapped, and as large as the area allows, up to `size`.
    virtual void text(const Rectangle& area, std::string_view text, double size, Color color,
                      TextAlign align = TextAlign::Center) = 0;
};

class Window {
public:
    virtual ~Window() = default;
    virtual Size frameSize() const = 0; // in pixels
    // The client has chosen its design size, in whose units touches are told and the canvas is drawn.
    virtual void setDesignSize(Size size) = 0;
    virtual void redraw() = 0; // something has changed that can be seen
    // Between these two, typed text arrives.
    virtual void startTextInput() = 0;
    virtual void stopTextInput() = 0;
    virtual bool copyToClipboard(std::string_view text) = 0;
};

} // namespace platform
