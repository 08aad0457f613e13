#include "tests/wander/Wanderer.h"

#include "base/src/app/MyApp.h"
#include "base/src/app/appdf.h"
#include "base/src/app/views/MainScene.h"
#include "base/src/app/views/NumberKeyboard.h"
#include "client/src/Client.h"
#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/views/Destiny/DestinySelectHeroLayer.h"
#include "platform/scripted/Text.h"
#include "practice/src/Random.h"
#include "tests/transcript/Lesson.h"

#include <fmt/format.h>

#include <array>
#include <optional>
#include <sstream>

Wanderer::Wanderer(unsigned seed, const std::filesystem::path& folder, std::ostream& transcript)
    : random(seed), script([](platform::Platform& platform) { return std::make_unique<Client>(platform); }),
      evening(folder / std::to_string(seed), script.session.platform.clock(), [](std::string_view) {}),
      loginService(evening.accounts, [](std::string_view) {}), transcript(transcript)
{
    practice::repeatRandomNumbers();
    practice::Role& role = *evening.accounts.findRole(1);
    const int beginning = upTo(9);
    if (beginning == 1)
        role.progress = {}; // the tutorial awaits him
    else if (beginning > 1 && beginning < 5)
        role.progress.info.guide_id = upTo(ENUM::GUIDE::MAIN_MAX - 1); // or goes on
    if (beginning == 0)
        evening.accounts.removeRole(role.role_id); // he has none yet
    else
        evening.accounts.addRole({.account_id = role.account_id, .server_id = 2, .nickname = "风明月"});
    static constexpr std::array<std::string_view, 4> machines{"mac", "windows", "android", "ios"};
    play(fmt::format("platform {}", oneOf(machines)));
    play("file version.plist <plist version=\"1.0\"><dict><key>res_client</key><string>777</string></dict></plist>");
    play("stored tts_speed 5");
    play("stored last_server_id 1");
    play(fmt::format(R"(stored last_accounts {{"accounts":"{}","time":1,"password":"{}"}})", evening.account,
                     evening.digest));
    play("start");
    play("call __initExploreByTouchHelper");
}

