/*
 * Answers what a player who follows the tutorial would do next, as text that a transcript can run.
 * It first looks at the layer that hears the gestures, then at the tutorial's current step. It
 * changes nothing in the game, so it has to be asked again after each answer: the way to a menu
 * entry is given one slide at a time.
 */
#include "tests/transcript/Lesson.h"

#include "base/src/app/appdf.h"
#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/Teacher.h"

#include <fmt/format.h>

namespace {

using Asks = GuideStep::Asks;

// Picks only once the selected entry fits. Until then it slides right if a fitting entry lies
// ahead, and otherwise left, also when none is listed at all.
std::string towards(const GuideStep& step, const ViewBase& view)
{
    const auto fits = [&step](std::string_view entry) { return step.fits(entry); };
    const auto entry = view.GetItemSelByID();
    if (step.asks == Asks::Pick && entry && fits(entry->name))
        return "slide up";
    return view.lists(fits, ViewBase::Where::Ahead) ? "slide right" : "slide left";
}

} // namespace

std::string lesson(Game& game)
{
    const Layer* hearing = game.appdf.hearingLayer();
    // The cast gives null both when no layer hears and when the layer is no menu. The switch below
    // then answers Pick and Reach with Backspace, to get back to a menu.
    const auto* view = dynamic_cast<const ViewBase*>(hearing);
    // This comes before the step is looked at, because such a question lies over the menu and
    // would take the gesture meant for it.
    if (view && !dynamic_cast<const PlazaViewBase*>(view)) // a question that is none of the tutorial's
        return "slide down";
    const GuideStep* step = game.Teacher.step();
    if (!step)
        return "wait 3";
    switch (step->asks) {
    case Asks::Pick:
    case Asks::Reach:
        return view ? towards(*step, *view) : "key Backspace";
    case Asks::Up:
        return "slide up";
    case Asks::Down:
        return "slide down";
    case Asks::TwoUp:
        return "slide up 2";
    case Asks::TwoDown:
        return "slide down 2";
    case Asks::Tap:
        return "tap";
    case Asks::DoubleTap:
        return "doubletap";
    case Asks::LongPress:
        return "hold";
    case Asks::Weapon:
        return "slide right\ndoubletap";
    case Asks::Amount: // from 1, at last
        // The slides to the left lead down to 1, so one slide fewer than the number is needed from
        // there: for 5 the second line is "slide right *4".
        return fmt::format("slide left 2 *3\nslide right *{}\nslide up", step->number - 1);
    case Asks::Type: // 1, 0 and the end
        return "touch 125 665\nwait 2\nlift 125 665\nwait 2\ntouch 375 95\nwait 2\nlift 375 95\nwait 2\n"
               "touch 375 860\nwait 2\nlift 375 860";
    case Asks::Wait:
        break;
    }
    return "wait 3";
}
