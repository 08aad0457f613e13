#pragma once

#include "platform/Clock.h"

#include <string>
#include <string_view>
#include <vector>

namespace scripted {

// A line of a transcript without its arrow: what kind of thing came, and the rest.
struct Line {
    std::string word;
    std::string text;
};

// One thing that came, and every way to say it: a frame by its message, with its channel, or by its bytes.
struct Event {
    platform::Microseconds time;
    std::int64_t wall;
    std::vector<Line> lines;
};

// All that is heard, sent, asked and written, in the words of a transcript.
class Journal {
public:
    explicit Journal(const platform::Clock& clock) : clock(clock) {}

    void add(std::string_view word, std::string_view text = {});
    void add(std::vector<Line> lines);
    // An operation of the phone's, which has another name on the phone's own side of the border.
    void ask(std::string_view name, std::string_view arguments);
    const std::vector<Event>& events() const { return all; }

    bool isOver = false; // a program that has ended does nothing more, whatever it still takes down

private:
    const platform::Clock& clock;
    std::vector<Event> all;
};

} // namespace scripted
