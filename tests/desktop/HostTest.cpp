/*
 * Runs the desktop host with SDL's dummy drivers and checks how it passes events, faults and file
 * access on. The tests push SDL events into the queue first and then call run(), which hands them
 * to a Listener that writes down what it hears as text and ends the run at its tenth step. Tests
 * of the file functions need no run at all.
 */
#include "platform/desktop/Host.h"
#include "platform/App.h"
#include "tests/TestFolder.h"

#include <SDL.h>
#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <sys/resource.h>

#include <cmath>

using testing::HasSubstr;

namespace {

// Notes what reaches it, and ends after a few steps.
struct Listener final : platform::App {
    explicit Listener(platform::Platform& platform) : platform(platform) {}

    void touch(platform::TouchPhase phase, std::span<const platform::Touch> touches) override
    {
        // Indexed by the phase's number, so the letters must keep the order of TouchPhase.
        constexpr std::string_view phases = "bmec";
        heard += phases[std::size_t(phase)];
        // Positions are divided by ten and rounded, which keeps small differences out of the
        // expected text.
        for (const platform::Touch& touch : touches)
            heard += fmt::format(" {}:{},{}", touch.id, std::lround(touch.x / 10), std::lround(touch.y / 10));
        heard += '\n';
    }
    void keyReleased(platform::Key key) override { heard += fmt::format("key {}\n", int(key)); }
    void textTyped(std::string_view text) override { heard += fmt::format("text {}\n", text); }
    void background() override { heard += "background\n"; }
    void foreground() override { heard += "foreground\n"; }
    void call(std::string_view, std::string_view) override {}
    void draw(platform::Canvas& canvas) override { canvas.text({0, 0, 750, 1334}, "您好 world", 38, {255, 255, 255}); }
    void step() override
    {
        // Steps are counted before the throw, so a faulty step counts as well and the run still
        // gets to its end.
        if (++steps == 2 && isFaulty)
            throw std::runtime_error("no such cell");
        if (steps == 10)
            platform.exit(3);
    }

    platform::Platform& platform;
    std::string heard;
    int steps = 0;
    bool isFaulty = false;
};

struct DesktopHost : testing::Test {
    DesktopHost()
    {
        // Both must be set before the host is made, since SDL chooses its drivers when it starts
        // up.
        setenv("SDL_VIDEODRIVER", "dummy", 1);
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        host = std::make_unique<platform::Host>(platform::Options(), folder.path);
        // The listener keeps a reference to the host. Members are destroyed in reverse order, so
        // app goes before host, and host before the folder it uses.
        app = std::make_unique<Listener>(*host);
    }

    // SDL copies the event into its queue, so a local one will do.
    static void push(SDL_Event event) { SDL_PushEvent(&event); }
    // x and y are parts of the window, from its top left.
    void mouse(Uint32 type, double x, double y)
    {
        // Mouse events are in pixels of the window, unlike finger events, which SDL already gives
        // as parts from 0 to 1.
        const platform::Size size = host->window().frameSize();
        SDL_Event event{};
        event.button = {.type = type, .button = SDL_BUTTON_LEFT, .x = int(x * size.width), .y = int(y * size.height)};
        push(event);
    }
    static void finger(Uint32 type, SDL_FingerID id, float x, float y)
    {
        SDL_Event event{};
        event.tfinger = {.type = type, .fingerId = id, .x = x, .y = y};
        push(event);
    }
    static void key(SDL_Keycode code, Uint16 modifiers = 0)
    {
        for (const Uint32 type : {SDL_KEYDOWN, SDL_KEYUP}) {
            SDL_Event event{};
            event.key = {.type = type, .keysym = {SDL_GetScancodeFromKey(code), code, modifiers}};
            push(event);
        }
    }
    static void window(Uint8 what)
    {
        SDL_Event event{};
        event.window = {.type = SDL_WINDOWEVENT, .event = what};
        push(event);
    }

