#pragma once

#include "platform/App.h"
#include "platform/desktop/Painter.h"

#include <bitset>
#include <memory>
#include <optional>

union SDL_Event;
struct SDL_Window;

namespace platform {

// The client's window: where fingers, the mouse and keys reach it, and what the sighted see of it. Without a display
// it can't be made.
class SdlWindow final : public Window {
public:
    SdlWindow();
    ~SdlWindow() override;

    Size frameSize() const override;
    void setDesignSize(Size size) override;
    void redraw() override;
    void startTextInput() override;
    void stopTextInput() override;
    bool copyToClipboard(std::string_view text) override;

    void handle(const SDL_Event& event, App& app);
    void draw(App& app);

private:
    Viewport viewport() const;
    Touch touchAt(double x, double y, int id) const;
    void finger(const SDL_Event& event, App& app);
    void mouse(TouchPhase phase, double x, double y, App& app);
    void key(const SDL_Event& event, App& app);
    void activate(bool isNowActive, App& app);

    SDL_Window* window = nullptr;
    Size design{750, 1334};
    std::unique_ptr<Painter> painter;
    bool isChanged = true;
    bool isShown = false; // what was painted last is in the window
    bool isActive = true;
    std::vector<std::optional<std::int64_t>> fingers; // by their identifiers
    int mouseFingers = 0;                             // that the pressed button stands for
    std::bitset<512> pressed;                         // keys that went down without Ctrl and the like
};

} // namespace platform
