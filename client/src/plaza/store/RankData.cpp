#include "client/src/plaza/store/RankData.h"

#include "client/src/common/BannedWords.h"
#include "client/src/common/Format.h"
#include "client/src/network/messages/Rankings.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Nicknames.h"
#include "platform/Platform.h"

using namespace ENUM::RANKTYPE;

namespace {

constexpr std::int32_t pageLength = 100; // of the strongest teams; others go on from the place that came last

// Filled with the place, the name and the value.
std::string_view rowText(std::int32_t type, double value)
{
    constexpr double lastTeams = 5; // fewer are known by their place
    if (type == ZUDUI_ARENA_PROMOTION)
        return value < lastTeams ? "第%d名：%s" : "第%d名：%s，当前晋级%d强";
    struct Text {
        std::int32_t first, last;
        std::string_view text;
    };
    static constexpr Text texts[] = {
        {TOPTEAM, TOPTEAM, "第%d名：%s，最强战队战力：%s"},
        {PERSONLEVEL, PERSONLEVEL, "第%d名：%s，等级%d"},
        {QIYUN, QIYUN, "第%d名：%s，气运:%s"},
        {XIANSHI, XIANSHI, "第%d名：%s，仙石：%s"},
        {LINGSHI, LINGSHI, "第%d名：%s，灵石：%s"},
        {CHONG_ZHI, CHONG_ZHI, "第%d名：%s，活动期间累计充值：%d元"},
        {JING_JI, JING_JI, "第%d名：%s"},
        {QI_YUN_STAR, QI_YUN_STAR, "第%d名：%s，累计获得%d颗星"},
        {MING_QI, MING_QI, "第%d名：%s，家园名气值：%d"},
        {SHENGSHOU1, SHENGSHOU4, "第%d名：%s，总伤害：%s"},
        {XIANMENRank1, XIANMENRank2, "第%d名：%s，获得：%d积分"},
        {SHENGWEN, SHENGWEN, "第%d名：%s，当前圣文总等级：%d"},
        {FUWEN, FUWEN, "第%d名：%s，当前符文积分：%d"},
        {ZHENMING, ZHENMING, "第%d名：%s，当前真命积分：%d"},
        {KF_QIXING, KF_QIXING, "第%d名：%s，当前排行积分：%d，上滑查看详细"},
        {KF_TODAY_CHONG_ZHI, KF_TODAY_CHONG_ZHI, "第%d名：%s，今日累计充值：%d元"},
        {KF_WEEK_CHONG_ZHI, KF_WEEK_CHONG_ZHI, "第%d名：%s，跨服累计充值：%d元"},
        {SOUTH_MONSTER1, SOUTH_MONSTER4, "第%d名：%s，当前伤害：%d"},
    };
    for (const Text& each : texts)
        if (each.first <= type && type <= each.last)
            return each.text;
    return "第%d名：%s，当前积分：%d";
}

// Their ids are no players'.
constexpr bool isOfSects(std::int32_t type)
{
    return SHENGSHOU1 <= type && type <= SHENGSHOU4;
}

} // namespace

std::int32_t Ranking::LengthOfPage() const
{
    return static_cast<std::int32_t>(std::distance(rows.upper_bound(before), rows.end()));
}

RankData::RankData(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_rank_info>([this](const Received<s2c_rank_info>& reply) { RankDataHandle(reply); });
    store.Pushes.Keep<s2c_rank_hero>([this](const Received<s2c_rank_hero>& reply) { TopYingjieRankDataHandle(reply); });
}

void RankData::OnInitData()
{
    RankType = 0;
    rankings.clear();
}

const Ranking& RankData::Of(std::int32_t type) const
{
    static const Ranking notCome;
    const Ranking* ranking = prop_data::find(rankings, type);
    return ranking ? *ranking : notCome;
}

void RankData::RankDataHandle(std::span<const s2c_rank_info> reply)
{
    constexpr std::size_t headers = 2;
    constexpr double mostPages = 1e6;
    if (reply.size() < headers || !(reply[0].value >= 0 && reply[0].value < mostPages)) {
        RankType = 0;
        game.platform.log("a ranking without its headers");
        return;
    }
    RankType = reply[0].role_id;
    Ranking& ranking = rankings[RankType];
    ranking.RankPage = static_cast<std::int32_t>(reply[0].value);
    ranking.SelfRank = reply[1].role_id;
    if (ranking.RankPage == 0)
        ranking.rows.clear();
    const std::int32_t last = ranking.rows.empty() ? 0 : ranking.rows.rbegin()->first;
    std::int32_t rank = ranking.before = RankType == TOPTEAM ? ranking.RankPage * pageLength : last;
    for (const s2c_rank_info& entry : reply.subspan(headers)) {
        const std::string nickname = game.BannedWords.checkSensitiveWord(entry.nickname);
        if (!isOfSects(RankType))
            game.DataCoreHandle.Names.Remember(entry.role_id, entry.nickname);
        ++rank;
        ranking.rows[rank] = {entry.role_id, FormatText(rowText(RankType, entry.value), rank, nickname, entry.value)};
    }
}

void RankData::TopYingjieRankDataHandle(std::span<const s2c_rank_hero> reply)
{
    RankType = TOPYINGJIE;
    Ranking& ranking = rankings[RankType] = {};
    std::int32_t rank = 0;
    for (const s2c_rank_hero& entry : reply) {
        const std::string name = yl::HeroName(game.GlobalUserItem.szCurList, entry.hero_id);
        ++rank;
        ranking.rows[rank] = {entry.role_id,
                              FormatText("第%d名：%s%s，%d星，%s，等级%d，战力：%s，所属掌控者：%s", rank,
                                         yl::transferBoundry(entry.jingjie), name, entry.star,
                                         yl::transferQuality(entry.grade), entry.level, entry.power, entry.nickname)};
    }
}
