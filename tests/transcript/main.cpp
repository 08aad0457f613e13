#include "client/src/Client.h"
#include "tests/transcript/Script.h"

#include <iostream>
#include <span>

// Runs the transcripts given, each with a client of its own; --print before them shows the whole sessions.
int main(int count, char** arguments)
{
    std::span<char*> files(arguments + 1, arguments + count);
    std::ostream* printed = nullptr;
    if (!files.empty() && files.front() == std::string_view("--print")) {
        printed = &std::cout;
        files = files.subspan(1);
    }
    int status = 0;
    for (const char* file : files) {
        try {
            Script([](platform::Platform& platform) { return std::make_unique<Client>(platform); }, printed).run(file);
            std::cout << file << " ok\n";
        } catch (const std::exception& failure) {
            std::cout << failure.what() << '\n';
            status = 1;
        }
    }
    return status;
}
