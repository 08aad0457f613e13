#include "client/src/plaza/store/Reward.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/BagDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/prop_data/prop_item.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

namespace {

using namespace ENUM::OPEARTTYPE;

struct Name {
    std::int32_t id;
    std::string_view name;
};

constexpr std::array<Name, 4> beforeAmount{{
    {ADDUSEREXP, "个人经验加"},
    {ADDHEROEXP, "英杰经验加"},
    {ADDTILI, "体力加"},
    {FREEVISITCOUNT, "免费拜访次数加"},
}};

constexpr std::array<Name, 9> afterAmount{{
    {YUANBAO, "元宝"},
    {XIANSHI, "仙石"},
    {LINGSHI, "灵石"},
    {JINGJIJIFEN, "竞技积分"},
    {QIYUN, "气运"},
    {LBSP, "灵宝碎片"},
    {TIANMINGJIFEN, "天命积分"},
    {FANLI, "返利金"},
    {YUCUN, "预存金"},
}};

} // namespace

std::string GetRewardInfoByID(Game& game, std::int32_t id, const FormatValue& num, std::string_view quantifier)
{
    if (const auto found = std::ranges::find(beforeAmount, id, &Name::id); found != beforeAmount.end())
        return std::string(found->name) + num.Text();
    if (const auto found = std::ranges::find(afterAmount, id, &Name::id); found != afterAmount.end())
        return num.Text() + std::string(found->name);
    const prop_data::ItemRow* item = game.GlobalUserItem.szCurList.prop_item.find(id);
    if (!item) {
        game.platform.log(fmt::format("no fond item by id {}", id));
        return {};
    }
    if (item->type == ENUM::BAGTYPE::CARDSTYPE)
        return yl::transferBoundry(item->level) + item->name;
    return num.Text() + std::string(quantifier.empty() ? item->quantifier : quantifier) + item->name;
}

std::string GetRewardInfo(Game& game, const std::vector<RewardEntry>& rewards)
{
    std::string text;
    for (const RewardEntry& reward : rewards)
        text += GetRewardInfoByID(game, reward.product, reward.num) + ",";
    return text;
}

std::string GetNameByID(const Game& game, std::int32_t id)
{
    const auto found = std::ranges::find(afterAmount, id, &Name::id);
    return found != afterAmount.end() ? std::string(found->name) : yl::ItemName(game.GlobalUserItem.szCurList, id, "");
}

std::int64_t NumOwned(const Game& game, std::int32_t id)
{
    const GlobalUserItem& role = game.GlobalUserItem;
    switch (id) {
    case YUANBAO:
        return role.GetYuanBao();
    case XIANSHI:
        return role.XianShi;
    case LINGSHI:
        return static_cast<std::int64_t>(role.LingShi);
    case JINGJIJIFEN:
        return role.jjjf;
    case QIYUN:
        return role.QiYun;
    case LBSP:
        return role.lbsp;
    default:
        return game.DataCoreHandle.Bag.NumOf(id);
    }
}
