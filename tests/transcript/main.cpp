#include "client/src/Client.h"
#include "tests/transcript/Script.h"

#include <sys/wait.h>
#include <unistd.h>

#include <iostream>
#include <span>

namespace {

int run(const char* file, std::ostream* printed)
{
    try {
        Script([](platform::Platform& platform) { return std::make_unique<Client>(platform); }, printed).run(file);
        std::cout << file << " ok\n";
        return 0;
    } catch (const std::exception& failure) {
        std::cout << failure.what() << '\n';
        return 1;
    }
}

} // namespace

// Runs the transcripts given, each with a client of its own; --print before them shows the whole sessions.
int main(int count, char** arguments)
{
    std::span<char*> files(arguments + 1, arguments + count);
    std::ostream* printed = nullptr;
    if (!files.empty() && files.front() == std::string_view("--print")) {
        printed = &std::cout;
        files = files.subspan(1);
    }
    std::cout << std::unitbuf; // a crash hides nothing that was said before it
    int status = 0;
    for (const char* file : files) {
        if (fork() == 0) // so that a crash takes no other transcript with it
            return run(file, printed);
        int ended = 1;
        wait(&ended);
        if (WIFSIGNALED(ended))
            std::cout << file << ": the client crashed\n";
        if (ended != 0)
            status = 1;
    }
    return status;
}
