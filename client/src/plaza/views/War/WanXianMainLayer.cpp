/*
 * Offers the ways into the sect war: onto its field, to the members picked for it, to the player's
 * own heroes and to the ranking. EnterField is reached both from the menu and from the server's
 * notice that the war begins; the two differ only in the value handed to the map. The field,
 * members and heroes screens open from the answer to a request, not from the touch itself.
 */
#include "client/src/plaza/views/War/WanXianMainLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/PersonCodes.h"
#include "client/src/network/messages/Sect.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/AccountRights.h"
#include "client/src/plaza/views/Rankings/RankPagesLayer.h"
#include "client/src/plaza/views/War/WanXianMemberLayer.h"
#include "client/src/plaza/views/War/WanXianOnHerioListLayer.h"
#include "client/src/plaza/views/War/WarOrders.h"
#include "client/src/plaza/views/War/WarTeamEntries.h"

void WanXianMainLayer::onEnter()
{
    PlazaViewBase::onEnter();
    Hear<s2c_club_battle_notify>([this](const s2c_club_battle_notify& notice) {
        if (notice.type == s2c_club_battle_notify::Begins)
            EnterField(WanXianLayer::Begins::WithHim);
    });
    ShowMenu({}, [this] {
        Menu menu{
            {"进入万仙阵", [this] { EnterField(WanXianLayer::Begins::BeforeHim); }},
            {"查看本期仙门已指定的参战成员", [this] { TouchMembers(); }},
            {"提交参战英杰", [this] { TouchHeroes(); }},
            {"万仙大战仙门排行", [this] { OpenRanking(*this, ENUM::RANKTYPE::XIANMENRank2); }},
            {"万仙阵大战玩法说明，上滑复制："},
        };
        if (HasRight(game, AccountRight::ManageWar))
            for (const MenuEntry& order : WarOrders(game))
                menu.push_back(order);
        return menu;
    });
}

// Over whatever the player is looking at here: once the war has begun he is on its field.
void WanXianMainLayer::EnterField(WanXianLayer::Begins war)
{
    Request<s2c_club_battle_init>(c2s_club_battle_get_info{}, "正在提交数据，请稍后...", [this, war] {
        // The notice can come while he already walks the field for practice. The old map goes
        // first, or two would lie over each other.
        if (map)
            map->removeFromParent();
        map = Open<WanXianLayer>(war);
    });
}

// Fetches the teams first, then the sect's members, who are needed only to tell who is online.
void WanXianMainLayer::TouchMembers()
{
    const auto show = [this](const Received<s2c_club_member>& members) {
        std::set<std::int32_t> present;
        for (const s2c_club_member& member : members)
            if (member.online == online)
                present.insert(member.role_id);
        Open<WanXianMemberLayer>(std::move(present));
    };
    AskForWarTeams(*this, [this, show] { Request<s2c_club_member>(c2s_club_member{}, submitting, show); },
                   {{ENUM::MESSAGECODE::NullJoinXianMen, [this] { showToast(game, "没有参战成员"); }}});
}

void WanXianMainLayer::TouchHeroes()
{
    // A player without a sect gets this toast instead of the hero screen.
    const auto alone = [this] { showToast(game, "掌控者，没加入仙门，不能提交参战英杰。"); };
    Request<s2c_club_info>(
        c2s_club_info{}, submitting, [this] { Open<WanXianOnHerioListLayer>(); },
        ResultCodes{{ENUM::MESSAGECODE::NullJoinXianMen, alone}});
}

void WanXianMainLayer::OnSignleClick(double, double, int fingers)
{
    // Three fingers are a short way to the orders that also stand last in the menu.
    if (fingers == 3 && HasRight(game, AccountRight::ManageWar))
        createDlg(WarOrders(game), {});
}
