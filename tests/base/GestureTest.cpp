#include "base/src/app/appdf.h"
#include "platform/Platform.h"
#include "tests/base/OneScreen.h"

#include <fmt/format.h>

namespace {

// Names every gesture that it is told.
class Listener final : public ViewBase {
public:
    using ViewBase::ViewBase;
    void OnSignleClick(double x, double y, int fingers) override { tell("SignleClick", x, y, fingers); }
    void OnDoubleClick(double x, double y, int fingers) override { tell("DoubleClick", x, y, fingers); }
    void OnSignleLongPressed(double x, double y, int fingers) override { tell("SignleLongPressed", x, y, fingers); }
    void OnDoubleLongPressed(double x, double y, int fingers) override { tell("DoubleLongPressed", x, y, fingers); }
    void OnSlidedLeft(double x, double y, int fingers) override { tell("SlidedLeft", x, y, fingers); }
    void OnSlidedRight(double x, double y, int fingers) override { tell("SlidedRight", x, y, fingers); }
    void OnSlidedUp(double x, double y, int fingers) override { tell("SlidedUp", x, y, fingers); }
    void OnSlidedDown(double x, double y, int fingers) override { tell("SlidedDown", x, y, fingers); }
    void OnSlidedMove(double x, double y, int fingers) override { tell("SlidedMove", x, y, fingers); }

private:
    void tell(const char* name, double x, double y, int fingers) const
    {
        game.platform.log(fmt::format("{} {:g},{:g} x{}", name, x, y, fingers));
    }
};

TEST(Gestures, AreToldByTimesAndDistances)
{
    for (const char* gesture : {
             "touch 100 200 \n wait 0.29 \n lift 103 200 \n !> log \n wait 0.01 \n > log SignleClick 100,200 x1",
             "touch 1 2 \n lift \n wait 0.28 \n touch 5 6 \n lift \n wait 0.02 \n > log DoubleClick 5,6 x1",
             "touch 1 2 \n lift \n touch 3 4 \n lift \n touch 5 6 \n lift \n wait 0.9 \n > log DoubleClick \n !> log",
             "touch 1 2 \n move 11 2 \n wait 0.49 \n !> log Sig \n wait 0.01 \n > log SignleLongPressed 1,2 x1",
             "touch 1 2 \n move 12 2 \n wait 0.9 \n !> log",
             "touch 1 2 \n lift \n wait 0.2 \n touch 5 6 \n wait 0.5 \n > log DoubleLongPressed 5,6 x1",
             "touch 9 9 \n wait 0.29 \n lift 5 9 \n > log SlidedLeft 5,9 x1 \n wait 0.9 \n !> log",
             "touch 9 9 \n lift 13 10 \n > log SlidedRight 13,10 x1",
             "touch 9 9 \n lift 8 13 \n > log SlidedUp 8,13 x1",
             "touch 9 9 \n lift 10 5 \n > log SlidedDown 10,5 x1",
             "touch 9 9 \n lift 13 13 \n !> log \n wait 0.9 \n !> log",
             "touch 9 9 \n wait 0.3 \n move 20 9 \n > log SlidedMove 20,9 x1 \n lift 99 9 \n !> log",
             "touch 1 2 \n wait 0.4 \n lift \n wait 0.9 \n !> log",
             "touch 1 2 \n wait 0.2 \n touch 8 8 1 \n lift \n wait 0.1 \n > log SignleClick 1,2 x2",
             "touch 1 2 \n touch 8 8 1 \n lift 1 \n lift 1 99 \n > log SlidedUp 1,99 x2",
             "touch 9 9 \n touch 20 9 1 \n lift 99 9 1 \n !> log \n lift 5 9 \n > log SlidedLeft 5,9 x2",
             "touch 9 9 \n cancel \n wait 0.9 \n !> log",
             "touch 1 2 \n lift \n touch 1 2 \n lift 99 2 \n > log SlidedRight \n wait 0.9 \n !> log",
             "tap 3 \n > log SignleClick 375,667 x3 \n !> log",
             "doubletap @1,2 \n > log DoubleClick 1,2 x1 \n !> log",
             "hold 2 \n > log SignleLongPressed 375,667 x2 \n !> log",
             "taphold \n > log DoubleLongPressed 375,667 x1 \n !> log",
             "slide up 2 \n > log SlidedUp 375,767 x2 \n !> log",
         })
        play<Listener>(std::string("start\n") + gesture);
}

// Records while its corner is held.
class Recorder final : public ViewBase {
public:
    using ViewBase::ViewBase;

    void onEnter() override
    {
        ViewBase::onEnter();
        BindShouShi({{"一"}, {"二"}});
        const auto end = [this](HoldArea::Up how) {
            game.platform.log(how == HoldArea::Up::Cancelled ? "dropped" : "sent");
        };
        AddHoldArea({.area = {0, 0, 160, 160},
                     .down = [this] { game.platform.log("recording"); },
                     .up = end,
                     .key = platform::Key('R')});
        game.appdf.scheduler.once(
            9, [this] { createDlg2([](double, double, int, Gesture) {}); }, this);
    }
};

TEST(Gestures, LeaveOutWhatACornerIsHeldFor)
{
    play<Recorder>(R"(
start
> say 一
touch 80 80
> log recording
wait 2
# Another finger makes no gesture meanwhile.
touch 300 300 1
lift 400 300 1
move 300 80
!> log
lift
> log sent
!> say
slide right
> say 二
key R
> log recording
> log sent

touch 80 80
cancel
> log dropped
touch 80 80
> log recording
# A question takes the finger away.
wait 9
> log dropped
lift
!> log
)");
}

} // namespace
