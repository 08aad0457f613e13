#include "base/src/app/MyApp.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "client/src/plaza/PlazaPageNumberViewBase.h"
#include "client/src/plaza/models/yl/ShowDialog.h"
#include "platform/Clock.h"
#include "platform/Platform.h"
#include "tests/base/OneScreen.h"

#include <fmt/format.h>

#include <numeric>

namespace {

// A contest with a time that runs, rules to copy, and an inner menu.
class Contest final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override
    {
        PlazaViewBase::onEnter();
        ShowLayer();
    }
    void onActive() override { game.platform.log("active"); }

private:
    void ShowLayer()
    {
        ShowMenu({.Num_H = 7}, [this] {
            return Menu{CountDownEntry([this] { return secondsLeft(); }),
                        CopyEntry("规则，上滑复制：", "先到先得。"),
                        {"奖励", [this] { ShowRewards(); }},
                        {"对手", [this] { ShowRivals(); }},
                        {"退出", [this] { Leave(); }}};
        });
    }
    std::string secondsLeft() const { return fmt::format("还有{}秒", 1686803460 - game.platform.clock().wall()); }
    void ShowRewards()
    {
        ShowSubMenu({}, [] { return Menu{{"第一名100仙石"}}; });
    }
    void ShowRivals()
    {
        ShowCLayer({{"张三"}, When(!isBeaten, {"李四", [this] { Beat(); }}), {"王五"}});
    }
    void Beat()
    {
        isBeaten = true;
        game.SpeecherEngine.speak("李四输了");
        ShowRivals();
    }
    void Leave()
    {
        const auto answer = [this](bool confirmed) { game.SpeecherEngine.speak(confirmed ? "已退出" : "没有退出"); };
        yl::ShowDialog(*this, "确定退出吗？", answer, {.queryType = QueryType::Question});
    }

    bool isBeaten = false;
};

TEST(ListScreen, RenewsCopiesAndLeadsBack)
{
    play<Contest>(R"(
clock 2023-06-15 12:30:00 +08:00
start
> say 还有60秒
wait 10
!> say
slide left
> sound sounds/ui/SlidedBorder.ogg
> say 还有50秒

pick 规则
> copy 先到先得。
> say 复制成功
gives copyToClipboard false
slide up
> say 复制失败0
tap 2
> say 复制失败0

pick 奖励
> say 第一名100仙石
slide down
!> say
wait 1.5
slide left
> say 规则
slide left
> say 还有4

# One menu over the screen changes under the player's finger.
pick 对手
pick 李四
> say 李四输了
!> say
slide left
> say 张三
slide right
> say 王五
slide down
slide up
> say 张三
)");
}

TEST(ListScreen, AsksTwiceBeforeARisk)
{
    play<Contest>(R"(
start
pick 退出
> sound sounds/ui/dialog.ogg
> say 确定退出吗？
> add 上滑确认，下滑取消
wait 3
slide up
> say 风险操作，请等待2秒。
slide down
> log active
> say 没有退出
wait 9
slide up
wait 1
slide up
> say 风险操作，请等待4秒。
wait 4
slide up
> say 已退出
)");
}

// The numbers to `Last`, given ten at a time once so many requests have been refused.
template <int Last, int Refusals = 0>
class Ranking final : public PlazaPageNumberViewBase<int> {
public:
    explicit Ranking(Game& game) : PlazaPageNumberViewBase(game, page(1)) {}

private:
    static std::vector<int> page(int number)
    {
        std::vector<int> places(static_cast<std::size_t>(std::clamp(Last - 10 * (number - 1), 0, 10)));
        std::iota(places.begin(), places.end(), 10 * (number - 1) + 1);
        return places;
    }
    void requestPage(int number, int page_size) override
    {
        game.platform.log(fmt::format("page {} of {}", number, page_size));
        game.appdf.scheduler.once(
            1, [this, number] { ++requests > Refusals ? onPageHandler(page(number)) : dismissPopWait(); }, this);
    }
    std::string getItemTitle(const int& place) const override { return fmt::format("第{}名", place); }

    int requests = 0;
};

TEST(ListScreen, FetchesPagesUntilAShortOne)
{
    play<Ranking<14>>(R"(
start
> say 第1名
go 第10名
slide right
> sound sound/Battle/NextPage.ogg
> log page 2 of 10
tap
> say 正在获取信息，请稍后...
> say 第11名
slide left 2
> sound sounds/ui/SlidedBorder.ogg
slide left
> sound sound/Battle/NextPage.ogg
> say 第10名
!> say
slide left 2
> say 第11名
!> log page
slide right *3
> say 第14名
slide right
> sound sounds/ui/SlidedBorder.ogg
> say 第14名
)");
}

TEST(ListScreen, AsksAgainForARefusedPage)
{
    play<Ranking<14, 1>>(R"(
start
slide left 2
> log page 2 of 10
wait 2
slide right 2
> sound sounds/ui/SlidedBorder.ogg
slide left 2
> log page 2 of 10
> say 第11名
)");
}

TEST(ListScreen, StaysWhenTheNextPageIsEmpty)
{
    play<Ranking<20>>(R"(
start
slide left 2
> say 第11名
slide left 2
> log page 3 of 10
wait 2
!> say
slide right
> say 第12名
slide left 2
> sound sounds/ui/SlidedBorder.ogg
!> log page
)");
    play<Ranking<7>>(R"(
start
slide left 2
> sound sounds/ui/SlidedBorder.ogg
!> log page
)");
}

} // namespace
