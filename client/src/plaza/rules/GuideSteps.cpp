/*
 * Holds the guides that lead the player through the menus, and answers questions about them. A
 * guide is a row of steps, most of them built by pick, reach, up and down; the methods of
 * GuideStep tell whether a gesture or a menu entry satisfies a step and which key can be used
 * instead. The place in the table, not the id, decides which guide follows which, and guideBefore
 * and guideAfter go by it.
 */
#include "client/src/plaza/rules/GuideSteps.h"

#include "client/src/plaza/rules/ENUM.h"

#include <algorithm>

namespace {

using enum GuideStep::Asks;
using enum Guide::Start;
using enum Guide::End;

// A step number in next counts from 1, so the default 0 names no step.
constexpr GuideStep pick(std::string_view text, int next = 0)
{
    return {.asks = Pick, .text = text, .next = next};
}

constexpr GuideStep reach(std::string_view text)
{
    return {Reach, text};
}

constexpr GuideStep up{Up};

constexpr GuideStep down(int next = 0)
{
    return {.asks = Down, .next = next};
}

// Five heroes for a defence, or as many as he has, and then it is kept.
std::vector<GuideStep> defence(std::string_view mode)
{
    std::vector<GuideStep> steps{pick("战场"), pick(mode), pick("阵容"), pick("防守")};
    for (const char* position : {"前排左", "前排中", "前排右", "后排左", "后排中"}) {
        // 15 is the number of the step that saves: four steps lead here, five positions take two
        // each, and then it comes. Another position or a further step before it changes this
        // number.
        steps.push_back(pick(position, 15));
        // Asks for no particular hero: an entry that shows a level will do, except level 0, which
        // fits() turns away.
        steps.push_back(pick("等级"));
    }
    steps.push_back(pick("保存"));
    return steps;
}

} // namespace

// The gesture and the number of fingers must both match, so a swipe up with one finger doesn't
// fulfil TwoUp. Reach, Type and Wait aren't in the list, and no gesture fulfils them here.
// LongPress is listed twice because either of two events will do.
bool GuideStep::asksFor(Gesture event, int fingers) const
{
    struct Wanted {
        enum GuideStep::Asks asks;
        Gesture event;
        int fingers = 1;
    };
    static constexpr Wanted wanted[] = {
        {Pick, Gesture::SlidedUp},
        {Up, Gesture::SlidedUp},
        {Amount, Gesture::SlidedUp},
        {Down, Gesture::SlidedDown},
        {TwoUp, Gesture::SlidedUp, 2},
        {TwoDown, Gesture::SlidedDown, 2},
        {Tap, Gesture::SignleClick},
        {DoubleTap, Gesture::DoubleClick},
        {Weapon, Gesture::DoubleClick},
        {LongPress, Gesture::SignleLongPressed},
        {LongPress, Gesture::DoubleLongPressed},
    };
    return std::ranges::any_of(wanted, [&](const Wanted& each) {
        return each.asks == asks && each.event == event && each.fingers == fingers;
    });
}

std::string_view GuideStep::key() const
{
    // Swipes such as Pick, Up and Down get an empty text; the first guide already tells the player
    // that the arrow keys swipe and that V is a double tap, which is the answer for DoubleTap and
    // Weapon.
    switch (asks) {
    case TwoUp:
        return "Z";
    case TwoDown:
        return "X";
    case Tap:
        return "空格";
    case DoubleTap:
    case Weapon:
        return "V";
    case LongPress:
        return "L";
    case Amount:
        return "左右方向键，一次十个就按Q或者E";
    case Type:
        return "数字键和回车";
    default:
        return "";
    }
}

bool GuideStep::fits(std::string_view entry) const
{
    const std::size_t found = entry.find(text);
    // "等级" is also found in "等级0", so that case is looked at separately: "等级12" fits and "等级0"
    // doesn't. When nothing is found, min turns npos into the length of the entry, because substr
    // throws for a position beyond the end.
    const bool isOfLevelNull = text == "等级" && entry.substr(std::min(found, entry.size())).starts_with("等级0");
    return found != std::string_view::npos && !isOfLevelNull;
}

