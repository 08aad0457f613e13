#include "platform/desktop/SdlWindow.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <span>
#include <stdexcept>
#include <string>
#include <utility>

namespace platform {

namespace {

constexpr double secondFinger = 60; // design units beside the mouse

Key keyFor(SDL_Keycode code)
{
    if (code >= 'a' && code <= 'z')
        return Key(code - 'a' + 'A');
    if (code >= '0' && code <= '9')
        return Key(code);
    if (code >= SDLK_KP_1 && code <= SDLK_KP_9)
        return Key(code - SDLK_KP_1 + '1');
    switch (code) {
    case SDLK_KP_0:
        return Key('0');
    case SDLK_UP:
        return Key::Up;
    case SDLK_DOWN:
        return Key::Down;
    case SDLK_LEFT:
        return Key::Left;
    case SDLK_RIGHT:
        return Key::Right;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
        return Key::Enter;
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
        return Key::Escape;
    case SDLK_BACKSPACE:
        return Key::Backspace;
    case SDLK_DELETE:
        return Key::Delete;
    case SDLK_SPACE:
        return Key::Space;
    case SDLK_PERIOD:
    case SDLK_KP_PERIOD:
        return Key::Period;
    default:
        return Key::None;
    }
}

// As large as the design, or as large as the screen allows.
Size windowSize(Size design)
{
    SDL_Rect screen{};
    if (SDL_GetDisplayUsableBounds(0, &screen) != 0)
        return design;
    const double frame = 0.94; // leaves room for the title bar
    const double scale = std::min({1.0, frame * screen.w / design.width, frame * screen.h / design.height});
    return {design.width * scale, design.height * scale};
}

} // namespace

SdlWindow::SdlWindow()
{
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    const bool isInited = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    const std::string_view driver = isInited ? SDL_GetCurrentVideoDriver() : "";
    // A player would hear the client, but no key would reach it.
    if (driver.empty() || (SDL_getenv("SDL_VIDEODRIVER") == nullptr && (driver == "offscreen" || driver == "dummy")))
        throw std::runtime_error("There is no display, and without one no key can reach the client. "
                                 "Start it in a desktop session.");
    if (driver == "x11")
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"); // or a frame could wait for the screen

    const Size size = windowSize(design);
    window = SDL_CreateWindow("灼澜", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(size.width), int(size.height),
                              SDL_WINDOW_RESIZABLE);
    if (window == nullptr)
        throw std::runtime_error(std::string("no window: ") + SDL_GetError());
    SDL_StopTextInput(); // else an input method takes the keys that stand for gestures
    painter = std::make_unique<Painter>();
}

SdlWindow::~SdlWindow()
{
    painter.reset();
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Size SdlWindow::frameSize() const
{
    int width = 0, height = 0;
    SDL_GetWindowSizeInPixels(window, &width, &height);
    return {double(width), double(height)};
}

void SdlWindow::setDesignSize(Size size)
{
    design = size;
    isChanged = true;
}

void SdlWindow::redraw()
{
    isChanged = true;
}

void SdlWindow::startTextInput()
{
    SDL_StartTextInput();
}

void SdlWindow::stopTextInput()
{
    SDL_StopTextInput();
}

bool SdlWindow::copyToClipboard(std::string_view text)
{
    return SDL_SetClipboardText(std::string(text).c_str()) == 0;
}

Viewport SdlWindow::viewport() const
{
    const Size frame = frameSize();
    const double scale = std::min(frame.width / design.width, frame.height / design.height);
    return {int(frame.width),
            int(frame.height),
            design,
            scale,
            (frame.width - design.width * scale) / 2,
            (frame.height - design.height * scale) / 2};
}

// x and y are parts of the window's size, from its top left.
Touch SdlWindow::touchAt(double x, double y, int id) const
{
    const Viewport view = viewport();
    return {(x * view.width - view.left) / view.scale, design.height - (y * view.height - view.top) / view.scale, id};
}

void SdlWindow::handle(const SDL_Event& event, App& app)
{
    const auto mouseAt = [&](TouchPhase phase, int x, int y) {
        int width = 0, height = 0;
        SDL_GetWindowSize(window, &width, &height);
        mouse(phase, double(x) / width, double(y) / height, app);
    };
    switch (event.type) {
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        finger(event, app);
        break;
    case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT)
            mouseAt(TouchPhase::Began, event.button.x, event.button.y);
        break;
    case SDL_MOUSEMOTION:
        if (mouseFingers > 0)
            mouseAt(TouchPhase::Moved, event.motion.x, event.motion.y);
        break;
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT && mouseFingers > 0)
            mouseAt(TouchPhase::Ended, event.button.x, event.button.y);
        break;
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        key(event, app);
        break;
    case SDL_TEXTINPUT:
        app.textTyped(event.text.text);
        break;
    case SDL_WINDOWEVENT:
        switch (event.window.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            isChanged = true;
            break;
        case SDL_WINDOWEVENT_EXPOSED:
            isShown = false;
            break;
        case SDL_WINDOWEVENT_FOCUS_GAINED:
        case SDL_WINDOWEVENT_RESTORED:
            activate(true, app);
            break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
        case SDL_WINDOWEVENT_MINIMIZED:
            activate(false, app);
            break;
        default:
            break;
        }
        break;
    default:
        break;
    }
}

