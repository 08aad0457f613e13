#include "base/src/app/MyApp.h"
#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/appdf.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/CopyText.h"
#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/rules/yl/ShowDialog.h"
#include "platform/Clock.h"
#include "platform/Platform.h"
#include "tests/base/OneScreen.h"

#include <fmt/format.h>

#include <algorithm>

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
            return Menu{{secondsLeft()},
                        CopyEntry(game, "规则，上滑复制：", "先到先得。"),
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
        ShowSubMenu({}, [this] { return Menu{{"张三"}, When(!isBeaten, {"李四", [this] { Beat(); }}), {"王五"}}; });
    }
    void Beat()
    {
        isBeaten = true;
        game.SpeecherEngine.speak("李四输了");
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

# What has changed by the player's own doing is told after it.
pick 对手
pick 李四
> say 李四输了
> add 王五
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

// Goods that come and go by themselves while the player listens, one change a second.
class Market final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;
    void onEnter() override
    {
        PlazaViewBase::onEnter();
        ShowMenu({}, [this] { return Menu{{"逛集市", [this] { ShowGoods(); }}}; });
    }

private:
    struct Goods {
        int id;
        std::string name;
    };
    void ShowGoods()
    {
        day = game.platform.clock().wall();
        ShowSubMenu({.whenEmpty = "集市散了"}, [this] {
            Menu entries;
            for (const Goods& goods : onSale())
                entries.push_back(
                    {goods.name, [this, goods] { game.SpeecherEngine.speak("买了" + goods.name); }, goods.id});
            return entries;
        });
    }
    std::vector<Goods> onSale() const
    {
        const std::vector<std::vector<Goods>> days{
            {{1, "剑"}, {2, "弓"}}, {{3, "药"}, {1, "剑"}, {2, "好弓"}}, {{3, "药"}, {1, "剑"}, {4, "枪"}}, {}};
        return days.at(static_cast<std::size_t>(std::min<std::int64_t>((game.platform.clock().wall() - day) / 10, 3)));
    }

    std::int64_t day = 0;
};

TEST(ListScreen, StaysWithWhatThePlayerHeard)
{
    play<Market>(R"(
start
slide up
> say 剑
slide right
> say 弓
wait 10
!> say
slide up
> say 买了好弓
wait 10
!> say
slide up
> say 枪
!> say 买了
slide up
> say 买了枪
wait 10
> add 集市散了
slide up
> say 剑
)");
}

// Sells one sword, and arrows.
class Armoury final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;
    void onEnter() override
    {
        PlazaViewBase::onEnter();
        ShowMenu({}, [this] { return Menu{{"剑", [this] { sell("剑", 1); }}, {"箭", [this] { sell("箭", 20); }}}; });
    }

private:
    void sell(const std::string& weapon, std::int64_t stock)
    {
        AskAmount(*this, "你选择了购买" + weapon, "购买数量", stock, [this, weapon](std::int32_t num) {
            game.SpeecherEngine.speak(fmt::format("买了{}{}", num, weapon));
        });
    }
};

TEST(ListScreen, AsksHowMany)
{
    play<Armoury>(R"(
start
slide up
> say 你选择了购买剑
slide down
!> say
slide up *2
> say 买了1剑
pick 箭
> say 购买数量
slide right
slide up
> say 买了2箭
)");
}

// The numbers to `Last`, given ten at a time once so many requests have been refused.
template <int Last, int Refusals = 0>
class Ranking final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;
    void onEnter() override
    {
        PlazaViewBase::onEnter();
        ShowMenu({.Num_H = 10, .more = [this] { return askForMore(); }}, [this] {
            Menu places;
            for (int place = 1; place <= known; ++place)
                places.push_back({fmt::format("第{}名", place)});
            return places;
        });
    }

private:
    bool askForMore()
    {
        if (isComplete)
            return false;
        showPopWait("正在获取信息，请稍后...");
        game.platform.log(fmt::format("after {}", known));
        game.appdf.scheduler.once(
            1,
            [this] {
                dismissPopWait();
                if (++requests <= Refusals)
                    return;
                isComplete = known + 10 > Last;
                known = std::min(known + 10, Last);
                GoOn();
            },
            this);
        return true;
    }

    int known = std::min(10, Last);
    bool isComplete = Last < 10;
    int requests = 0;
};

TEST(ListScreen, AsksForMoreAtItsEnd)
{
    play<Ranking<14>>(R"(
start
> say 第1名
go 第10名
slide right
> sound sound/Battle/NextPage.ogg
> log after 10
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
!> log after
slide right *3
> say 第14名
slide right
> sound sounds/ui/SlidedBorder.ogg
> say 第14名
)");
    play<Ranking<14, 1>>(R"(
start
slide left 2
> log after 10
wait 2
slide right 2
> sound sounds/ui/SlidedBorder.ogg
slide left 2
> log after 10
> say 第11名
)");
    play<Ranking<20>>(R"(
start
slide left 2
> say 第11名
slide left 2
> log after 20
wait 2
!> say
slide right
> say 第12名
slide left 2
> sound sounds/ui/SlidedBorder.ogg
!> log after
)");
}

} // namespace
