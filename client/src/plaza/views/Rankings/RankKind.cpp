#include "client/src/plaza/views/Rankings/RankKind.h"

#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Rankings.h"
#include "client/src/network/messages/War.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/RankData.h"
#include "client/src/plaza/views/Sect/SaintRank.h"
#include "client/src/prop_data/prop_two_week.h"

#include <algorithm>

using namespace ENUM::RANKTYPE;

namespace {

constexpr std::string_view needsHeroes = "默默无闻，你还未上榜，提高英杰后有机会上榜";
constexpr std::string_view needsLevels = "默默无闻，你还未上榜，提高个人等级后有机会上榜";

// What the table pays the places of a ranking, by its key there.
template <std::int32_t key>
std::vector<RankRewardRow> fromTable(Game& game)
{
    return RankRewardJsonHandle(game, key);
}

std::vector<RankRewardRow> fromEvent(Game& game)
{
    constexpr std::int32_t lastPaid = 100;
    const prop_data::TwoWeekRow* event = ChargeEvent(game);
    if (!event)
        return {};
    const std::string end = "本次充值活动截止日期为" + event->end_time + "0点，最终排名结束时，系统自动发放奖励物品";
    std::vector<RankRewardRow> rewards{{.description = end}};
    for (auto row = event->rows.begin(); row != event->rows.end(); ++row) {
        const auto& [first, reward] = *row;
        const auto next = std::next(row);
        const std::int32_t last = next == event->rows.end() ? lastPaid : next->first - 1;
        const std::string places =
            first == last ? FormatText("第%d名：", first) : FormatText("第%d到%d名：", first, last);
        rewards.push_back({first, last, reward, places + reward});
    }
    rewards.push_back({.StartRank = lastPaid + 1, .RewardString = "无"});
    return rewards;
}

// How a player's seven-star items have earned his place.
void tellStars(PlazaViewBase& list, std::int32_t RoleId)
{
    list.Request<s2c_qixing_info>(
        c2s_get_qixing_info{.role_id = RoleId}, "正在加载，请稍后...", [&list](const s2c_qixing_info& stars) {
            list.game.SpeecherEngine.speak(
                FormatText("初始七星积分：%s，占据排行积分：%s，新增七星积分：%s，占据排行积分：%s",
                           stars.qiXingStartScore, stars.qiXingStartRate, stars.qiXingNewScore, stars.qiXingNewRate));
        });
}

// The damage that players have done to a southern beast.
constexpr RankKind damage(std::int32_t type)
{
    return {.type = type, .name = "伤害排行", .value = "，当前伤害：%d", .whenEmpty = "没有排行", .fullPage = 10};
}

constexpr RankKind contest(std::int32_t type, std::string_view value)
{
    return {.type = type, .name = "排行", .value = value, .whenEmpty = "没有排行", .touch = tellStars};
}

// The damage that the members of the sects have done to a sacred beast.
template <std::int32_t beast>
constexpr RankKind trial()
{
    return {.type = SHENGSHOU1 + beast - 1,
            .name = "圣兽排行",
            .value = "，总伤害：%s",
            .whenEmpty = "没有排行",
            .touch = [](PlazaViewBase& list, std::int32_t club_id) { AskForSaintRank(list, club_id, beast); }};
}

constexpr RankKind kinds[] = {
    {.type = TOPTEAM,
     .name = "最强战队排行",
     .value = "，最强战队战力：%s",
     .notRanked = needsHeroes,
     .fullPage = 100,
     .lastPlace = 1000,
     .rewards = fromTable<2>,
     .ownReward = "当前你排在第%d名，当前名次的奖励是%s"},
    {.type = TOPYINGJIE, .name = "最强英杰排行", .value = ""},
    {.type = PERSONLEVEL,
     .name = "个人等级排行",
     .value = "，等级%d",
     .notRanked = needsLevels,
     .rewards = fromTable<3>,
     .ownReward = "当前你排在第%d名，当前名次的奖励是%s"},
    {.type = QIYUN, .name = "气运排行", .value = "，气运:%s"},
    {.type = XIANSHI, .name = "仙石排行", .value = "，仙石：%s"},
    {.type = LINGSHI, .name = "灵石排行", .value = "，灵石：%s"},
    {.type = CHONG_ZHI,
     .name = "限时充值排行",
     .value = "，活动期间累计充值：%d元",
     .notRanked = needsLevels,
     .rewards = fromEvent,
     .ownReward = "当前你排在第%d名，当前名次的奖励是:%s",
     .tellsWayBack = true},
    {.type = JING_JI, .name = "竞技天梯排行", .value = ""},
    {.type = QI_YUN_STAR, .name = "气运星级排行", .value = "，累计获得%d颗星"},
    {.type = MING_QI, .name = "家园名气排行", .value = "，家园名气值：%d"},
    trial<1>(),
    trial<2>(),
    trial<3>(),
    trial<4>(),
    contest(XIANMENRank1, "，获得：%d积分"),
    contest(XIANMENRank2, "，获得：%d积分"),
    contest(SHENGWEN, "，当前圣文总等级：%d"),
    contest(FUWEN, "，当前符文积分：%d"),
    contest(ZHENMING, "，当前真命积分：%d"),
    {.type = ZUDUI_ARENA, .name = "", .whenEmpty = "没有排行", .fullPage = 100},
    {.type = ZUDUI_ARENA_PROMOTION,
     .name = "",
     .value = "，当前晋级%d强",
     .leastValue = 5,
     .whenEmpty = "没有排行",
     .fullPage = 100},
    {.type = KF_QIXING,
     .name = "排行",
     .value = "，当前排行积分：%d，上滑查看详细",
     .notRanked = "默默无闻，掌控者快去获得更多七星道具吧。",
     .whenEmpty = "没有排行",
     .touch = tellStars},
    {.type = KF_TODAY_CHONG_ZHI, .name = "跨服单日充值排行", .value = "，今日累计充值：%d元"},
    {.type = KF_WEEK_CHONG_ZHI,
     .name = "跨服充值排行",
     .value = "，跨服累计充值：%d元",
     .rewards = fromTable<KF_WEEK_CHONG_ZHI>},
    damage(SOUTH_MONSTER1),
    damage(SOUTH_MONSTER2),
    damage(SOUTH_MONSTER3),
    damage(SOUTH_MONSTER4),
    {.type = TEAM_MAP_BATTLE, .name = "排行", .whenEmpty = "没有排行", .fullPage = 10},
};

} // namespace