void Wanderer::wander(int gestures)
{
    play("slide up"); // into the game
    static constexpr std::array troublesOfADay{0, 0, 1, 3, 3, 30, 100};
    while (gestures-- > 0) {
        if (upTo(40) == 0)
            troubles = oneOf(troublesOfADay);
        if (upTo(60) == 0)
            for (int pushes = upTo(9) > 0 ? 1 : 50; pushes > 0; --pushes)
                evening.server.push();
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
    if (script.session.platform.native().isAsked() && upTo(2) > 0)
        return "answer " + answered();
    static constexpr std::array<std::string_view, 6> rare{"wait 40",    "socket close", "key Escape",
                                                          "background", "foreground",   "wait 4000"};
    if (upTo(150) == 0 && isConnected())
        return std::string(oneOf(rare));
    if (isTaught() && upTo(2) > 0)
        return lesson(game());
    const int choice = upTo(99);
    if (choice < 40) // what he has tried often no longer tempts him
        return tried[heard()]++ > upTo(9) ? "slide right" : "slide up";
    if (choice < 50)
        return "slide right";
    if (choice < 62)
        return "slide down";
    if (choice < 72) // the phone's screen reader takes him there
        return fmt::format("call onPerformAction {}", upTo(20));
    if (choice < 87) // a finger comes down anywhere, and feels its way to an entry
        return fmt::format("touch {0} {1}\nwait 0.3\nmove {0} {2}\nlift {0} {2}", upTo(749), upTo(1333), upTo(1333));
    static constexpr std::array<std::string_view, 14> other{
        "slide left", "tap",   "doubletap",   "hold",   "taphold", "slide right 2", "slide left 2",
        "slide up 2", "tap 2", "doubletap 2", "wait 3", "wait 20", "key 5",         "slide down 2"};
    return std::string(oneOf(other));
}

std::string Wanderer::typed()
{
    static constexpr std::array<std::string_view, 8> texts{"1",    "99999999999",      "13800000001", "123456",
                                                           "张三", "李四王五赵六孙七", "<b>&%s{}",    "0"};
    return std::string(oneOf(texts));
}

std::string Wanderer::answered()
{
    static constexpr std::array<std::string_view, 8> answers{
        "pay_true",
        "取消支付",
        R"({"result":1,"nickname":"张三"})",
        R"({"result":0})",
        R"({"code":0,"token":"1"})",
        R"({"action":"login","username":"13800000001","password":"123456"})",
        R"({"action":"wechat","openid":"1"})",
        "<b>&%s{}"};
    return std::string(oneOf(answers));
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
    evening.server.step();
    const std::vector<scripted::Event>& events = script.session.platform.journal().events();
    while (served < events.size()) {
        const scripted::Line event = events[served++].lines.back();
        if (event.word == "http") {
            answerHttp(event.text);
        } else if (event.word == "connect") {
            line = std::make_unique<practice::ClientEnd>(evening.server);
            play("socket open");
        } else if (event.word == "disconnect") {
            line.reset();
        } else if (event.word == "frame" && line) {
            const std::string frame = scripted::toBytes(event.text);
            line->host->receive(isTroubled() ? damaged(frame) : frame);
        }
        if (!line)
            continue;
        for (const std::string& frame : std::exchange(line->frames, {}))
            hear(frame);
        if (line && line->isClosed) {
            const bool isOpen = isConnected();
            line.reset();
            if (isOpen)
                play("socket close");
        }
    }
}

bool Wanderer::isTroubled()
{
    constexpr int all = 99;
    return upTo(all) < troubles;
}

std::string Wanderer::damaged(std::string frame)
{
    frame.at(static_cast<std::size_t>(upTo(static_cast<int>(frame.size()) - 1))) ^= static_cast<char>(upTo(255));
    return frame;
}

void Wanderer::hear(std::string frame)
{
    const int trouble = isTroubled() ? upTo(3) : -1;
    if (trouble == 3)
        std::swap(frame, late);
    if (trouble == 0 || frame.empty())
        return; // lost
    if (trouble == 1)
        frame = damaged(std::move(frame));
    for (int times = trouble == 2 ? 2 : 1; times > 0 && isConnected(); --times) {
        play("frame " + scripted::toDigits(frame));
    }
}

void Wanderer::answerHttp(std::string_view request)
{
    const std::size_t address = request.find("://");
    const std::string_view target = request.substr(request.find('/', address + 3));
    const auto answer = loginService.answer(practice::requestOf(target.substr(0, target.find(' '))));
    play(answer ? fmt::format("http {} {}", answer->status, answer->body) : "http 404");
}

std::string Wanderer::heard()
{
    const std::vector<scripted::Event>& events = script.session.platform.journal().events();
    const auto isSpeech = [](const scripted::Event& event) {
        const std::string& word = event.lines.front().word;
        return word == "say" || word == "add";
    };
    const auto last = std::find_if(events.rbegin(), events.rend(), isSpeech);
    return last == events.rend() ? "" : last->lines.front().text;
}

Game& Wanderer::game()
{
    return static_cast<Client&>(script.session.app()).game();
}

Layer* Wanderer::hearing()
{
    return game().appdf.hearingLayer();
}

bool Wanderer::isTaught()
{
    const auto* screen = dynamic_cast<const PlazaViewBase*>(hearing()); // the tutorial has no say in the chat
    return game().Teacher.JudgeGuide() && (!screen || screen->isTaught());
}

bool Wanderer::isAtHome()
{
    const auto* view = dynamic_cast<const ViewBase*>(hearing());
    const bool isRoot = view && !dynamic_cast<const Layer*>(view->parent()) && view->parent() != &view->game.MyApp;
    const bool isPreparing = dynamic_cast<const DestinySelectHeroLayer*>(view); // there is no way back
    return (isRoot || isPreparing) && !dynamic_cast<const MainScene*>(view) && view->item_data && !view->popWait();
}

bool Wanderer::findsHome()
{
    constexpr int patience = 400; // a fight goes on meanwhile
    constexpr int often = 10;
    std::optional<const GuideStep*> step; // of the tutorial
    for (int slides = 0; slides < patience; ++slides) {
        if (!script.session.isRunning())
            return true;
        if (isTaught()) {
            const GuideStep* now = game().Teacher.step();
            if (step.value_or(now) != now)
                return true; // he gets on
            step = now;
            play(slides % often == 0 ? "slide down" : lesson(game())); // it lets go of whom it can't help
            play("wait 3");
            continue;
        }
        if (isAtHome())
            return true;
        const char* back = slides % 2 == 0 ? "slide down" : "slide down 2"; // some screens are left with two fingers
        play(dynamic_cast<const NumberKeyboard*>(hearing()) ? "key Backspace" : back);
        play("wait 1");
        if (heard().find("上滑继续") != std::string::npos) // a notice, which can only be read on
            play("slide up");
    }
    return false;
}
