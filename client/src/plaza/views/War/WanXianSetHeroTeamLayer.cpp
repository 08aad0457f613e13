/*
 * Lists the sect's teams and serves two purposes, told apart by whether `choose` was given.
 * Without it a touch opens the team, where it can be dissolved, and new teams can be added; with
 * it a touch only hands the team's id to the caller. The teams are read from the store and not
 * requested here, so they have to be fetched before this screen opens.
 */
#include "client/src/plaza/views/War/WanXianSetHeroTeamLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/rules/yl/WeekWindow.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/WanXianData.h"
#include "client/src/plaza/store/XianMenData.h"
#include "client/src/plaza/views/War/WanXianBattleListLayer.h"
#include "client/src/plaza/views/War/WarTeamEntries.h"

namespace {

constexpr const char* locked = "掌控者，万仙阵大战已经开始无法编队";

// Teams are locked on Saturday from 21:50, ten minutes before the war, until 23:00.
bool isLocked(const Game& game)
{
    constexpr std::int32_t saturday = 6;
    return yl::IsWithin(game.DataCoreHandle.time(), {saturday, 21, 50}, {saturday, 23});
}

std::string teamText(const Game& game, const SectWarTeamRecord& team)
{
    const WarTeams& teams = game.DataCoreHandle.WanXianData.Teams;
    std::string text = FormatText("第%d队：", team.team_id + 1);
    // Ids without a hero in the store are passed over, so a team may be read with fewer names than
    // places.
    for (const std::int64_t id : team.team)
        if (const HeroRecord* hero = teams.getHeroData1(id))
            text += FormatText("%d级%s，", hero->Lever, hero->name);
    const std::string owner = OwnerName(game, team.role_id);
    return text + FormatText("队长：%s，队伍总战力：%s，上滑操作", owner.empty() ? "空" : owner, teams.PowerOf(team));
}

} // namespace

void WanXianSetHeroTeamLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({}, [this] {
        Menu menu;
        for (const SectWarTeamRecord& team : game.DataCoreHandle.WanXianData.Teams.MyTeamData())
            menu.push_back({teamText(game, team), [this, id = team.team_id] { TouchTeam(id); }, team.team_id + 1});
        menu.push_back(When(!choose, {"增加新的参战队伍", [this] { TouchAdd(); }}));
        return menu;
    });
}

void WanXianSetHeroTeamLayer::TouchTeam(std::int32_t team_id)
{
    // Asked at the touch, because the screen may have been open since before the lock; it holds
    // for choosing too.
    if (isLocked(game))
        showToast(game, locked);
    else if (choose)
        choose(*this, team_id);
    else
        Open<WanXianBattleListLayer>(team_id, WanXianBattleListLayer::May::Dissolve);
}

void WanXianSetHeroTeamLayer::TouchAdd()
{
    const WarTeams& teams = game.DataCoreHandle.WanXianData.Teams;
    // Half the members, rounded up: 5 members may have 3 teams, 4 have 2, and a single one has 1.
    const std::int32_t members = game.DataCoreHandle.XianMenData.num, most = (members + 1) / 2;
    if (teams.MyTeamCount() >= most)
        return showToast(game,
                         FormatText("你的仙门当前有%d名成员，最多可增加%d只参战队伍，吸纳更多掌控者加入仙门后可以再次"
                                    "增加参战队伍数量",
                                    members, most));
    if (!teams.HasHeroes())
        return showToast(game, "你的仙门当前没有成员贡献英杰");
    if (isLocked(game))
        return showToast(game, locked);
    // A new team starts without heroes, under an id from getTeamID.
    Open<SelectArryLayer>(WarLineUp({}, teams.getTeamID(), WarHeroes::Free));
}
