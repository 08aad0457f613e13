#pragma once

#include "tests/transcript/Commands.h"
#include "tests/transcript/Session.h"

#include <filesystem>
#include <iosfwd>
#include <stdexcept>

// Says in which line a transcript failed, and why.
struct TranscriptFailed : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Plays transcripts to a client of its own, and holds the client to them.
class Script {
public:
    // Given a stream, it prints the whole session there.
    explicit Script(Session::Create create, std::ostream* printed = nullptr);

    // These throw TranscriptFailed at the first line that does not hold.
    void run(const std::filesystem::path& file);
    void run(std::istream& lines, const std::string& name);

    Session session;

private:
    void perform(std::string_view line);
    void input(std::string_view line);
    void expect(std::string_view text);
    void refuse(std::string_view text);
    void use(std::string_view name);
    void printHeard();

    std::ostream* printed;
    std::size_t printedEvents = 0;
    std::filesystem::path folder; // in which the fixtures of the file that is played lie first of all
    bool clockStands = false;
};
