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
        if (!isOfSects(RankType))
            game.DataCoreHandle.Names.Remember(entry.role_id, entry.nickname);
        ranking.rows[++rank] = {entry.role_id, game.BannedWords.checkSensitiveWord(entry.nickname), entry.value};
    }
}

void RankData::TopYingjieRankDataHandle(std::span<const s2c_rank_hero> reply)
{
    RankType = TOPYINGJIE;
    Ranking& ranking = rankings[RankType] = {};
    std::int32_t rank = 0;
    for (const s2c_rank_hero& entry : reply) {
        const std::string name = yl::HeroName(game.GlobalUserItem.szCurList, entry.hero_id);
        ranking.rows[++rank] = {entry.role_id,
                                FormatText("%s%s，%d星，%s，等级%d，战力：%s，所属掌控者：%s",
                                           yl::transferBoundry(entry.jingjie), name, entry.star,
                                           yl::transferQuality(entry.grade), entry.level, entry.power, entry.nickname)};
    }
}
