#include "platform/desktop/Host.h"

#include "platform/App.h"
#include "platform/common/Folders.h"
#include "platform/desktop/StackTrace.h"

#include <SDL.h>
#include <fmt/format.h>
#include <sys/stat.h>

#include <algorithm>
#include <csignal>
#include <cstdio>
#include <exception>

namespace platform {

namespace {

using namespace std::chrono_literals;

constexpr Microseconds stepTime = 8ms;

} // namespace

Host::Host(Options options, const std::filesystem::path& data)
    : options(std::move(options)), disk(folders::resources(), data / "files"), settings(data / "settings.json", logger),
      mixer(disk, logger), voice(mixer, logger), soundCard(mixer, logger), curl(disk), keyring(logger)
{
    std::signal(SIGPIPE, SIG_IGN); // a voice or a server may go while it is written to
    std::signal(SIGXFSZ, SIG_IGN); // a file that may not grow cannot be written, and nothing else
    umask(077);                    // what others say to the player is kept for him alone
}

int Host::run(App& app)
{
    Microseconds next = systemClock.steady();
    while (!ended) {
        SDL_Event event;
        while (SDL_PollEvent(&event) != 0) {
            if (event.type == SDL_QUIT)
                ended = 0;
            guard([&] { display.handle(event, app); });
        }
        if (const Microseconds now = systemClock.steady(); now >= next) {
            next = std::max(next + stepTime, now);
            step(app);
        }
        const Microseconds left = next - systemClock.steady();
        if (left > 0us && !ended)
            SDL_WaitEventTimeout(nullptr, int((left + 999us) / 1ms));
    }
    return *ended;
}

void Host::step(App& app)
{
    guard([&] { voice.poll(); });
    guard([&] { soundCard.poll(); });
    guard([&] { mixer.poll(); });
    guard([&] { curl.poll(); });
    guard([&] { sockets.poll(); });
    guard([&] { keyring.poll(); });
    guard([&] { app.step(); });
    guard([&] { display.draw(app); });
}

// What failed ends there, and the program goes on.
template <class Action>
void Host::guard(Action action)
{
    try {
        action();
    } catch (const std::exception& error) {
        reportCrash(error.what());
    } catch (...) {
        reportCrash("unknown exception");
    }
}

void Host::log(std::string_view line)
{
    fmt::print(stderr, "{}\n", line);
}

void Host::reportCrash(std::string_view message)
{
    std::string fault = fmt::format("error: {}\n{}", message, stackTrace());
    if (fault != lastFault) // one that comes back at every step would fill the disk
        log(fault);
    lastFault = std::move(fault);
}

} // namespace platform
