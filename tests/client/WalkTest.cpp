#include "client/src/plaza/WalkViewBase.h"
#include "platform/Platform.h"
#include "tests/base/OneScreen.h"

#include <fmt/format.h>

namespace {

// Tells where each step leads, and whether it goes on by itself. A long press opens something.
class Field final : public WalkViewBase {
public:
    explicit Field(Game& game) : WalkViewBase(game, 100) {}

    void OnSignleLongPressed(double, double, int) override
    {
        game.platform.log("pressed");
        createDlg({{"一"}}, {});
    }

protected:
    void Walk(Way way) override
    {
        game.platform.log(fmt::format("{}{}", static_cast<int>(way), WalksOn() ? " on" : ""));
    }
};

TEST(Walking, GoesOnWhileTheFingerIsDown)
{
    for (const char* walk : {
             "slide right \n > log 1 \n slide left \n > log 2 \n slide up \n > log 3 \n slide down \n > log 4",
             // The first step comes some time after the finger has left, and the lift is none.
             "touch 99 99 \n move 109 99 \n wait 0.3 \n move 120 99 \n wait 0.39 \n !> log \n wait 0.01 \n > log 1 on "
             "\n"
             "wait 0.4 \n > log 1 on \n lift 200 99 \n !> log \n wait 1 \n !> log \n slide up \n > log 3",
             // It leads where the finger points by then.
             "touch 99 99 \n move 80 99 \n wait 0.4 \n > log 2 on \n move 80 140 \n wait 0.4 \n > log 3 on",
             // Neither walks, nor opens what a long press would.
             "touch 99 99 \n move 120 120 \n wait 0.9 \n lift 120 120 \n !> log",
             // What lies over the field has the finger.
             "hold \n > log pressed \n slide down \n slide left \n > log 2",
             "touch 99 99 \n wait 0.5 \n > log pressed \n move 300 99 \n wait 0.9 \n lift 300 99 \n !> log",
         })
        play<Field>(std::string("start\n") + walk);
}

} // namespace
