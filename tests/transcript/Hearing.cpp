/*
 * Compares expected lines with the journal's events since the last input. Naming an expected line
 * marks the event that fits it, and a later refusal looks for events that were not marked. Two
 * positions in the journal bound the search: one stays at the input, for naming and the report,
 * while the other can move on during a search through a menu, for refusals. inputBegins() has to
 * come before each round, as it sets both and forgets the marks.
 */
#include "tests/transcript/Hearing.h"

#include "tests/transcript/Pattern.h"
#include "tests/transcript/Placeholders.h"

#include <fmt/format.h>

#include <algorithm>

using namespace std::chrono_literals;

namespace {

// Speech that interrupts and speech that is appended count as one.
std::string kindOf(const std::string& word)
{
    return word == "add" ? "say" : word;
}

} // namespace

void Hearing::inputBegins()
{
    // The steady time serves the seconds in the report, and the wall time serves "$now".
    began = clock.steady();
    beganAtWall = clock.wall();
    first = deed = journal.events().size();
    named.clear();
    lastNamed.clear();
    latestNamed = 0us;
}

bool Hearing::fits(const scripted::Event& event, const scripted::Line& heard, const scripted::Line& expected) const
{
    // The client may have taken the time at the line of input, and sent it later.
    const auto fitsAt = [&](std::int64_t now) { return ::fits(heard, {expected.word, withTime(expected.text, now)}); };
    if (expected.text.find("$now") == std::string::npos)
        return ::fits(heard, expected);
    // Three moments are tried for "$now": when the event came, when the input began, and the
    // present.
    return fitsAt(event.wall) || fitsAt(beganAtWall) || fitsAt(clock.wall());
}

bool Hearing::isNamed(std::size_t event) const
{
    const auto found = named.lower_bound({event, 0});
    return found != named.end() && found->first == event;
}

// Lines of one kind must come in the order they are expected, each in a later event than the one
// before. Between kinds the order is looser, so that a sound and a speech of the same moment can
// be written either way round.
bool Hearing::name(const scripted::Line& expected)
{
    const auto last = lastNamed.find(kindOf(expected.word));
    for (std::size_t index = last == lastNamed.end() ? first : last->second + 1; index < journal.events().size();
         ++index) {
        const scripted::Event& event = journal.events()[index];
        // With the latest named event at 2.00 s, one at 1.95 s may still be named, but one at 1.85
        // s is too old.
        if (event.time + 100ms < latestNamed)
            continue;
        const auto line = std::ranges::find_if(
            event.lines, [&](const scripted::Line& heard) { return fits(event, heard, expected); });
        if (line == event.lines.end())
            continue;
        named.emplace(index, line - event.lines.begin());
        lastNamed[kindOf(expected.word)] = index;
        // The event may be a little older than the latest one, and the limit must not go back with
        // it.
        latestNamed = std::max(latestNamed, event.time);
        return true;
    }
    return false;
}

// An empty "say" refuses all speech. One named line clears its whole event, since the lines of an
// event tell the same thing in several ways.
std::string Hearing::unnamed(const scripted::Line& refused) const
{
    const bool isSilence = refused.word == "say" && refused.text.empty();
    for (std::size_t index = deed; index < journal.events().size(); ++index) {
        const scripted::Event& event = journal.events()[index];
        for (const scripted::Line& line : event.lines) {
            const bool isRefused = isSilence ? kindOf(line.word) == "say" : fits(event, line, refused);
            const bool isBeat = refused.text.empty() && line.text.starts_with("c2s_heartbeat"); // it comes by itself
            if (isRefused && !isBeat && !isNamed(index))
                return toText(line);
        }
    }
    return {};
}

std::string Hearing::report() const
{
    std::string result;
    for (std::size_t index = first; index < journal.events().size(); ++index) {
        const scripted::Event& event = journal.events()[index];
        const double seconds = std::chrono::duration<double>(event.time - began).count();
        // Only the first line of each event is shown, even if another one was named.
        result += fmt::format("\n    {:.2f} {} {}", seconds, isNamed(index) ? '>' : ' ', toText(event.lines.front()));
    }
    return result;
}
