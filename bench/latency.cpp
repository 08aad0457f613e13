// How long a player waits: from the start of the program to the first word, and from a swipe or a text to its sound.
// Also how many steps the frame loop makes, and what an idle client costs. The sound output is a pipe that is read
// as fast as a sound card would.
#include "bench/Ear.h"
#include "client/src/Client.h"
#include "platform/Speecher.h"
#include "platform/desktop/Host.h"
#include "tests/TestFolder.h"

#include <fmt/format.h>

#include <spawn.h>
#include <sys/resource.h>
#include <sys/wait.h>

namespace {

// The real client under a player who swipes left and right, and then lets texts be spoken.
class Player final : public platform::App {
public:
    Player(platform::Host& host, Ear& ear) : host(host), ear(ear), client(host) {}

    void touch(platform::TouchPhase phase, std::span<const platform::Touch> touches) override
    {
        client.touch(phase, touches);
    }
    void keyReleased(platform::Key key) override { client.keyReleased(key); }
    void textTyped(std::string_view text) override { client.textTyped(text); }
    void background() override {}
    void foreground() override {}
    void call(std::string_view, std::string_view) override {}

    void draw(platform::Canvas& canvas) override
    {
        for (int cell = 0; cell < 33; ++cell)
            canvas.text({cell % 3 * 250.0, cell / 3 * 121.0, 250, 121},
                        fmt::format("第{}格，{}", cell, "土地神仙，灵石一千，上滑进入，下滑返回"), 24, {255, 255, 255});
    }

    void step() override
    {
        client.step();
        host.window().redraw();
        ++steps;
        if (ear.hears() && isWaiting) {
            times.push_back(milliseconds(asked, ear.since()));
            isWaiting = false;
        }
        if (isWaiting || now() - started < 1s || !ear.isQuiet())
            return;
        if (times.size() == 16)
            return host.exit(0);
        ear.forget();
        isWaiting = true;
        asked = now();
        if (times.size() < 8)
            swipe(times.size() % 2 == 0 ? 0.3F : 0.7F);
        else
            host.speecher().speak("开始");
    }

    void report() const
    {
        const auto tell = [](const char* what, std::vector<double> part) {
            std::ranges::sort(part);
            fmt::print("{}: {:.1f} ms, at most {:.1f}\n", what, part[part.size() / 2], part.back());
        };
        tell("from a swipe to its sound", {times.begin(), times.begin() + 8});
        tell("from a text to the voice", {times.begin() + 8, times.end()});
        fmt::print("steps a second while a full screen is drawn all the time: {:.0f}\n",
                   steps * 1000 / milliseconds(started, now()));
    }

private:
    static void swipe(float to)
    {
        SDL_Event event{};
        event.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 7, .x = 0.5F, .y = 0.5F};
        SDL_PushEvent(&event);
        event.tfinger.type = SDL_FINGERUP;
        event.tfinger.x = to;
        SDL_PushEvent(&event);
    }

    platform::Host& host;
    Ear& ear;
    Client client;
    const Time started = now();
    Time asked{};
    bool isWaiting = false;
    int steps = 0;
    std::vector<double> times;
};

double processorSeconds()
{
    rusage usage{};
    getrusage(RUSAGE_CHILDREN, &usage);
    return double(usage.ru_utime.tv_sec + usage.ru_stime.tv_sec) +
           double(usage.ru_utime.tv_usec + usage.ru_stime.tv_usec) / 1e6;
}

// Runs the client itself for so long; gives what it used of the processor.
double runClient(const std::string& program, Ear& ear, std::chrono::milliseconds length)
{
    const double before = processorSeconds();
    std::string name = program;
    std::array<char*, 2> arguments{name.data(), nullptr};
    pid_t client = 0;
    ear.forget();
    const Time start = now();
    if (posix_spawn(&client, name.c_str(), nullptr, nullptr, arguments.data(), environ) != 0)
        return 0;
    std::this_thread::sleep_for(length);
    kill(client, SIGTERM);
    waitpid(client, nullptr, 0);
    fmt::print("from the start of the program to the first word: {:.0f} ms\n", milliseconds(start, ear.since()));
    return processorSeconds() - before;
}

} // namespace

int main(int, char** arguments)
{
    const TestFolder folder;
    setenv("XDG_DATA_HOME", (folder.path / "data").c_str(), 1);
    const std::string program = std::filesystem::path(arguments[0]).replace_filename("client");
    Ear ear(folder.path / "sound");
    const double started = runClient(program, ear, 5s);
    const double idle = runClient(program, ear, 15s) - started;
    fmt::print("an idle client uses {:.1f} % of a core\n", idle * 10);

    ear.forget();
    platform::Host host({}, folder.path / "own");
    Player player(host, ear);
    host.run(player);
    player.report();
}
