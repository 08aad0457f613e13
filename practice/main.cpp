#include "platform/common/Folders.h"
#include "practice/src/Practice.h"

#include <fmt/format.h>

#include <signal.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <ctime>
#include <iostream>

namespace {

constexpr const char* usage =
    R"(practice [--port PORT] [--accounts FILE] [--resources FOLDER] [--pushes SECONDS] [--clock TIME] [-- PROGRAM ...]
Serves a client on this machine until it is stopped, or until PROGRAM, which it starts, has ended.
With --pushes something happens to the player every so many seconds: a mail, a present, an invitation.
With --clock "2026-01-03 12:55" it is then in the game, in UTC+8, so that every event can be played at any hour.
)";

void print(std::string_view line)
{
    std::cout << line << std::endl; // at once: a player waits for his SMS code
}

std::optional<std::int64_t> timeOf(const char* text)
{
    std::tm shown{};
    const char* rest = strptime(text, "%Y-%m-%d %H:%M", &shown);
    return rest && !*rest ? std::optional(timegm(&shown) - practice::GameClock::zone) : std::nullopt;
}

pid_t start(char** program)
{
    const pid_t child = fork();
    if (child == 0) {
        prctl(PR_SET_PDEATHSIG, SIGTERM); // no client is left behind without its services
        execvp(program[0], program);
        std::cerr << program[0] << " cannot be started\n";
        _exit(127);
    }
    return child;
}

int serve(practice::Practice& practice, pid_t child)
{
    for (int status = 0;;) {
        try {
            practice.serve(std::chrono::milliseconds(50));
        } catch (const std::exception& error) { // one request fails, the others go on
            std::cerr << "practice server: " << error.what() << "\n";
        }
        if (child && waitpid(child, &status, WNOHANG) == child)
            return WIFEXITED(status) ? WEXITSTATUS(status) : 128 + WTERMSIG(status);
    }
}

} // namespace

int main(int, char** arguments)
{
    practice::PracticeOptions options{.port = 47770,
                                      .accounts = platform::folders::data() / "practice.json",
                                      .resources = platform::folders::resources(),
                                      .print = print};
    char** program = nullptr;
    for (++arguments; *arguments; ++arguments) {
        const std::string_view name = *arguments;
        if (name == "--") {
            program = arguments + 1;
            break;
        }
        const char* value = arguments[1];
        if (value && name == "--port")
            options.port = static_cast<std::uint16_t>(std::atoi(value));
        else if (value && name == "--accounts")
            options.accounts = value;
        else if (value && name == "--resources")
            options.resources = value;
        else if (value && name == "--pushes")
            options.pushes = std::chrono::seconds(std::atoi(value));
        else if (value && name == "--clock" && timeOf(value))
            options.begin = timeOf(value);
        else
            return std::cerr << usage, 2;
        ++arguments;
    }

    try {
        practice::Practice practice(options);
        print(fmt::format("The practice server listens on 127.0.0.1:{}. Its accounts:", practice.server.port()));
        practice.listAccounts();
        return serve(practice, program && *program ? start(program) : 0);
    } catch (const std::exception& error) {
        std::cerr << "practice server: " << error.what() << "\n";
        return 1;
    }
}
