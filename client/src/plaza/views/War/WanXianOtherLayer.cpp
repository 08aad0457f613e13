/*
 * Tells the player how the war stands for him and his sect, and offers the ranking and the ways
 * back. The status text is put together from the field (points, chart, effects) and from the ranks
 * each time the menu is built. Returning to the map closes this screen alone; leaving the field
 * closes the map under it. Those who may manage the war also get its orders.
 */
#include "client/src/plaza/views/War/WanXianOtherLayer.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/AccountRights.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/WanXianData.h"
#include "client/src/plaza/views/Rankings/RankPagesLayer.h"
#include "client/src/plaza/views/War/WarOrders.h"

#include <cmath>

namespace {

// Empty for other charts, and for 0, which stands for carrying none.
std::string_view effectOf(std::int32_t chart)
{
    using enum SectWarFlagRecord::Type;
    return chart == YellowRiver ? "击败对手后对手得分减半" : chart == Wanxian ? "“每120秒额外获得5分" : "";
}

// What strengthens the player, and what weakens him.
std::string effects(const WarField& field)
{
    constexpr std::int32_t halved = 50;
    const std::int32_t own = field.OwnID();
    const SectWarFlagRecord *mark = field.GetCurIsMark(own), *chart = field.ChartOf(own);
    std::string text(effectOf(chart ? chart->type : 0));
    std::int32_t attack = 0;
    // Charts that mates carry work for him too; his own is skipped, as its effect is already in
    // the text. A mate's Zhuxian helps only while he carries nothing himself, and a second one
    // adds nothing, because the value is set and not added.
    for (const auto& [flag_id, flag] : field.MarkInfo) {
        if (flag.role_id == own || !field.IsMate(flag.role_id))
            continue;
        if (flag.type == SectWarFlagRecord::YellowRiver)
            text += effectOf(flag.type);
        else if (flag.type == SectWarFlagRecord::Zhuxian && !mark)
            attack = 50;
    }
    if (const std::int32_t share = OrbShare(field.bonus); !mark && share > 0) {
        attack += share;
        text += FormatText("双攻加%d", std::floor(field.super_hero_atk * share / 1000));
    }
    // Both sources are told as one sum: 50 from a mate's chart and an orb share of 20 give 70%.
    if (attack > 0)
        text += FormatText("双攻加%d%%", attack);
    if (field.score_multi == halved)
        text += "获得积分减半";
    return text.empty() ? "无" : text;
}

std::string statusText(const WanXianData& war)
{
    const SectWarFlagRecord* chart = war.Field.ChartOf(war.Field.OwnID());
    std::string text = FormatText("掌控者，当前你个人获得%s战场积分", war.Field.score);
    if (chart)
        text += FormatText("，已拾取%s", GetPointNameByType(chart->type));
    text += "，已附加状态：" + effects(war.Field);
    // A rank of 0 means that he has no place yet, so it is left out; the sect's rank below is
    // treated alike.
    if (war.Ranks.role_rank > 0)
        text += FormatText("，在所有掌控者之中你排名第%d名", war.Ranks.role_rank);
    text += FormatText("，你的仙门当前获得%s战场积分", war.Ranks.club_score);
    if (war.Ranks.club_rank > 0)
        text += FormatText("，仙门排名第%d", war.Ranks.club_rank);
    return text;
}

} // namespace

void WanXianOtherLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({}, [this] {
        Menu menu{
            {statusText(game.DataCoreHandle.WanXianData), {}, 1},
            {"查看当前排行", [this] { OpenRanking(*this, ENUM::RANKTYPE::XIANMENRank1); }},
            {"返回战场地图", [this] { RemoveSelfEx(); }},
            {"退出战场", [this] { LeaveField(); }},
        };
        // Without the right the menu ends here, so closing the field is not offered.
        if (!HasRight(game, AccountRight::ManageWar))
            return menu;
        for (const MenuEntry& order : WarOrders(game))
            menu.push_back(order);
        menu.push_back(WarOrder(game, "关闭战场", 6));
        menu.push_back(WarModes(game));
        return menu;
    });
}

// Needs the map as this screen's parent: the cast to a reference throws std::bad_cast if the
// parent is no ViewBase.
void WanXianOtherLayer::LeaveField()
{
    // The map closes, and this screen with it.
    dynamic_cast<ViewBase&>(*parent()).ReturnToOpener();
}
