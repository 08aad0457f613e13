#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/ShowProgress.h"
#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/Teacher.h"
#include "client/src/plaza/store/GuideHandle.h"
#include "platform/scripted/Platform.h"
#include "tests/base/OneScreen.h"

#include <fmt/format.h>

namespace {

// A shop in which the tutorial teaches to buy ten of something: first by slides, then on the keypad.
class Lesson final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override
    {
        PlazaViewBase::onEnter();
        game.GuideHandle.GuideId = 17;
        game.Teacher.OnStartGame();
        for (int step = 1; step < 4; ++step)
            game.Teacher.OnNextStep();
        BindShouShi({{"丹药"}, {"上品灵石", [this] { buy(); }}});
    }

private:
    void buy()
    {
        constexpr int most = 20;
        ShowProgress(
            *this, "购买数量",
            [this](std::int32_t number, bool) {
                game.SpeecherEngine.speak(FormatText("买了%d个", number));
                game.GuideHandle.GuideId = 18;
            },
            1, most);
    }
};

TEST(Guide, TellsEveryStep)
{
    scripted::Platform platform;
    for (const Guide& guide : guides) {
        const auto steps = static_cast<int>(guide.steps.size());
        const auto hasText = [&](const char* text, int step) {
            const std::string path = fmt::format("client/res/sound/guide/1_{}/{}{}.ogg", guide.id, text, step);
            EXPECT_TRUE(platform.files().readPackaged(path)) << path;
        };
        for (int step = 1; step <= steps; ++step) {
            hasText("Story", step);
            hasText("Tip", step);
        }
        if (guide.end == Guide::End::Farewell)
            hasText("Story", steps + 1);
    }
}

TEST(Guide, TeachesToChooseAndToTypeANumber)
{
    play<Lesson>(R"(
start
> sound sound/guide/1_17/Story4.ogg
wait 1
slide up
> sound sound/guide/1_17/Tip4.ogg
wait 1
pick 上品灵石
> say 购买数量：单指左右滑动选择购买数量，双指左右滑动快速选择购买数量\n双击输入购买数量,上滑确认，下滑取消
> sound sound/guide/1_17/Story5.ogg
> say 用键盘就按左右方向键，一次十个就按Q或者E键。
wait 1
slide right 2
> say 11:当前购买数量
slide up
> sound sound/guide/1_17/Tip5.ogg
wait 1
slide left
> say 10:当前购买数量
slide up
> say 买了10个
> sound sound/guide/1_18/Story4.ogg
wait 1
slide up
> sound sound/guide/1_18/Story5.ogg
wait 1
doubletap
> say 数字键盘已打开，请输入
> sound sound/guide/1_18/Story6.ogg
> say 用键盘就按数字键和回车键。
wait 1

# Only 1, 0 and then the end are pressed, each once its name has been heard.
touch 375 665
> say 2
lift
!> sound sound/guide/1_18/Tip6.ogg
wait 1
touch 375 665
lift
> sound sound/guide/1_18/Tip6.ogg
wait 1
touch 125 665
wait 1
lift
> sound sounds/keyboard/top_scenetouch.ogg
wait 1
touch 375 95
wait 1
lift
> sound sounds/keyboard/top_scenetouch.ogg
wait 1
touch 625 95
> say 删除
wait 1
lift
> sound sound/guide/1_18/Tip6.ogg
wait 1
touch 375 860
wait 1
lift
> say 当前购买数量:10
wait 3
> sound sound/guide/1_18/Story7.ogg
slide up
> say 买了10个
)");
}

} // namespace
