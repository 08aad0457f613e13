#include "platform/scripted/Journal.h"

#include "platform/scripted/Text.h"

namespace scripted {

void Journal::add(std::string_view word, std::string_view text)
{
    add({Line{std::string(word), std::string(text)}});
}

void Journal::add(std::vector<Line> lines)
{
    for (Line& line : lines)
        line.text = trimmed(line.text);
    all.push_back({clock.steady(), clock.wall(), std::move(lines)});
}

} // namespace scripted