const prop_data::TwoWeekRow* ChargeEvent(const Game& game)
{
    const auto week = static_cast<std::int32_t>(yl::getActivityWeekID(game.DataCoreHandle.time()));
    return prop_data::TwoWeekRowInForce(game.GlobalUserItem.szCurList.prop_two_week, week);
}

void AskForRanking(PlazaViewBase& screen, const RankKind& kind, std::int32_t page, std::function<void()> answer)
{
    const c2s_get_rank request{.page = page, .type = kind.type};
    const std::string wait = FormatText("正在获取%s信息，请稍后...", kind.name);
    const auto hear = [&ranking = screen.game.DataCoreHandle.RankData, type = kind.type, answer = std::move(answer)] {
        const bool isLate = ranking.RankType != type && ranking.RankType != 0; // the player asked for it before
        if (!isLate)
            answer();
        return !isLate;
    };
    if (kind.type == TOPYINGJIE)
        screen.Request<s2c_rank_hero>(request, wait, hear);
    else
        screen.Request<s2c_rank_info>(request, wait, hear);
}

void AskForRanking(PlazaViewBase& screen, std::int32_t type, std::function<void(const RankKind&)> show)
{
    const RankKind& kind = *std::ranges::find(kinds, type, &RankKind::type);
    AskForRanking(screen, kind, 0, [&game = screen.game, &kind, show = std::move(show)] {
        if (game.DataCoreHandle.RankData.RankType == kind.type)
            show(kind);
        else
            showToast(game, kind.whenEmpty);
    });
}
