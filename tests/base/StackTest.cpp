#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "platform/Platform.h"
#include "tests/base/OneScreen.h"

namespace {

// A house whose floors lie on each other. Each says when it hears again.
class Floor final : public ViewBase {
public:
    explicit Floor(Game& game, int number = 1) : ViewBase(game), number(number) {}

    void onCreate() override { showPopWait("还没开门"); }
    void onActive() override { game.platform.log("floor " + std::to_string(number)); }
    void onEnter() override
    {
        ViewBase::onEnter();
        BindShouShi({{"上楼", [this] { Open<Floor>(number + 1); }}, {"敲门", [this] { knock(); }}, {"等人", [this] {
                                                                                                        awaitSomeone();
                                                                                                    }}});
    }

private:
    void knock()
    {
        createDlg({{"敲一下", [this] { game.SpeecherEngine.speak("谁呀"); }}}, {.call_and_cancel = true});
    }

    void awaitSomeone()
    {
        showPopWait("正在等人");
        game.appdf.scheduler.once(
            2, [this] { dismissPopWait(); }, this);
    }

    int number;
};

TEST(Stack, GivesTouchToTheTopmostView)
{
    play<Floor>(R"(
start
> log floor 1
tap
!> say

slide down
> sound sounds/ui/SlidedBorder.ogg
!> log

slide up
> log floor 2
> say 上楼
slide up
> log floor 3

# What the player hears of a menu that closes by itself is what he chose.
pick 敲门
> say 敲一下
slide up
> log floor 3
> say 谁呀
> hush
!> hush

pick 等人
tap
> say 正在等人
slide left
> say 正在等人
!> sound

# A finger that lay on the wait has made no gesture when the wait is over.
touch 375 100
wait 2
lift
!> sound

start
slide up *2
slide down
> sound sounds/ui/SlidedDown.ogg
> log floor 2
slide down
> log floor 1
slide down
!> log
)");
}

// A host who leaves as soon as his guest has gone.
class Host final : public ViewBase {
public:
    explicit Host(Game& game, int guests = 2) : ViewBase(game), guests(guests) {}

    void onEnter() override
    {
        ViewBase::onEnter();
        BindShouShi({{"请进", [this] { hasGuest = true, Open<Host>(guests - 1); }}});
    }
    void onActive() override
    {
        if (hasGuest && guests == 1)
            RemoveSelfEx();
    }
    void onExit() override { game.platform.log("bye " + std::to_string(guests)); }

private:
    int guests;
    bool hasGuest = false;
};

TEST(Stack, TellsEachViewOnceThatItLeaves)
{
    play<Host>(R"(
start
slide up *2
slide down
> log bye 0
> log bye 1
!> log bye
)");
}

} // namespace
