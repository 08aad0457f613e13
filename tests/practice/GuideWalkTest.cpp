#include "base/src/app/MyApp.h"
#include "base/src/app/appdf.h"
#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/Client.h"
#include "client/src/network/NetMgr.h"
#include "client/src/plaza/models/GlobalUserItem.h"
#include "client/src/plaza/models/GuideHandle.h"
#include "tests/practice/Evening.h"
#include "tests/transcript/Menu.h"
#include "tests/transcript/Session.h"

#include <fmt/format.h>

namespace {

using namespace practice;
using namespace std::chrono_literals;
using Asks = GuideStep::Asks;

// A pupil who does whatever the tutorial asks for, in a client that talks to the practice server.
class Pupil final : public Connection {
public:
    explicit Pupil(Progress progress) : evening(folder, session.platform.clock())
    {
        evening.accounts.findRole(1)->progress = std::move(progress);
        scripted::WebSocketConnector& socket = session.platform.webSocket();
        socket.describe = [this, describe = socket.describe](std::string_view frame) {
            sent.emplace_back(frame);
            return describe(frame);
        };
        session.start();
        Game& game = client->game();
        game.GlobalUserItem.SetAccountsToken(1, "token", 1);
        game.NetMgr.setIP("game.test", "9000");
        game.MyApp.enterScene("client.src.plaza.ClientScene");
        session.run(2s);
        socket.open();
        host = evening.server.welcome(*this);
        listen(5s);
    }

    void send(std::string frame) override { received.push_back(std::move(frame)); }
    void close() override {}

    void listen(platform::Microseconds time)
    {
        constexpr platform::Microseconds often = 100ms;
        for (; time.count() > 0; time -= often) {
            session.run(often);
            for (const std::string& frame : std::exchange(sent, {}))
                host->receive(frame);
            for (const std::string& frame : std::exchange(received, {}))
                session.platform.webSocket().receive(frame);
        }
    }

    // Until nothing more is heard, and before the tutorial loses its patience.
    void listen()
    {
        const auto count = [this] {
            return std::ranges::count_if(session.platform.journal().events(), [](const scripted::Event& event) {
                return !event.lines.front().text.starts_with("c2s_heartbeat");
            });
        };
        for (auto before = count() - 1; before != count();) {
            before = count();
            listen(3s);
        }
    }

    GuideHandle& tutorial() { return client->game().GuideHandle; }
    Progress& own() { return evening.accounts.findRole(1)->progress; }

    // What he has heard since the last time, for whom it helps.
    std::string heard()
    {
        std::string all;
        const auto& events = session.platform.journal().events();
        for (; told < events.size(); ++told)
            all += fmt::format("  {} {}\n", events[told].lines.front().word, events[told].lines.front().text);
        return all;
    }

    // The next checkpoint.
    void fight()
    {
        for (int down = 0; down < 8; ++down)
            session.hand.slide("down"), listen();
        for (const char* entry : {"战场", "灼澜剧情", "第1章"})
            obey({Asks::Pick, entry}), listen();
        obey({Asks::Pick, "可挑战"}), listen();
        obey({Asks::Pick, "开战"});
        for (int time = 0; time < 300 && !tutorial().JudgeGuide(); ++time) {
            listen(2s);
            if (isOn({Asks::Pick, "确定"}))
                return;
            const auto* screen = dynamic_cast<ViewBase*>(client->game().appdf.hearingLayer());
            if (screen && screen->lists([](std::string_view entry) { return entry == "确定"; }))
                return obey({Asks::Pick, "确定"});
        }
    }

    void obey(const GuideStep& step)
    {
        switch (step.asks) {
        case Asks::Pick:
            EXPECT_TRUE(isOn(step) || goTo(session, step.text)) << step.text;
            return session.hand.slide("up");
        case Asks::Reach:
            for (int slides = 0; slides < 30 && !isOn(step); ++slides)
                session.hand.slide("right");
            return;
        case Asks::Up:
            return session.hand.slide("up");
        case Asks::Down:
            return session.hand.slide("down");
        case Asks::TwoUp:
            return session.hand.slide("up 2");
        case Asks::TwoDown:
            return session.hand.slide("down 2");
        case Asks::Tap:
            return session.hand.tap("");
        case Asks::DoubleTap:
        case Asks::Weapon:
            return session.hand.doubletap("");
        case Asks::LongPress:
            return session.hand.hold("");
        case Asks::Amount:
            for (int number = 1; number < step.number; ++number)
                session.hand.slide("right");
            return session.hand.slide("up");
        case Asks::Type:
            for (const char* key : {"125 665", "375 95", "375 860"}) {
                session.hand.event(platform::TouchPhase::Began, key);
                listen(2s);
                session.hand.event(platform::TouchPhase::Ended, key);
                listen(2s);
            }
            return;
        case Asks::Wait:
            return;
        }
    }

    bool isOn(const GuideStep& step)
    {
        const auto* screen = dynamic_cast<ViewBase*>(client->game().appdf.hearingLayer());
        return screen && screen->GetItemSelByID() && step.fits(screen->GetItemSelByID()->name);
    }

    std::unique_ptr<platform::App> open(platform::Platform& platform)
    {
        auto app = std::make_unique<::Client>(platform);
        client = app.get();
        return app;
    }

    ::Client* client = nullptr;
    Session session{[this](platform::Platform& platform) { return open(platform); }};

private:
    TestFolder folder;
    Evening evening;
    std::vector<std::string> sent, received;
    std::unique_ptr<Host> host;
    std::size_t told = 0;
};

TEST(GuideWalk, EachGuideEndsInTheNext)
{
    scripted::Clock clock;
    const Tables tables(*shippedTables().files);
    Progress beginner = newRole(tables, {clock.wall(), clock});
    if (const char* guide = std::getenv("GUIDE")) {
        beginner.info.guide_id = std::atoi(guide);
        beginner.heroes = {newHero(1001, 1)};
        beginner.bag = {{201, 1}, {2011, 1}, {3011, 1}, {4001, 1}};
        beginner.info.lingshi = 500000;
        beginner.info.xianshi = 1000;
        beginner.info.qiyun = 5000;
        if (beginner.info.guide_id > 5) {
            beginner.heroes[0].jingjie = 2;
            beginner.heroes[0].level = 3;
            beginner.bag = {{3011, 5}, {4001, 1}, {3032, 1}, {3021, 5}, {4000, 500}};
        }
        if (beginner.info.guide_id > 14)
            beginner.heroes.push_back(newHero(1003, 1)), beginner.heroes[1].level = 5;
    }
    Pupil pupil(beginner);
    int idle = 0;
    for (int step = 0; step < 400 && idle < 40; ++step) {
        GuideHandle& tutorial = pupil.tutorial();
        pupil.listen();
        std::printf("%s== %s state %d\n", pupil.heard().c_str(), tutorial.SplicingIdAndStep().c_str(),
                    tutorial.CurGuideState);
        const Guide* guide = findGuide(tutorial.GuideId);
        if (!guide)
            break;
        if (tutorial.JudgeGuide()) {
            idle = 0;
            pupil.obey(guide->steps.at(static_cast<std::size_t>(tutorial.GuideStep) - 1));
            continue;
        }
        ++idle;
        if (tutorial.CurGuideState == GuideHandle::pending)
            pupil.session.hand.slide("down");
        else if (tutorial.CurGuideState == GuideHandle::noGuide)
            pupil.fight();
    }
}

} // namespace
