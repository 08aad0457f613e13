/*
 * Carries out the input lines of a transcript. Two tables at the end lead from the first word of a
 * line to a function, which passes the rest of the line to the app, the hand or the scripted
 * platform. An input that cannot happen at that moment throws, so a transcript cannot go on as if
 * it had. Messages of the server take the longest way: from JSON, through the overlays that wait
 * for their name, to a frame on the game connection.
 */
#include "client/src/network/MessageJson.h"
#include "platform/scripted/LayOver.h"
#include "platform/scripted/Text.h"
#include "tests/transcript/Commands.h"
#include "tests/transcript/Menu.h"
#include "tests/transcript/Session.h"
#include "tests/transcript/Words.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

using namespace std::chrono_literals;

namespace {

// The scripted platform tells by false that nothing was there to take the input, and this makes an
// error of it.
void require(bool done, std::string_view otherwise)
{
    if (!done)
        throw std::runtime_error(std::string(otherwise));
}

void start(Session& session, std::string_view)
{
    session.start();
}

void wait(Session& session, std::string_view text)
{
    session.run(toSeconds(text));
}

void key(Session& session, std::string_view name)
{
    static const std::map<std::string_view, platform::Key> named{
        {"up", platform::Key::Up},         {"down", platform::Key::Down},           {"left", platform::Key::Left},
        {"right", platform::Key::Right},   {"enter", platform::Key::Enter},         {"return", platform::Key::Enter},
        {"escape", platform::Key::Escape}, {"esc", platform::Key::Escape},          {"back", platform::Key::Escape},
        {"delete", platform::Key::Delete}, {"backspace", platform::Key::Backspace}, {"space", platform::Key::Space},
        {"period", platform::Key::Period},
    };
    std::string lower(name);
    // std::tolower() needs a value that is not negative, hence the unsigned letter.
    std::ranges::transform(lower, lower.begin(), [](unsigned char letter) { return std::tolower(letter); });
    const auto found = named.find(lower);
    // A name outside the table must be a single character, which is then taken as the key of its
    // capital: "a" gives the key with the code of 'A'. This also keeps an empty name from reaching
    // front() below.
    require(found != named.end() || name.size() == 1, "there is no such key");
    session.app().keyReleased(found != named.end() ? found->second
                                                   : static_cast<platform::Key>(std::toupper(name.front())));
}

void type(Session& session, std::string_view text)
{
    // Without this check the text would go to the app with no field to receive it.
    require(session.platform.window().takesText(), "no text field is open");
    session.app().textTyped(asText(text));
    session.app().keyReleased(platform::Key::Enter);
}

void answer(Session& session, std::string_view text)
{
    require(session.platform.native().answer(asText(text)), "no native operation is open");
}

// The first word decides: "fail" breaks the request off, "40%" reports progress, "404 gone" gives
// a status and a body, and JSON is a body with status 200. An address may stand before any of
// these.
bool answerHttp(scripted::Http& requests, std::string_view url, std::string_view text)
{
    std::string_view rest = text;
    const std::string_view first = takeWord(rest);
    if (first == "fail")
        return requests.answer(url, {.error = "failed"});
    if (first.ends_with('%'))
        return requests.progress(url, static_cast<int>(toNumber(first.substr(0, first.size() - 1))));
    if (first.find_first_not_of("0123456789") == std::string_view::npos)
        return requests.answer(url, {.status = static_cast<int>(toNumber(first)), .body = asText(rest)});
    // A word that opens no JSON and has more behind it is an address. In "login 404 gone" the
    // second call gets "login" as the address and "404 gone" as the text. As the address is then
    // set, it goes no deeper than that.
    const bool isAddress = url.empty() && first.find_first_of("{[\"") == std::string_view::npos && !rest.empty();
    if (isAddress)
        return answerHttp(requests, first, rest);
    // Only reads the text to have it checked; the body is sent as it was written.
    asJson(text);
    return requests.answer(url, {.status = 200, .body = std::string(text)});
}

void http(Session& session, std::string_view text)
{
    require(answerHttp(session.platform.http(), {}, text), "no such request is open");
}

void socket(Session& session, std::string_view event)
{
    scripted::WebSocketConnector& connection = session.platform.webSocket();
    // An unknown word and an event that does not suit the state of the connection both end in the
    // same error.
    require((event == "open" && connection.open()) || (event == "close" && connection.close()) ||
                (event == "error" && connection.error("failed")),
            "this cannot happen to the game connection now");
}

void receive(Session& session, std::string frame)
{
    require(session.platform.webSocket().receive(std::move(frame)), "the game connection is not open");
}

// A name with "[]" stands for a list. Without a body it is an empty list, and a single record is
// put into a list of one, so {"a":1} becomes [{"a":1}]. Without the brackets an empty body is an
// empty record.
void recv(Session& session, std::string_view text)
{
    std::string name(takeWord(text));
    const bool isList = name.ends_with("[]");
    if (isList)
        name.resize(name.size() - 2);
    boost::json::value body = asJson(!text.empty() ? text : isList ? "[]" : "{}");
    if (isList && !body.is_array())
        body = boost::json::array{body};
    // Overlays for this message are laid over the body in their order, and are then erased, so
    // each serves one message only. This must come before the frame is built, or they would have
    // no effect.
    const auto [first, last] = session.overlays.equal_range(name);
    for (auto overlay = first; overlay != last; ++overlay)
        scripted::layOver(body, overlay->second);
    session.overlays.erase(first, last);

    std::string fault;
    const auto frame =
        frameFromJson(name + (isList || body.is_array() ? "[]" : ""), boost::json::serialize(body), fault);
    // If there is no frame, the fault tells why and ends the transcript. If there is one, a fault
    // only names fields that the message does not have, and is logged.
    require(frame.has_value(), fault);
    if (!fault.empty())
        session.platform.log(fmt::format("{} has no such field:{}", name, fault));
    receive(session, *frame);
}

void frame(Session& session, std::string_view digits)
{
    // These bytes go out as they are written, past the JSON and the overlays, so a transcript can
    // also send what no message would give.
    receive(session, scripted::toBytes(digits));
}

void background(Session& session, std::string_view)
{
    session.app().background();
}

void foreground(Session& session, std::string_view)
{
    session.app().foreground();
}

void call(Session& session, std::string_view text)
{
    const std::string_view name = takeWord(text);
    session.app().call(name, asText(text));
}

// The table holds plain functions, so each gesture of the hand gets one of its own, made from the
// member that is given as the argument.
template <void (Hand::*Gesture)(std::string_view)>
void gesture(Session& session, std::string_view how)
{
    (session.hand.*Gesture)(how);
}

template <platform::TouchPhase Phase>
void touch(Session& session, std::string_view how)
{
    session.hand.event(Phase, how);
    // The clock does not run on for a raw touch; the session only settles what the touch has set
    // going.
    session.settle();
}

void go(Session& session, std::string_view entry)
{
    require(goTo(session, entry), "there is no such entry");
}

// The entries passed on the way are left out of later refusals, and only what the slide up brings
// is held against them. If the entry is not found, go() throws and nothing is picked.
void pick(Session& session, std::string_view entry)
{
    go(session, entry);
    session.hearing.searchGoesOn();
    session.hand.slide("up");
}

} // namespace

const Commands inputs{
    {"start", start},
    {"tap", gesture<&Hand::tap>},
    {"doubletap", gesture<&Hand::doubletap>},
    {"hold", gesture<&Hand::hold>},
    {"taphold", gesture<&Hand::taphold>},
    {"slide", gesture<&Hand::slide>},
    {"go", go},
    {"pick", pick},
    {"key", key},
    {"type", type},
    {"answer", answer},
    {"http", http},
    {"socket", socket},
    {"recv", recv},
    {"frame", frame},
    {"background", background},
    {"foreground", foreground},
    {"call", call},
};

const Commands exactInputs{
    {"touch", touch<platform::TouchPhase::Began>},
    {"move", touch<platform::TouchPhase::Moved>},
    {"lift", touch<platform::TouchPhase::Ended>},
    {"cancel", touch<platform::TouchPhase::Cancelled>},
    {"wait", wait},
};