// The order of the rows is the order of the guides, which is why 28 stands between 15 and 16.
// firstStep, hubStep and next count steps from 1: in guide 6, hubStep 2 is 背包 and the 3 of the
// first step is 星魂. Inserting or removing a step means checking these numbers in the same row. In
// guide 26 the 6 lies one past its five steps, so nothing is left to do.
const std::vector<Guide> guides = {
    {.id = 1,
     .start = AtOnce,
     .end = Farewell,
     .steps = {{.asks = Pick, .text = "个人", .otherKeys = "用键盘的话，方向键就是滑动，V键就是双击。"},
               reach("体力"),
               reach("气运"),
               reach("仙石"),
               reach("灵石")}},
    {.id = 2,
     .start = OnHub,
     .steps = {pick("战场"),
               {.asks = Pick, .text = "灼澜剧情", .otherKeys = "用键盘的话，想再听一遍就按F键。"},
               up,
               up,
               pick("敌方信息"),
               down(),
               pick("选择英杰"),
               pick("前排左"),
               pick("姬昌"),
               pick("保存")}},
    {.id = 3,
     .start = AtOnce,
     .end = Reported,
     .steps = {pick("战场"),
               pick("灼澜剧情"),
               up,
               up,
               reach("开战"),
               up,
               {TwoUp},
               {TwoDown},
               {.asks = Tap, .battle = 2},
               {.asks = Pick, .text = "战报", .battle = GuideStep::end},
               down()},
     .firstStep = 5},
    {.id = 4,
     .start = OnHub,
     .steps = {pick("背包"), pick("物品"), pick("黄级修炼丹"), pick("使用"), up, pick("姬昌")}},
    {.id = 5,
     .start = AtOnce,
     .steps = {pick("背包"), pick("材料"), down(), pick("卡牌"), pick("姬昌"), pick("召唤"), up},
     .firstStep = 2},
    {.id = 6,
     .start = AtOnce,
     .steps = {down(3), pick("背包"), pick("星魂"), down(), down(), pick("英杰"), pick("姬昌"), pick("属性"),
               reach("速度"), down(), pick("培养"), reach("升星"), pick("品阶"), pick("头部"), up},
     .hubStep = 2},
    {.id = 7,
     .start = AtOnce,
     .steps = {down(), down(5), pick("英杰"), pick("姬昌"), pick("技能"), pick("升级技能：1000灵石")},
     .hubStep = 3},
    {.id = 8, .goal = "到战场去，打赢灼澜剧情的第二关"},
    {.id = 9,
     .start = OnHub,
     .steps = {pick("寻仙"), pick("拜访仙友"), pick("气运提高"), pick("仙石提高"), pick("确认招揽"), {Wait}}},
    {.id = 10, .start = AtOnce, .end = Reported, .steps = {pick("寻仙"), pick("仙石抽卡")}, .firstStep = 2},
    {.id = 11, .start = OnHub, .steps = {pick("英杰"), pick("姬昌"), pick("培养"), up, up}},
    {.id = 12, .goal = "到战场去，打赢灼澜剧情的第三关"},
    {.id = 13,
     .start = OnHub,
     .steps = {pick("英杰"), pick("姬昌"), pick("装备"), pick("萤火扇"), pick("属性"), down(), pick("升级"), up}},
    {.id = 14, .goal = "到战场去，打赢灼澜剧情的第四关"},
    {.id = 15,
     .start = OnHub,
     .steps = {pick("英杰"),
               pick("雷震子"),
               pick("法宝"),
               pick("风雷黄金棍"),
               pick("属性"),
               down(),
               pick("升级"),
               up,
               {Wait},
               {Wait}}},
    {.id = 28,
     .start = AtOnce,
     .steps = {pick("英杰"), pick("雷震子"), pick("法宝"), pick("风雷黄金棍"), pick("品阶"), up},
     .firstStep = 5},
    {.id = 16,
     .steps = {{Weapon}, {LongPress}, {LongPress}},
     .weaponsAt = 100105,
     .goal = "到战场去，打灼澜剧情的第五关"},
    {.id = 17,
     .start = OnHub,
     .steps = {pick("商城"), pick("仙石商城"), pick("材料商店"), pick("上品灵石"), {.asks = Amount, .number = 10}, up}},
    {.id = 18,
     .start = AtOnce,
     .steps = {pick("商城"),
               pick("仙石商城"),
               pick("材料商店"),
               pick("上品灵石"),
               {DoubleTap},
               {.asks = Type, .number = 10},
               up,
               up},
     .firstStep = 4},
    {.id = 19,
     .start = AtOnce,
     .steps = {down(), down(4), pick("商城"), pick("气运"), pick("超凡金丹"), up, up},
     .hubStep = 3},
    {.id = 20,
     .start = AtOnce,
     .end = Farewell,
     .steps = {down(3), pick("商城"), pick("充值"), pick("充值活动"), reach("一元"), down(), pick("仙石充值"),
               reach("648"), down(), pick("超值月卡"), reach("月卡说明"), down(), pick("累计充值"), reach("68"), down(),
               pick("VIP"), reach("下一")},
     .hubStep = 2},
    {.id = 21, .goal = "到战场去，打赢灼澜剧情的第六关"},
    {.id = 22, .start = OnHub, .steps = {pick("活动"), pick("签到"), pick("今日")}},
    {.id = 23,
     .start = AtOnce,
     .end = Farewell,
     .steps = {pick("活动"), pick("签到"), pick("查看"), down(), pick("累计签到"), down(), down(), pick("活跃"),
               pick("活跃任务"), down(), down(), pick("活动"), pick("充值"), down(), pick("消费")},
     .firstStep = 3},
    {.id = 24, .steps = defence("竞技天梯"), .level = 6, .goal = "升到六级"},
    {.id = 25,
     .start = AtOnce,
     .end = Farewell,
     .steps = {down(4), pick("战场"), pick("竞技天梯"), pick("奖励"), down(), pick("商店"), down(), pick("天梯挑战"),
               reach("战斗记录")},
     .hubStep = 2},
    {.id = 26,
     .end = Farewell,
     .steps = {pick("排行"), pick("最强战队"), pick("奖励"), down(), pick("排名", 6)}, // nobody may be ranked yet
     .level = 8,
     .goal = "升到八级"},
    {.id = 27, .end = Farewell, .steps = {pick("战场"), pick("气运之争"), up, up}, .level = 10, .goal = "升到十级"},
    {.id = 29, .steps = defence("洞天"), .level = 12, .goal = "升到十二级"},
    {.id = 30,
     .start = AtOnce,
     .end = Farewell,
     .steps = {down(4), pick("战场"), pick("洞天"), pick("灵宝阁"), down(), pick("进入"), reach("说明"), pick("10，")},
     .hubStep = 2},
    {.id = 31, .start = OnHub, .steps = {pick("英杰"), pick("等级"), pick("坐骑"), pick("激活"), up}},
    // He may come back to a wrong hero, whose mount has a "等级" too.
    {.id = 32,
     .start = AtOnce,
     .steps = {pick("英杰"), pick("战力"), pick("坐骑"), pick("属性"), down(), pick("升级", 2), up},
     .firstStep = 4},
};

// Null for an id that isn't in the table. The pointer leads into the table itself, which is
// constant, so it stays valid and must not be deleted.
const Guide* findGuide(int id)
{
    const auto found = std::ranges::find(guides, id, &Guide::id);
    return found == guides.end() ? nullptr : &*found;
}

const Guide* guideBefore(int id)
{
    const auto found = std::ranges::find(guides, id, &Guide::id);
    // Null only for the first guide. An id that isn't in the table gives the last one, as the
    // search then ends behind it: 33, which guideAfter returns at the end, leads back to guide 32.
    return found == guides.begin() ? nullptr : &*std::prev(found);
}

int guideAfter(int id)
{
    const Guide* guide = findGuide(id);
    // guideAfter(15) is 28 and guideAfter(28) is 16. The last guide has to be excluded before
    // std::next, which would otherwise point past the table; it and unknown ids give MAIN_MAX.
    return guide && guide != &guides.back() ? std::next(guide)->id : ENUM::GUIDE::MAIN_MAX;
}
