#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/NumberKeyboard.h"
#include "base/src/app/views/ShowProgress.h"
#include "tests/base/OneScreen.h"

#include <fmt/format.h>

namespace {

// Sells from 1 to 20 of something, and takes a price.
class Shop final : public ViewBase {
public:
    using ViewBase::ViewBase;

    void onEnter() override
    {
        ViewBase::onEnter();
        BindShouShi({{"购买", [this] { buy(); }}, {"出价", [this] { offer(); }}});
    }

private:
    void buy()
    {
        ShowProgress(
            *this, "购买数量",
            [this](std::int32_t number, bool confirmed) {
                game.SpeecherEngine.speak(fmt::format("{}{}个", confirmed ? "买了" : "不买", number));
            },
            1, 20);
    }
    void offer()
    {
        ShowNumberKeyDlg(*this, [this](std::int64_t price) { game.SpeecherEngine.speak(fmt::format("{}元", price)); });
    }
};

TEST(Numbers, AreChosenBySlidesOrTyped)
{
    play<Shop>(R"(
start
slide up
> say 购买数量
> add 单指左右滑动选择购买数量，双指左右滑动快速选择购买数量\n双击输入购买数量,上滑确认，下滑取消
slide right 2
> sound sounds/ui/NumSlidedRight.ogg
> say 11:当前购买数量
slide right 2
> say 20:当前购买数量
slide left 3
> sound sounds/ui/NumSlidedLeft.ogg
> say 19:当前购买数量

doubletap
> sound sounds/ui/DoubleClicked.ogg
> say 数字键盘已打开，请输入
key 0
key Enter
> say 当前购买数量:1
slide left
> say 1:当前购买数量
doubletap
key 9
> say 9
> sound sounds/keyboard/top_scenetouch.ogg
key 9 *30
key Enter
> say 当前购买数量:20
slide up
> say 买了20个

slide up
doubletap
key 5
key Backspace
!> say 当前
slide down
> say 不买1个
)");
}

TEST(Numbers, TooLargeForTheServerAreRefused)
{
    play<Shop>(R"(
start
pick 出价
key Enter
> say 没有内容
key 2
key 1
key 4
key 7 *2
key 4
key 8
key 3
key 6
key 4
key 8
key Enter
> say 数字太大，请重新输入
key 0 *2
key 7
key Enter
> say 7元
)");
}

TEST(Numbers, AreFoundByTouch)
{
    play<Shop>(R"(
platform android
start
call __initExploreByTouchHelper
pick 出价
> say 数字键盘已打开，请输入
> ask addVirtualViews {s:1,views:[{id:1,x:5,y:387,w:740,h:181,n:""},{id:2,x:5,
call onPerformAction 2
> say 1

# The read-out is empty, and makes no sound.
touch 375 1200
> say 未输入
!> sound
lift
!> say

# From 3 down to 6, which is pressed when the finger leaves it.
touch 625 665
> say 3
> sound sounds/keyboard/numtouch.ogg
move 625 572
!> say
move 625 480
> say 6
> sound sounds/keyboard/numtouch.ogg
lift
> say 6
> sound sounds/keyboard/top_scenetouch.ogg

# A gap between the keys is nothing.
touch 250 480
lift
!> say
# The second finger neither.
touch 375 480
touch 125 480 1
lift 1
lift
> say 5
touch 375 1200
> say 已输入:65
> sound sounds/keyboard/numtouch.ogg
lift

touch 625 95
> say 删除
lift
> say 5已删除
touch 125 95
> say 取消
lift
> say 已取消
slide left
> say 购买
)");
}

} // namespace
