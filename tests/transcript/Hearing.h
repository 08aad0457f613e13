#pragma once

#include "platform/scripted/Journal.h"

#include <map>
#include <set>
#include <string>

// Holds what a transcript expects against what has come since the last line of input.
class Hearing {
public:
    Hearing(const platform::Clock& clock, const scripted::Journal& journal) : clock(clock), journal(journal) {}

    void inputBegins();
    // What came up to now was only the way to an entry that the player looks for.
    void searchGoesOn() { deed = journal.events().size(); }

    // Whether such a line has come, and in its place. It then counts as named.
    bool name(const scripted::Line& expected);
    // The first such line that came without being named, or an empty text.
    std::string unnamed(const scripted::Line& refused) const;
    // All that has come, with the seconds since the line of input, and an arrow before what was named.
    std::string report() const;

private:
    bool fits(const scripted::Event& event, const scripted::Line& heard, const scripted::Line& expected) const;
    bool isNamed(std::size_t event) const;

    const platform::Clock& clock;
    const scripted::Journal& journal;
    platform::Microseconds began{0};
    std::int64_t beganAtWall = 0;
    std::size_t first = 0;
    std::size_t deed = 0;
    std::set<std::pair<std::size_t, std::size_t>> named; // events, and which of their lines
    std::map<std::string, std::size_t> lastNamed;        // events by their first word
    platform::Microseconds latestNamed{0};
};
