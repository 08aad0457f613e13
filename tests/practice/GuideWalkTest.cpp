/*
 * Walks a new player through the whole tutorial on the practice server, from the first guide to
 * the last. The pupil's constructor resets his stored progress and logs him in. The test then
 * calls goOn() again and again, which plays a scripted lesson, fights for a checkpoint or slides
 * down, depending on the state of the tutorial, and listens until the client falls quiet. The
 * script owns the session, and through it the pupil reaches both the client's game and the
 * server's accounts, so he can also change his progress directly.
 */
#include "base/src/app/MyApp.h"
#include "base/src/app/appdf.h"
#include "client/src/network/NetMgr.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/GuideHandle.h"
#include "client/src/prop_data/prop_item.h"
#include "tests/client/prop_data/Shipped.h"
#include "tests/transcript/Lesson.h"
#include "tests/transcript/Script.h"
#include "tests/transcript/ServedClient.h"

#include <fmt/format.h>

#include <sstream>

namespace {

using namespace practice;
using namespace std::chrono_literals;

// A new player whose client talks to the practice server. He does whatever the tutorial asks for.
class Pupil {
public:
    Pupil()
    {
        session.start();
        // The stored role is emptied before the client enters its scene, so that the server meets
        // him as a beginner.
        own() = {};
        game().GlobalUserItem.SetAccountsToken(1, "token", 1);
        game().NetMgr.setIP("game.test", "9000");
        game().MyApp.enterScene("client.src.plaza.ClientScene");
        session.run(1s);
        session.platform.webSocket().open();
        listen();
    }

    int guide() { return game().GuideHandle.GuideId; }

    // Takes one step. While a guide wants something, its lesson is played; with no guide active,
    // only a fight can bring the next one; in any other state a slide down is tried. Calling it
    // again must be harmless, as one guide may need many steps.
    void goOn()
    {
        if (game().Teacher.JudgeGuide())
            play(lesson(game()));
        else if (game().Teacher.CurGuideState == Teacher::noGuide)
            fight();
        else
            session.hand.slide("down");
        listen();
    }

    // The last things that he has heard.
    std::string heard()
    {
        // With fewer than 20 events the smaller size is subtracted, so the index can't wrap below
        // zero: 7 events start at 7 - 7 = 0.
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

    ServedClient& client() { return static_cast<ServedClient&>(session.app()); }
    Game& game() { return client().game(); }
    Progress& own() { return client().evening.accounts.findRole(1)->progress; }

    // Until all has been said, and before the tutorial loses its patience.
    void listen()
    {
        // Heartbeats go on for ever, so they are left out of the count; otherwise the loop below
        // would not end.
        const auto count = [this] {
            return std::ranges::count_if(session.platform.journal().events(), [](const scripted::Event& event) {
                return !event.lines.front().text.starts_with("c2s_heartbeat");
            });
        };
        // Starting at one less than the count lets the loop run at least once. It ends after three
        // seconds that bring nothing new.
        for (auto before = count() - 1; before != count();) {
            before = count();
            session.run(3s);
        }
    }

    const ViewBase& screen() { return dynamic_cast<ViewBase&>(*game().appdf.hearingLayer()); }

    // He has summoned whoever he has a card of, and lets all of them fight.
    void gatherHeroes()
    {
        Progress& role = own();
        const auto knows = [&role](std::int32_t hero) {
            return std::ranges::count(role.heroes, hero, &s2c_role_hero::hero_id) > 0;
        };
        const szCurList tables(*shippedTables().files);
        // The cards stay in the bag. Each hero is looked up in the growing list, so two cards of
        // one hero add him once.
        for (const auto& [item, num] : role.bag)
            if (const auto hero = yl::getEffectValue(tables, item, ENUM::OPEARTTYPE::CALLHERO); hero && !knows(*hero))
                role.heroes.push_back(newHero(*hero, tables.prop_item.find(item)->level));
        s2c_battle_team& team = role.lineUps[ENUM::ARRAYTYPE::JUQING];
        // A line-up has room for five heroes at most, so a sixth stays out. The server's copy is
        // changed directly, without a request.
        for (std::size_t position = 0; position < std::min<std::size_t>(role.heroes.size(), 5); ++position)
            team.hero_ids.at(position) = role.heroes[position].hero_id;
    }

    // Some guides end with the next checkpoint of the story.
    void fight()
    {
        gatherHeroes();
        for (int layers = 0; layers < 8; ++layers) {
            session.hand.slide("down");
            session.run(2s);
        }
        for (const char* entry : {"战场", "灼澜剧情", "第1章", "可挑战", "开战"}) {
            play(fmt::format("pick {}", entry));
            session.run(4s);
        }
        const auto isOver = [](std::string_view entry) { return entry == "确定"; };
        // Waits at most 300 times two seconds, ten minutes of the session's time. A new demand of
        // the tutorial or the button of the result screen ends it earlier.
        for (int time = 0; time < 300 && !game().Teacher.JudgeGuide() && !screen().lists(isOver); ++time)
            session.run(2s);
    }

    Script script{served()};
    Session& session = script.session;
};

TEST(GuideWalk, EachGuideEndsInTheNext)
{
    Pupil pupil;
    // The guides must come in the order of the table. One that is still running after 200 steps,
    // or that leads to a wrong one, fails the assertion of the next round, which prints what was
    // heard last.
    for (const Guide& guide : guides) {
        ASSERT_EQ(pupil.guide(), guide.id) << pupil.heard();
        constexpr int most = 200;
        for (int deeds = 0; deeds < most && pupil.guide() == guide.id && !HasFatalFailure(); ++deeds)
            pupil.goOn();
    }
    EXPECT_EQ(pupil.guide(), ENUM::GUIDE::MAIN_MAX) << pupil.heard();
}

} // namespace
