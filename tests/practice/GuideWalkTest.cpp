#include "base/src/app/MyApp.h"
#include "base/src/app/appdf.h"
#include "client/src/Client.h"
#include "client/src/network/NetMgr.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/models/ENUM.h"
#include "client/src/plaza/models/GlobalUserItem.h"
#include "client/src/plaza/models/GuideHandle.h"
#include "client/src/plaza/models/yl/Cultivation.h"
#include "client/src/prop_data/prop_item.h"
#include "practice/src/Random.h"
#include "tests/practice/Evening.h"
#include "tests/transcript/Lesson.h"
#include "tests/transcript/Script.h"

#include <fmt/format.h>

#include <sstream>

namespace {

using namespace practice;
using namespace std::chrono_literals;

// A new player whose client talks to the practice server. He does whatever the tutorial asks for.
class Pupil final : public Connection {
public:
    Pupil()
    {
        repeatRandomNumbers(); // or he may lose a fight
        evening.accounts.findRole(1)->progress = {};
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
        listen(1s);
        socket.open();
        host = evening.server.welcome(*this);
        listen();
    }

    void send(std::string frame) override { received.push_back(std::move(frame)); }
    void close() override {}

    const Teacher& teacher() const { return client->game().Teacher; }
    int guide() const { return client->game().GuideHandle.GuideId; }

    void goOn()
    {
        if (teacher().JudgeGuide())
            play(lesson(client->game()));
        else if (teacher().CurGuideState == Teacher::noGuide)
            fight();
        else
            session.hand.slide("down");
        listen();
    }

    // The last things that he has heard.
    std::string heard()
    {
        constexpr std::size_t enough = 20;
        const auto& events = session.platform.journal().events();
        std::string lines;
        for (std::size_t event = events.size() - std::min(events.size(), enough); event < events.size(); ++event)
            lines += events[event].lines.front().word + " " + events[event].lines.front().text + "\n";
        return lines;
    }

private:
    void play(const std::string& lines)
    {
        std::istringstream stream(lines);
        script.run(stream, "lesson");
    }

    std::unique_ptr<platform::App> open(platform::Platform& platform)
    {
        auto app = std::make_unique<::Client>(platform);
        client = app.get();
        return app;
    }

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

    // Until all has been said, and before the tutorial loses its patience.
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

    const ViewBase& screen() const { return dynamic_cast<ViewBase&>(*client->game().appdf.hearingLayer()); }

    // He has summoned whoever he has a card of, and lets all of them fight.
    void gatherHeroes()
    {
        Progress& own = evening.accounts.findRole(1)->progress;
        const auto knows = [&own](std::int32_t hero) {
            return std::ranges::count(own.heroes, hero, &s2c_role_hero::hero_id) > 0;
        };
        const szCurList tables(*shippedTables().files);
        for (const auto& [item, num] : own.bag)
            if (const auto hero = yl::getEffectValue(tables, item, ENUM::OPEARTTYPE::CALLHERO); hero && !knows(*hero))
                own.heroes.push_back(newHero(*hero, tables.prop_item.find(item)->level));
        s2c_battle_team& team = own.lineUps[ENUM::ARRAYTYPE::JUQING];
        for (std::size_t position = 0; position < std::min<std::size_t>(own.heroes.size(), 5); ++position)
            team.hero_ids.at(position) = own.heroes[position].hero_id;
    }

    // Some guides end with the next checkpoint of the story.
    void fight()
    {
        gatherHeroes();
        for (int layers = 0; layers < 8; ++layers) {
            session.hand.slide("down");
            listen(2s);
        }
        for (const char* entry : {"战场", "灼澜剧情", "第1章", "可挑战", "开战"}) {
            play(fmt::format("pick {}", entry));
            listen(4s);
        }
        const auto isOver = [](std::string_view entry) { return entry == "确定"; };
        for (int time = 0; time < 300 && !teacher().JudgeGuide() && !screen().lists(isOver); ++time)
            listen(2s);
    }

    ::Client* client = nullptr;
    Script script{[this](platform::Platform& platform) { return open(platform); }};
    Session& session = script.session;
    TestFolder folder;
    Evening evening{folder, session.platform.clock()};
    std::vector<std::string> sent, received;
    std::unique_ptr<Host> host;
};

TEST(GuideWalk, EachGuideEndsInTheNext)
{
    Pupil pupil;
    for (const Guide& guide : guides) {
        ASSERT_EQ(pupil.guide(), guide.id) << pupil.heard();
        constexpr int most = 200;
        for (int deeds = 0; deeds < most && pupil.guide() == guide.id && !HasFatalFailure(); ++deeds)
            pupil.goOn();
    }
    EXPECT_EQ(pupil.guide(), ENUM::GUIDE::MAIN_MAX) << pupil.heard();
}

} // namespace