    TestFolder folder;
    std::unique_ptr<platform::Host> host;
    std::unique_ptr<Listener> app;
};

} // namespace

TEST_F(DesktopHost, TellsFingersKeysAndFocusInTheClientsTerms)
{
    mouse(SDL_MOUSEBUTTONDOWN, 0.4, 0.25);
    mouse(SDL_MOUSEBUTTONUP, 0.8, 0.25);
    finger(SDL_FINGERDOWN, 70, 0, 0);
    finger(SDL_FINGERDOWN, 71, 1, 0.5F);
    finger(SDL_FINGERUP, 70, 0, 0);
    finger(SDL_FINGERDOWN, 72, 0, 1);
    key(SDLK_w);
    key(SDLK_c, KMOD_LCTRL);
    key(SDLK_ESCAPE);
    window(SDL_WINDOWEVENT_FOCUS_LOST);
    window(SDL_WINDOWEVENT_MINIMIZED);
    window(SDL_WINDOWEVENT_FOCUS_GAINED);
    EXPECT_EQ(host->run(*app), 3);
    // The client measures y from the bottom: a quarter down a height of 1334 leaves about 1000,
    // written as 100. Finger 72 gets number 0, which finger 70 has given up, while 71 keeps 1.
    // Losing the focus and being minimized make one background between them, and the two fingers
    // still down are cancelled before it.
    EXPECT_EQ(app->heard, "b 0:30,100\ne 0:60,100\n"
                          "b 0:0,133\nb 1:75,67\ne 0:0,133\nb 0:0,0\n"
                          "key 87\nkey 261\nc 0:0,0 1:0,0\nbackground\nforeground\n");
}

TEST_F(DesktopHost, MakesTwoFingersOfTheMouseWithShift)
{
    // The modifier state belongs to SDL and not to the host, so it is reset after the run, or
    // later tests would start with shift held.
    SDL_SetModState(KMOD_LSHIFT);
    mouse(SDL_MOUSEBUTTONDOWN, 0.4, 0.25);
    mouse(SDL_MOUSEBUTTONUP, 0.4, 0.25);
    host->run(*app);
    SDL_SetModState(KMOD_NONE);
    EXPECT_EQ(app->heard, "b 0:30,100 1:36,100\ne 0:30,100 1:36,100\n");
}

TEST_F(DesktopHost, GoesOnAfterAFaultAndSaysWhereItWas)
{
    // The second step throws, yet the run must reach step 10, and the error output must name both
    // the message and the function.
    app->isFaulty = true;
    testing::internal::CaptureStderr();
    host->run(*app);
    EXPECT_THAT(testing::internal::GetCapturedStderr(),
                testing::AllOf(HasSubstr("no such cell"), HasSubstr("Listener::step")));
    EXPECT_EQ(app->steps, 10);
}

TEST_F(DesktopHost, KeepsFilesForThePlayerAlone)
{
    EXPECT_TRUE(host->files().createFolder("sound"));
    // Compares all permission bits, so any right for the group or others fails.
    EXPECT_EQ(std::filesystem::status(folder.path / "files/sound").permissions(), std::filesystem::perms::owner_all);
}

TEST_F(DesktopHost, GoesOnWhereNoFileMayGrow)
{
    rlimit usual{};
    getrlimit(RLIMIT_FSIZE, &usual);
    // Only the soft limit is lowered; the hard one stays, or the usual limit could not be set
    // again.
    const rlimit none{.rlim_cur = 0, .rlim_max = usual.rlim_max};
    setrlimit(RLIMIT_FSIZE, &none);
    // A write past this limit raises SIGXFSZ, which by default ends the process, so the host has
    // to survive it as well as report the failure.
    const bool isWritten = host->files().write("version.plist", "{}");
    // Restored before the expectation, whose own output may go to a file.
    setrlimit(RLIMIT_FSIZE, &usual);
    EXPECT_FALSE(isWritten);
}
