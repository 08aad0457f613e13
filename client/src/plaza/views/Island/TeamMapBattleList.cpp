#include "client/src/plaza/views/Island/TeamMapBattleList.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Battle.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/TeamMapBattleData.h"
#include "client/src/plaza/views/Island/TeamMainLayer.h"

#include <algorithm>

TeamMapBattleList::TeamMapBattleList(Game& game, std::vector<s2c_team_map_list> teams)
    : PlazaViewBase(game), teams(std::move(teams))
{
    std::ranges::stable_sort(this->teams, std::greater{}, &s2c_team_map_list::power);
}

void TeamMapBattleList::onEnter()
{
    PlazaViewBase::onEnter();
    const auto isOpen = [&battle = game.DataCoreHandle.TeamMapBattle] {
        return battle.TimeToOpening() < 0 && battle.TimeToClose() > 0;
    };
    ShowMenu({.Num_H = isOpen() ? 11 : 10}, [this, isOpen] {
        constexpr std::int64_t time = -1;
        const std::int64_t left = game.DataCoreHandle.TeamMapBattle.TimeToClose();
        Menu menu{When(isOpen(), {"距战场关闭时间还剩:" + yl::secondsToTime(left), {}, time})};
        for (const s2c_team_map_list& team : teams)
            menu.push_back(Entry(team));
        return menu;
    });
}

MenuEntry TeamMapBattleList::Entry(const s2c_team_map_list& team)
{
    const TeamRecord* own = islandTeam.team(game);
    if (!own)
        return {team.nickname, {}, team.team_id};
    MenuEntry entry{FormatText("队长:%s等级:%s级,总积分：%s ，可被抢夺积分：%s", team.nickname, team.level, team.power,
                               team.gender),
                    {},
                    team.team_id};
    if (!islandTeam.isLeader(game))
        return entry;
    if (team.team_id == own->team_id) {
        entry.callback = [this, team] { showToast(game, FormatText("掌控者您当前的积分是：%s", team.power)); };
    } else {
        *entry.name += ", 上滑挑战";
        entry.callback = [this, team] { TouchChallenge(team); };
    }
    return entry;
}

// Once the fight has begun there is nothing more to do here: the team walks on after it.
void TeamMapBattleList::TouchChallenge(const s2c_team_map_list& team)
{
    AskToConfirm(*this, FormatText("确定向%s发起挑战?", team.nickname), [this, team_id = team.team_id] {
        Request<s2c_battle_start>(c2s_team_map_battle{team_id}, "发起挑战，请稍后...", [this] { removeFromParent(); });
    });
}
