/*
 * Turns the words of a gesture into touches of the app, with the time between them run on the
 * session's clock. A gesture first aims, which sets the place and the number of fingers, and then
 * sends its phases, so aim() has to come before touch(). Raw events take another way: they keep a
 * place for each finger in a map of their own and let no time pass.
 */
#include "tests/transcript/Hand.h"

#include "tests/transcript/Session.h"
#include "tests/transcript/Words.h"

#include <fmt/format.h>

#include <stdexcept>
#include <vector>

using namespace std::chrono_literals;
using platform::TouchPhase;

// Starts from the middle of the screen and one finger, so nothing is left over from the gesture
// before. The words may come in either order: from "2 @100,200" come two fingers, at 100,200 and
// at 160,200.
void Hand::aim(std::string_view how)
{
    place = {};
    fingers = 1;
    while (!how.empty()) {
        std::string_view word = takeWord(how);
        if (word.starts_with('@')) {
            word.remove_prefix(1);
            place.x = toNumber(takeWord(word, ','));
            place.y = toNumber(word);
        } else {
            fingers = static_cast<int>(toNumber(word));
        }
    }
}

void Hand::touch(TouchPhase phase) const
{
    std::vector<platform::Touch> touches;
    // The fingers lie side by side, 60 apart, and are numbered from 0. The numbers come out the
    // same in each phase, which lets the app follow a finger from its beginning to its end.
    for (int id = 0; id < fingers; ++id)
        touches.push_back({place.x + 60 * id, place.y, id});
    session.app().touch(phase, touches);
}

void Hand::shortTouch() const
{
    touch(TouchPhase::Began);
    session.run(50ms);
    touch(TouchPhase::Ended);
}

void Hand::longTouch() const
{
    touch(TouchPhase::Began);
    session.run(500ms);
    touch(TouchPhase::Ended);
}

void Hand::tap(std::string_view how)
{
    aim(how);
    shortTouch();
    // The wait is longer than the 50 ms between the touches of a double tap, so a tap that follows
    // is not taken for its second half.
    session.run(250ms);
}

void Hand::doubletap(std::string_view how)
{
    aim(how);
    shortTouch();
    session.run(50ms);
    shortTouch();
    session.run(150ms);
}

void Hand::hold(std::string_view how)
{
    aim(how);
    longTouch();
}

void Hand::taphold(std::string_view how)
{
    aim(how);
    shortTouch();
    session.run(50ms);
    longTouch();
}

void Hand::slide(std::string_view how)
{
    const std::string_view direction = takeWord(how);
    const double x = direction == "left" ? -50 : direction == "right" ? 50 : 0;
    const double y = direction == "down" ? -50 : direction == "up" ? 50 : 0;
    // A wrong direction is refused before the screen is touched, so no finger stays down.
    if (x == 0 && y == 0)
        throw std::runtime_error(fmt::format("a slide goes up, down, left or right, not \"{}\"", direction));
    aim(how);
    touch(TouchPhase::Began);
    for (const TouchPhase phase : {TouchPhase::Moved, TouchPhase::Ended}) {
        session.run(50ms);
        // Each phase goes 50 further: a slide up from the middle begins at y 667, moves to 717 and
        // ends at 767. Up is the greater y.
        place = {place.x + x, place.y + y};
        touch(phase);
    }
}

void Hand::event(TouchPhase phase, std::string_view how)
{
    std::vector<double> numbers;
    while (!how.empty())
        numbers.push_back(toNumber(takeWord(how)));
    // An odd count of numbers means that the last one is the finger: "100 200 1" puts finger 1 at
    // 100,200, and "1" alone leaves it where it was. With an even count it is finger 0.
    const int id = numbers.size() % 2 == 1 ? static_cast<int>(numbers.back()) : 0;
    if (numbers.size() >= 2)
        resting[id] = {numbers[0], numbers[1]};
    // A finger that no event has placed yet gets the middle of the screen from the map.
    const platform::Touch one{resting[id].x, resting[id].y, id};
    session.app().touch(phase, std::span(&one, 1));
}
