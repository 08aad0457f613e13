#include "tests/wander/Wanderer.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/MainScene.h"
#include "base/src/app/views/NumberKeyboard.h"
#include "client/src/Client.h"
#include "client/src/plaza/models/GuideHandle.h"
#include "practice/src/Random.h"
#include "practice/src/game/Beginnings.h"
#include "tests/transcript/ServedClient.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <array>
#include <sstream>

namespace {

constexpr std::string_view digest = "e10adc3949ba59abbe56e057f20f883e";

} // namespace

class Wanderer::Line final : public practice::Connection {
public:
    explicit Line(Wanderer& wanderer) : wanderer(wanderer), host(wanderer.gameServer.welcome(*this)) {}

    void send(std::string frame) override { wanderer.frames.push_back(std::move(frame)); }
    void close() override { isClosed = true; }
    void receive(std::string frame) { host->receive(std::move(frame)); }

    bool isClosed = false;

private:
    Wanderer& wanderer;
    std::unique_ptr<practice::Host> host;
};

Wanderer::Wanderer(unsigned seed, const std::filesystem::path& folder, std::ostream& transcript)
    : random(seed), script([](platform::Platform& platform) { return std::make_unique<Client>(platform); }),
      accounts(folder / fmt::format("wander-{}.json", seed)), loginService(accounts, [](std::string_view) {}),
      gameServer(accounts, shippedTables(script.session.platform), script.session.platform.clock(),
                 [](std::string_view) {}),
      transcript(transcript)
{
    practice::repeatRandomNumbers();
    const platform::Clock& clock = script.session.platform.clock();
    const std::int32_t account = accounts.add("13800000001", digest).account_id;
    if (upTo(2) > 0) // else he begins anew
        accounts.addRole({.account_id = account,
                          .server_id = 1,
                          .nickname = "云中子",
                          .progress = seasonedRole(practice::Tables(shippedTables(script.session.platform)),
                                                   {clock.wall(), clock})});
    play("stored tts_speed 5");
    play("stored last_server_id 1");
    play(fmt::format(R"(stored last_accounts {{"accounts":"13800000001","time":1,"password":"{}"}})", digest));
    play("start");
}

Wanderer::~Wanderer() = default;

void Wanderer::wander(int gestures)
{
    play("slide up"); // into the game
    troubles = upTo(3);
    while (gestures-- > 0) {
        if (upTo(60) == 0)
            gameServer.push();
        play(gesture());
    }
    troubles = 0;
}

std::string Wanderer::gesture()
{
    if (!script.session.isRunning())
        return "start"; // he had left the game
    if (script.session.platform.window().takesText() && upTo(2) > 0)
        return "type " + typed();
    static constexpr std::array<std::string_view, 30> usual{
        "slide right",  "slide right", "slide right", "slide right",   "slide right",  "slide right",
        "slide left",   "slide left",  "slide up",    "slide up",      "slide up",     "slide up",
        "slide up",     "slide up",    "slide up",    "slide up",      "slide down",   "slide down",
        "tap",          "doubletap",   "hold",        "slide right 2", "slide left 2", "slide up 2",
        "slide down 2", "tap 2",       "doubletap 2", "wait 3",        "key 5",        "taphold"};
    static constexpr std::array<std::string_view, 6> rare{"wait 40",    "socket close", "key Escape",
                                                          "background", "foreground",   "wait 4000"};
    if (upTo(150) == 0 && isConnected())
        return std::string(rare.at(static_cast<std::size_t>(upTo(rare.size() - 1))));
    return std::string(usual.at(static_cast<std::size_t>(upTo(usual.size() - 1))));
}

std::string Wanderer::typed()
{
    static constexpr std::array<std::string_view, 8> texts{"1",    "99999999999",      "13800000001", "123456",
                                                           "张三", "李四王五赵六孙七", "<b>&%s{}",    "0"};
    return std::string(texts.at(static_cast<std::size_t>(upTo(texts.size() - 1))));
}

