#include "client/src/plaza/datas/RankData.h"

#include "client/src/common/BannedWords.h"
#include "client/src/common/Format.h"
#include "client/src/network/messages/Rankings.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/ENUM.h"
#include "client/src/plaza/models/Nicknames.h"
#include "platform/Platform.h"

using namespace ENUM::RANKTYPE;

namespace {

std::string_view rowText(std::int32_t type)
{
    switch (type) {
    case XIANMENRank1:
    case XIANMENRank2:
        return "第%d名：%s，获得：%d积分";
    case ZHENMING:
        return "第%d名：%s，当前真命积分：%d";
    case KF_QIXING:
        return "第%d名：%s，当前排行积分：%d，上滑查看详细";
    default:
        return "第%d名：%s，当前积分：%d";
    }
}

} // namespace

RankData::RankData(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_rank_info>([this](const Received<s2c_rank_info>& ranking) { RankDataHandle(ranking); });
}

void RankData::OnInitData()
{
    RankItem = {};
    WanXianRankItems.clear();
}

void RankData::RankDataHandle(std::span<const s2c_rank_info> ranking)
{
    constexpr std::size_t headers = 2;
    constexpr std::int32_t pageLength = 100;
    constexpr double mostPages = 1e6;
    WanXianRankItems.clear();
    if (ranking.size() < headers || !(ranking[0].value >= 0 && ranking[0].value < mostPages)) {
        game.platform.log("a ranking without its headers");
        return;
    }
    RankItem = {.RankType = ranking[0].role_id,
                .SelfRank = ranking[1].role_id,
                .SelfRankValue = ranking[1].value,
                .RankPage = static_cast<std::int32_t>(ranking[0].value)};
    std::int32_t rank = RankItem.RankPage * pageLength;
    for (const s2c_rank_info& entry : ranking.subspan(headers)) {
        const std::string nickname = game.BannedWords.checkSensitiveWord(entry.nickname);
        game.DataCoreHandle.Names.Remember(entry.role_id, nickname);
        ++rank;
        WanXianRankItems.push_back(
            {.rank = rank,
             .RoleId = entry.role_id,
             .nickname = nickname,
             .RankValue = entry.value,
             .RankPage = RankItem.RankPage,
             .description = FormatText(rowText(RankItem.RankType), rank, nickname, entry.value)});
    }
}