void SdlWindow::finger(const SDL_Event& event, App& app)
{
    const SDL_TouchFingerEvent& touched = event.tfinger;
    auto found = std::ranges::find(fingers, std::optional<std::int64_t>(touched.fingerId));
    if (event.type == SDL_FINGERDOWN && found == fingers.end()) {
        found = std::ranges::find(fingers, std::optional<std::int64_t>());
        if (found == fingers.end())
            found = fingers.insert(found, std::nullopt);
        *found = touched.fingerId;
    }
    if (found == fingers.end())
        return;
    const Touch touch = touchAt(touched.x, touched.y, int(found - fingers.begin()));
    if (event.type == SDL_FINGERUP)
        found->reset();
    app.touch(event.type == SDL_FINGERDOWN ? TouchPhase::Began
              : event.type == SDL_FINGERUP ? TouchPhase::Ended
                                           : TouchPhase::Moved,
              std::span(&touch, 1));
}

// A mouse has one finger. With Shift it stands for two, with Ctrl for three.
void SdlWindow::mouse(TouchPhase phase, double x, double y, App& app)
{
    if (phase == TouchPhase::Began) {
        const auto modifiers = SDL_GetModState();
        mouseFingers = (modifiers & KMOD_CTRL) != 0 ? 3 : (modifiers & KMOD_SHIFT) != 0 ? 2 : 1;
    }
    std::array<Touch, 3> touches{};
    for (int id = 0; id < mouseFingers; ++id) {
        touches[std::size_t(id)] = touchAt(x, y, id);
        touches[std::size_t(id)].x += secondFinger * id;
    }
    const auto count = std::size_t(mouseFingers);
    if (phase == TouchPhase::Ended)
        mouseFingers = 0;
    app.touch(phase, std::span(touches).first(count));
}

void SdlWindow::key(const SDL_Event& event, App& app)
{
    const SDL_Keysym& symbol = event.key.keysym;
    if (event.type == SDL_KEYDOWN) {
        if (event.key.repeat != 0)
            return;
        pressed[symbol.scancode] = (symbol.mod & (KMOD_CTRL | KMOD_ALT | KMOD_GUI)) == 0;
        if (symbol.sym == SDLK_v && (symbol.mod & KMOD_CTRL) != 0 && SDL_IsTextInputActive() == SDL_TRUE) {
            const std::unique_ptr<char, decltype(&SDL_free)> pasted(SDL_GetClipboardText(), SDL_free);
            app.textTyped(pasted.get());
        }
        return;
    }
    const Key released = keyFor(symbol.sym);
    if (pressed[symbol.scancode] && released != Key::None)
        app.keyReleased(released);
}

void SdlWindow::activate(bool isNowActive, App& app)
{
    if (std::exchange(isActive, isNowActive) == isNowActive)
        return;
    if (isNowActive) {
        app.foreground();
        return;
    }
    std::vector<Touch> held;
    for (std::size_t id = 0; id < std::max(fingers.size(), std::size_t(mouseFingers)); ++id) {
        if (int(id) < mouseFingers || fingers[id])
            held.push_back({.id = int(id)});
    }
    fingers.clear();
    mouseFingers = 0;
    if (!held.empty())
        app.touch(TouchPhase::Cancelled, held);
    app.background();
}

void SdlWindow::draw(App& app)
{
    if (painter->isBusy())
        return;
    if (SDL_Surface* picture = painter->painted(); picture != nullptr && !std::exchange(isShown, true)) {
        SDL_BlitSurface(picture, nullptr, SDL_GetWindowSurface(window), nullptr);
        SDL_UpdateWindowSurface(window);
    }
    if (!std::exchange(isChanged, false))
        return;
    Picture picture;
    app.draw(picture);
    painter->paint(std::move(picture), viewport());
    isShown = false;
}

} // namespace platform
