#include "base/src/app/appdf.h"
#include "base/src/app/views/PlayingAndWaiting.h"
#include "platform/Platform.h"
#include "tests/base/OneScreen.h"

namespace {

// Tells its story in sounds and texts, one after the other or at once.
class Story final : public ViewBase {
public:
    using ViewBase::ViewBase;

    void onEnter() override
    {
        ViewBase::onEnter();
        BindShouShi({{"两声", [this] { playTwo(); }},
                     {"旁白", [this] { playUnderWords(); }},
                     {"可跳", [this] { play("long.ogg", Abort::ByDoubleClick); }},
                     {"一页", [this] { openPage(); }}});
    }

private:
    std::function<void()> tell(const std::string& name)
    {
        return [this, name] { game.platform.log(name + " ended"); };
    }
    void play(const std::string& path, Abort canAbort = Abort::No)
    {
        playEffectCallFunc(*this, path, tell(path), canAbort);
    }
    void playTwo()
    {
        play("first.ogg");
        play("second.ogg");
    }
    void playUnderWords()
    {
        play("long.ogg");
        speakCallFunc(*this, "从前有座山", tell("words"));
    }
    void openPage()
    {
        ViewBase& page = createDlg2([](double, double, int, Gesture) {});
        playEffectCallFunc(page, "long.ogg", tell("page"));
        game.appdf.scheduler.once(
            0.5, [&page] { page.RemoveSelfEx(Exit::Forced); }, &page);
    }
};

TEST(Wait, GoesOnWhenItsSoundOrTextHasEnded)
{
    play<Story>(R"(
lasts long.ogg 5
start
> say 两声

# A second sound is dropped, and the first goes on undisturbed.
slide up
> sound first.ogg
!> sound second.ogg
doubletap
!> sound
> log first.ogg ended
!> log
slide right
> say 旁白

# A text is spoken over the sound below.
slide up
> sound long.ogg
> say 从前有座山
> log words ended
wait 5
> log long.ogg ended

pick 可跳
> sound long.ogg
slide left
!> sound
doubletap
> sound sounds/ui/DoubleClicked.ogg
> stop long.ogg
> log long.ogg ended

# A wait goes with its screen; its sound goes on, and until then no other is heard.
pick 一页
> sound long.ogg
wait 0.5
pick 两声
!> sound first.ogg
wait 5
!> log
slide up
> sound first.ogg
)");
}

TEST(Timers, AreKnownByTheirNames)
{
    scripted::Platform platform;
    Client client(platform);
    appdf& appdf = client.game().appdf;
    int calls = 0;
    const auto count = [&calls] { ++calls; };
    auto& owner = client.game().MyApp.addChild(std::make_unique<Node>(client.game()));
    using namespace std::chrono_literals;

    appdf.startTimer("clock", count, 1);
    platform.run(client, 700ms);
    appdf.startTimer("clock", count, 1); // replaced: the second one runs from here
    platform.run(client, 990ms);
    EXPECT_EQ(calls, 0);
    platform.run(client, 1010ms);
    EXPECT_EQ(calls, 2);

    appdf.startTimer("clock", count, 1, &owner);
    appdf.stopAllTimer();
    EXPECT_TRUE(appdf.isTimer("clock")); // it belongs to its owner
    platform.run(client, 1s);
    EXPECT_EQ(calls, 3);

    owner.removeFromParent();
    platform.run(client, 2s);
    EXPECT_EQ(calls, 3);
    EXPECT_TRUE(appdf.isTimer("clock"));
    appdf.stopTimer("clock");
    EXPECT_FALSE(appdf.isTimer("clock"));
}

} // namespace
