#include "client/src/plaza/store/RankReward.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/prop_data/prop_rank_reward.h"

namespace {

std::string rewardText(Game& game, const prop_data::RankReward& reward)
{
    if (reward.type != prop_data::RankReward::ShareOfCharge)
        return GetRewardInfoByID(game, reward.product, reward.num);
    const double percent = static_cast<double>(reward.num) / (reward.product == ENUM::OPEARTTYPE::YUANBAO ? 10 : 1);
    return GetRewardInfoByID(game, reward.product, FormatText("充值金额%s%%", percent), "的");
}

// The first places of the weekly charging are paid in money too, which is in no table.
std::string money(std::int32_t kind, std::int32_t rank)
{
    if (kind != ENUM::RANKTYPE::KF_WEEK_CHONG_ZHI || rank > 3)
        return "";
    constexpr std::int32_t percent[] = {30, 15, 5};
    return FormatText("充值金额%d%%的现金,", percent[rank - 1]);
}

std::string places(std::int32_t kind, const prop_data::RankBand& band, bool isLast)
{
    if (kind == ladderRewards && isLast)
        return "千名以后：奖励";
    if (band.StartRank == band.EndRank)
        return FormatText("第%d名：奖励", band.StartRank);
    return FormatText("第%d至%d名：奖励", band.StartRank, band.EndRank);
}

} // namespace

std::vector<RankRewardRow> RankRewardJsonHandle(Game& game, std::int32_t kind)
{
    const auto* rows = game.GlobalUserItem.szCurList.prop_rank_reward.find(kind);
    if (!rows)
        return {};
    std::vector<RankRewardRow> rewards;
    const std::vector<prop_data::RankBand> bands = prop_data::RankBands(kind, *rows);
    for (const prop_data::RankBand& band : bands) {
        std::string text = money(kind, band.StartRank);
        for (const prop_data::RankReward& reward : band.row->reward)
            text += rewardText(game, reward) + ",";
        const std::string description = places(kind, band, &band == &bands.back()) + text;
        rewards.push_back({band.StartRank, band.EndRank, text, description});
    }
    return rewards;
}
