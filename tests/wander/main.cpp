/*
 * Runs many random players in parallel, each in a forked process of its own, so that a crash ends
 * one session and not the run. Each child's result travels back as its exit status, which the
 * parent collects and counts. Seeds count up from the first one, so every session has a different
 * seed.
 */
#include "tests/wander/Wanderer.h"

#include <fmt/format.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iostream>

#include <sys/wait.h>
#include <unistd.h>

namespace {

// 0 if the player has found home. Else a transcript of what he did stays beside the program.
int evening(unsigned seed, int gestures, const std::filesystem::path& folder, const std::filesystem::path& program)
{
    // The seed in the name keeps players running at the same time from writing to one file.
    const std::string name = program.parent_path() / fmt::format("wander-{}.transcript", seed);
    std::ofstream transcript(name);
    try {
        Wanderer player(seed, folder, transcript);
        player.wander(gestures);
        if (player.findsHome()) {
            std::filesystem::remove(name);
            return 0;
        }
        std::cout << name << ": he doesn't get back by sliding down\n";
    } catch (const std::exception& error) {
        std::cout << name << ": " << error.what() << '\n';
    }
    return 1;
}

} // namespace

// wander [SESSIONS [GESTURES [FIRST SEED]]]: as many random players, on all cores.
int main(int count, char** arguments)
{
    const auto number = [&](int place, int otherwise) {
        return count > place ? std::atoi(arguments[place]) : otherwise;
    };
    const int sessions = number(1, 120), gestures = number(2, 200), first = number(3, 1);
    // mkdtemp overwrites the X's in place, so it needs a writable string.
    std::string name = (std::filesystem::temp_directory_path() / "wander-XXXXXX").string();
    const std::filesystem::path folder = mkdtemp(name.data());
    const long cores = sysconf(_SC_NPROCESSORS_ONLN);
    int failed = 0;
    const auto waitForOne = [&failed] {
        int status = 0;
        wait(&status);
        if (WIFSIGNALED(status))
            std::cout << "wander: the client crashed\n";
        // The status is nonzero after an exit with 1 as well as after a signal, so crashes count
        // too.
        failed += status != 0;
    };
    for (int session = 0; session < sessions; ++session) {
        // With 8 cores, sessions 0 to 7 start at once, and each later one first waits for a child
        // to end.
        if (session >= cores)
            waitForOne();
        // The child leaves main here and never reaches the loop's next fork or the removal of the
        // shared folder.
        if (fork() == 0)
            return evening(static_cast<unsigned>(first + session), gestures, folder, arguments[0]);
    }
    for (long left = std::min<long>(cores, sessions); left > 0; --left)
        waitForOne();
    std::filesystem::remove_all(folder);
    std::cout << fmt::format("{} random sessions, {} failed\n", sessions, failed);
    return failed == 0 ? 0 : 1;
}
