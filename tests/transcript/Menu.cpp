/*
 * Finds a menu entry by ear, as a player does: it slides, lets a little time pass and reads in the
 * journal what was said. A direction is given up when a slide brings no speech or the sound of the
 * border, and then the other one is tried. The menu itself is never asked. The search leaves the
 * selection where it ends, on the entry if it was found.
 */
#include "tests/transcript/Menu.h"

#include "platform/scripted/Text.h"
#include "tests/transcript/Session.h"

#include <algorithm>
#include <ranges>
#include <span>

using namespace std::chrono_literals;

namespace {

using Events = std::span<const scripted::Event>;

bool isSpeech(const scripted::Event& event)
{
    return event.lines.front().word == "say" || event.lines.front().word == "add";
}

bool isBorder(const scripted::Event& event)
{
    return event.lines.front().word == "sound" && event.lines.front().text.ends_with("SlidedBorder.ogg");
}

bool says(const scripted::Event& event, std::string_view entry)
{
    return isSpeech(event) &&
           scripted::fits(scripted::onOneLine(event.lines.front().text), entry, scripted::End::MayFollow);
}

bool slideTo(Session& session, std::string_view direction, std::string_view entry)
{
    // Bounds the search in a menu that never tells its end.
    constexpr int longestMenu = 2000;
    for (int slides = 0; slides < longestMenu; ++slides) {
        const std::size_t before = session.platform.journal().events().size();
        // Sets aside what the slide before has said, so that entries passed by are not held
        // against a later refusal.
        session.hearing.searchGoesOn();
        session.hand.slide(direction);
        session.run(200ms);
        // The view of the journal is taken after the time has run, because new events may move the
        // stored ones.
        const Events heard = Events(session.platform.journal().events()).subspan(before);
        if (std::ranges::any_of(heard, [&](const scripted::Event& event) { return says(event, entry); }))
            return true;
        // The entry is looked for first, so it is also found when it comes together with the sound
        // of the border.
        if (std::ranges::none_of(heard, isSpeech) || std::ranges::any_of(heard, isBorder))
            return false;
    }
    return false;
}

} // namespace

// Tries the beginning of an entry in both directions before any part of it, so "Play" prefers
// "Play again" to "Replay, Play". The slides to the left also pass the entry where the search
// began, which the slides to the right do not repeat.
bool goTo(Session& session, std::string_view entry)
{
    const std::size_t before = session.platform.journal().events().size();
    const std::string within = "..." + std::string(entry);
    for (const std::string_view pattern : {entry, std::string_view(within)}) {
        if (slideTo(session, "right", pattern) || slideTo(session, "left", pattern))
            return true;
    }
    // The only entry of a menu is not said again.
    const Events events = session.platform.journal().events();
    // Only if the whole search brought no speech does the last one before it count, as the entry
    // that is already selected. The pattern with the dots covers the beginning too.
    const auto spoken = std::ranges::find_if(events.first(before) | std::views::reverse, isSpeech);
    return std::ranges::none_of(events.subspan(before), isSpeech) && spoken != events.first(before).rend() &&
           says(*spoken, within);
}
