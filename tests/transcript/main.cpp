#include "client/src/Client.h"
#include "tests/transcript/Script.h"
#include "tests/transcript/ServedClient.h"

#include <sys/wait.h>
#include <unistd.h>

#include <iostream>
#include <span>

namespace {

std::unique_ptr<platform::App> alone(platform::Platform& platform)
{
    return std::make_unique<Client>(platform);
}

bool isServed(const char* file)
{
    return std::filesystem::absolute(file).parent_path().filename() == "served";
}

int run(const char* file, const Session::Create& create, std::ostream* printed)
{
    try {
        Script(create, printed).run(file);
        std::cout << file << " ok\n";
        return 0;
    } catch (const std::exception& failure) {
        std::cout << failure.what() << '\n';
        return 1;
    }
}

} // namespace

// Runs the transcripts given, each with a client of its own; --print before them shows the whole sessions. The practice
// server answers the client in those of a folder "served", and with --served in all.
int main(int count, char** arguments)
{
    std::span<char*> files(arguments + 1, arguments + count);
    const auto take = [&files](std::string_view option) {
        const bool isGiven = !files.empty() && files.front() == option;
        files = files.subspan(isGiven);
        return isGiven;
    };
    const bool areServed = take("--served");
    std::ostream* printed = take("--print") ? &std::cout : nullptr;
    std::cout << std::unitbuf; // a crash hides nothing that was said before it
    int status = 0;
    for (const char* file : files) {
        if (fork() == 0) // so that a crash takes no other transcript with it
            return run(file, areServed || isServed(file) ? served() : alone, printed);
        int ended = 1;
        wait(&ended);
        if (WIFSIGNALED(ended))
            std::cout << file << ": the client crashed\n";
        if (ended != 0)
            status = 1;
    }
    return status;
}
