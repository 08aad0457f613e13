/*
 * Puts into words what an operation on an item has brought. The amounts are computed from the
 * tables and the number used, while levels and stamina are read from the current game data, so
 * ItemResult belongs after the server's reply. What was in a chest cannot be computed and is
 * passed in as text.
 */
#include "client/src/plaza/views/Bag/ItemResult.h"

#include "client/src/common/Format.h"
#include "client/src/network/messages/Possessions.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Cultivation.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/prop_data/prop_item.h"
#include "client/src/prop_data/prop_item_effect.h"

#include <algorithm>
#include <utility>

using namespace ENUM::OPEARTTYPE;

namespace {

// What all these packs together hold.
std::vector<RewardEntry> inPacks(const szCurList& tables, std::int32_t pack, std::int64_t num)
{
    const auto* contents = prop_data::find(tables.prop_item_effect->giftBag, pack);
    // A copy, since the multiplication below must not touch the table. An unknown pack gives an
    // empty list.
    std::vector<RewardEntry> all = contents ? *contents : std::vector<RewardEntry>{};
    for (RewardEntry& entry : all)
        entry.num *= num;
    return all;
}

// So much of a product comes out of one item.
std::int64_t yieldOf(const szCurList& tables, std::int32_t decomposition, std::int32_t product)
{
    const prop_data::DecomposeRow* row = prop_data::find(tables.prop_item_effect->decompose, decomposition);
    // An absent product gives the length of the list as its place, which the next line turns into
    // 0. With products 7 and 9 yielding 2 and 5, asking for 9 gives 5, and asking for 8 gives
    // place 2 and so 0.
    const auto place = row ? std::ranges::find(row->product, product) - row->product.begin() : 0;
    return row && place < std::ssize(row->num) ? row->num[static_cast<std::size_t>(place)] : 0;
}

std::string fed(const Game& game, std::int32_t hero_id, std::int64_t experience)
{
    const HeroRecord* hero = game.DataCoreHandle.Heroes.GetHeroByID(hero_id);
    if (!hero)
        return {};
    const std::string text = FormatText("，%s的经验增加了%d", hero->name, experience);
    // The new level is mentioned only while this flag is set; it is read here, not cleared.
    if (!game.DataCoreHandle.HeroLeverChangeFlag)
        return text;
    return text + FormatText("。\n恭喜，你的英杰%s升级了，当前等级：%d", hero->name, hero->Lever);
}

} // namespace

std::string ItemResult(Game& game, const c2s_use_item& done, const std::string& contents)
{
    const szCurList& tables = game.GlobalUserItem.szCurList;
    // The name comes from the table and not from the bag, where the item may be used up by now.
    const prop_data::ItemRow* item = tables.prop_item.find(done.item_id);
    if (!item)
        return {};
    // Widened to 64 bits here, so that the products below are not computed in 32.
    const std::int64_t num = done.num;
    const std::int32_t parameter = yl::getEffectValue(tables, done.item_id, done.effect).value_or(0);
    const std::string used = FormatText("成功使用%d%s%s", num, item->quantifier, item->name);
    const auto found = [&used](const std::string& all) { return all.empty() ? used : used + "，你获得了：" + all; };
    switch (done.effect) {
    case ADDUSEREXP:
        // The exchange empties the description as it is told, so a rise in level is not announced
        // again with the next item.
        return used + FormatText("，你的个人经验增加了%d。", num * parameter) +
               std::exchange(game.DataCoreHandle.UserLeverChangeDescription, {});
    case ADDHEROEXP:
        return used + fed(game, done.target, num * parameter);
    case ADDTILI:
        return used + FormatText("，你的体力增加了%d点，当前体力：%d", num * parameter, game.GlobalUserItem.TiLi.cur);
    case BOX:
        return found(contents);
    case GIFTBAG:
        return found(GetRewardInfo(game, inPacks(tables, parameter, num)));
    case CHANGE:
        return "转换成功，获得：" + GetRewardInfoByID(game, done.target, num);
    case DECOMPOSE:
        // Decomposing 3 items that yield 5 each is told as 15.
        return "分解成功，获得：" + GetRewardInfo(game, {{done.target, num * yieldOf(tables, parameter, done.target)}});
    case SELLOUT:
        return FormatText("出售成功，获得：%d灵石", num * item->price);
    // Other effects have no sentence here, and the caller gets an empty text.
    default:
        return {};
    }
}
