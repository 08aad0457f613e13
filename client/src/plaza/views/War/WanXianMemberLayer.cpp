/*
 * Lists the teams that have a member to lead them, with his name, whether he is online and the
 * team's strength. The teams are read from the store when the list is built, but who is online
 * stays as it was when the screen opened.
 */
#include "client/src/plaza/views/War/WanXianMemberLayer.h"

#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/WanXianData.h"
#include "client/src/plaza/views/War/WanXianBattleListLayer.h"
#include "client/src/plaza/views/War/WarTeamEntries.h"

void WanXianMemberLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 10, .whenEmpty = "没有参战成员"}, [this] {
        const WarTeams& teams = game.DataCoreHandle.WanXianData.Teams;
        Menu menu;
        for (const SectWarTeamRecord& team : teams.ThisJoinMember()) {
            const auto show = [this, id = team.team_id] {
                // The last argument lets the team's screen close this list too. Team ids count
                // from zero: id 0 is spoken as team 1.
                Open<WanXianBattleListLayer>(id, WanXianBattleListLayer::May::ChangePositions,
                                             [this] { removeFromParent(); });
            };
            menu.push_back(
                {FormatText("%s，当前%s，控制第%d队，队伍总战力：%s，上华查看详细", OwnerName(game, team.role_id),
                            online.contains(team.role_id) ? "在线" : "离线", team.team_id + 1, teams.PowerOf(team)),
                 show, team.team_id + 1});
        }
        return menu;
    });
}