void Wanderer::play(const std::string& text)
{
    transcript << text << std::endl; // a crash hides nothing
    if (text == "socket close")
        line.reset();
    std::istringstream lines(text);
    try {
        script.run(lines, "wander");
    } catch (const TranscriptFailed&) {
        if (script.session.isRunning())
            throw; // else the game was left within a gesture
    }
    if (!script.session.isRunning())
        line.reset();
    serve();
}

// It may have let go of the connection in an event that has not been looked at yet.
bool Wanderer::isConnected()
{
    const std::vector<scripted::Event>& events = script.session.platform.journal().events();
    return line && std::none_of(events.begin() + static_cast<std::ptrdiff_t>(served), events.end(),
                                [](const auto& event) { return event.lines.front().word == "disconnect"; });
}

void Wanderer::serve()
{
    const std::vector<scripted::Event>& events = script.session.platform.journal().events();
    while (served < events.size()) {
        const scripted::Line event = events[served++].lines.back();
        if (event.word == "http") {
            answerHttp(event.text);
        } else if (event.word == "connect") {
            line = std::make_unique<Line>(*this);
            play("socket open");
        } else if (event.word == "disconnect") {
            line.reset();
        } else if (event.word == "frame" && line) {
            line->receive(bytesOf(event.text));
        }
        for (const std::string& frame : std::exchange(frames, {}))
            hear(frame);
        if (line && line->isClosed) {
            const bool isOpen = isConnected();
            line.reset();
            if (isOpen)
                play("socket close");
        }
    }
}

void Wanderer::hear(std::string frame)
{
    constexpr int all = 99;
    const int trouble = upTo(all) < troubles ? upTo(2) : -1;
    if (trouble == 0)
        return; // lost
    if (trouble == 1)
        frame.at(static_cast<std::size_t>(upTo(static_cast<int>(frame.size()) - 1))) ^= static_cast<char>(upTo(255));
    for (int times = trouble == 2 ? 2 : 1; times > 0 && isConnected(); --times) {
        const auto* bytes = reinterpret_cast<const unsigned char*>(frame.data());
        play(fmt::format("frame {:02X}", fmt::join(bytes, bytes + frame.size(), " ")));
    }
}

void Wanderer::answerHttp(std::string_view request)
{
    const std::size_t address = request.find("://");
    const std::string_view target = request.substr(request.find('/', address + 3));
    const auto answer = loginService.answer(practice::requestOf(target.substr(0, target.find(' '))));
    play(answer ? fmt::format("http {} {}", answer->status, answer->body) : "http 404");
}

Layer* Wanderer::hearing()
{
    return static_cast<Client&>(script.session.app()).game().appdf.hearingLayer();
}

// A running tutorial takes him by the hand: he can't leave it, and needn't.
bool Wanderer::isAtHome()
{
    if (static_cast<Client&>(script.session.app()).game().GuideHandle.JudgeGuide())
        return true;
    const auto* view = dynamic_cast<const ViewBase*>(hearing());
    const bool isRoot = view && !dynamic_cast<const Layer*>(view->parent()) && view->parent() != &view->game.MyApp;
    return isRoot && !dynamic_cast<const MainScene*>(view) && view->item_data && !view->popWait();
}

bool Wanderer::findsHome()
{
    constexpr int patience = 400; // a fight goes on meanwhile
    for (int slides = 0; slides < patience; ++slides) {
        if (!script.session.isRunning() || isAtHome())
            return true;
        const std::vector<scripted::Event>& events = script.session.platform.journal().events();
        const std::size_t before = events.size();
        play(dynamic_cast<const NumberKeyboard*>(hearing()) ? "key Backspace" : "slide down");
        play("wait 1");
        bool isNotice = false; // "上滑继续": it can only be read on
        for (std::size_t event = before > 6 ? before - 6 : 0; event < events.size(); ++event)
            isNotice = isNotice || events[event].lines.front().text.find("上滑继续") != std::string::npos;
        if (isNotice)
            play("slide up");
    }
    return false;
}
