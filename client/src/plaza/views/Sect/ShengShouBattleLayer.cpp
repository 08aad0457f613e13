/*
 * Lists the beasts of prop_saint with their skills and starts a fight against the one that is
 * touched. TouchBeast decides by the sect data in the store whether the fight is free, has its
 * price or is refused, and Challenge then launches the battle. The timer in challenge marks a free
 * fight that was asked for but has not begun; while it runs, neither another touch nor leaving the
 * screen is let through.
 */
#include "client/src/plaza/views/Sect/ShengShouBattleLayer.h"

#include "base/src/app/views/PopWait.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Sect.h"
#include "client/src/network/messages/Session.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/XianMenData.h"
#include "client/src/plaza/views/Battle/BattleLayer.h"
#include "client/src/plaza/views/Beasts/BeastSkills.h"
#include "client/src/prop_data/prop_saint.h"

namespace {

constexpr std::string_view waiting = "正在获取信息，请稍后...";

}

void ShengShouBattleLayer::onEnter()
{
    PlazaViewBase::onEnter();
    // When the server reports an error, the fight may not come, so the mark is lifted at once and
    // the player can try again or leave.
    Hear<s2c_error>([this] { game.appdf.scheduler.stop(challenge); });
    ShowMenu({}, [this] {
        Menu menu;
        for (const auto& [type, beast] : game.GlobalUserItem.szCurList.prop_saint.rows()) {
            menu.push_back({beast.stage_name + "圣兽，上滑挑战", [this, type = type] { TouchBeast(type); }});
            for (const std::string& skill : BeastSkills(game, beast.wave_group_1))
                menu.push_back({skill});
        }
        return menu;
    });
}

void ShengShouBattleLayer::TouchBeast(std::int32_t type)
{
    const XianMenData& sect = game.DataCoreHandle.XianMenData;
    if (sect.club_id == 0)
        return showToast(game, "掌控者，没加入仙门，不能挑战圣兽。");
    if (!challenge.expired())
        return showToast(game, waiting);
    // No beast has been fought today. The timer does nothing when it ends: it serves as a mark
    // that goes out by itself after PopWait::longest, if neither an error nor onActive has stopped
    // it before. It is set before the request, so a quick second touch already finds it.
    if (sect.saint_type == 0) {
        challenge = after(PopWait::longest, [] {});
        return Challenge(type, noWait);
    }
    // The same beast again costs 50 XIANSHI, and the request goes out only through AskToSpend. The
    // amount stands in the question and in the price, so both must change together.
    if (sect.saint_type == type)
        return AskToSpend(*this, "今天已经挑战过了，再次挑战需花费50仙石。", {ENUM::OPEARTTYPE::XIANSHI, 50},
                          [this, type] { Challenge(type, waiting); });
    // The stored type may have no row in the table; the name is then left empty.
    const prop_data::SaintRow* fought = game.GlobalUserItem.szCurList.prop_saint.find(sect.saint_type);
    showToast(game, FormatText("今天你已经挑战了%s圣兽，无法挑战其他圣兽。", fought ? fought->stage_name : ""));
}

// Who left now would not be in the fight that the server begins.
void ShengShouBattleLayer::OnSlidedDown(double focusX, double focusY, int fingers)
{
    if (!challenge.expired())
        showToast(game, waiting);
    else
        PlazaViewBase::OnSlidedDown(focusX, focusY, fingers);
}

void ShengShouBattleLayer::Challenge(std::int32_t type, std::string_view wait)
{
    const std::string name = game.GlobalUserItem.szCurList.prop_saint.rows().at(type).stage_name;
    LaunchBattle(*this, c2s_club_battle_saint{type},
                 {.type = BattleType::XianMen, .EnemyName = name, .MasterName = "你", .saint_type = type}, wait);
}
