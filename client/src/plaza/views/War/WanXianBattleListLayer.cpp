#include "client/src/plaza/views/War/WanXianBattleListLayer.h"

#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/LangData.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/WanXianData.h"
#include "client/src/plaza/views/War/WarTeamEntries.h"

#include <algorithm>

void WanXianBattleListLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.whenEmpty = "没有英杰！"}, [this] {
        const WarTeams& teams = game.DataCoreHandle.WanXianData.Teams;
        const SectWarTeamRecord* team = teams.TeamOf(team_id);
        if (!team)
            return Menu{};
        Menu menu;
        for (std::size_t position = 0; position < team->team.size(); ++position) {
            const std::int64_t id = team->team[position];
            if (const HeroRecord* hero = teams.getHeroData1(id))
                menu.push_back({FormatText("%s：%s%s，所属掌控者：%s，战力：%s", LangData::POS_NAMES[position],
                                           yl::transferBoundry(hero->boundry), hero->name, OwnerName(game, OwnerOf(id)),
                                           hero->Power),
                                {},
                                id});
        }
        const bool isOwn = team->role_id == game.GlobalUserItem.role_id;
        menu.push_back(When(may == May::Dissolve, {"解散队伍", [this] { TouchDissolve(); }}));
        menu.push_back(When(may == May::ChangePositions && isOwn, {"修改英杰站位", [this] { TouchPositions(); }}));
        return menu;
    });
}

void WanXianBattleListLayer::TouchDissolve()
{
    const auto close = [this] {
        game.SoundEngine.playEffect("sound/operation/BattleField/SaveArraySuc.ogg");
        ReturnToOpener();
    };
    const auto renew = [this, close] {
        showToast(game, "解散成功");
        AskForWarTeams(*this, close);
    };
    AskToConfirm(*this, "确定要解散这只队伍重新编队吗？", [this, renew] {
        Request(c2s_club_set_team{.team_id = team_id}, submitting, {{ENUM::MESSAGECODE::SetClubTeamSuccess, renew}});
    });
}

void WanXianBattleListLayer::TouchPositions()
{
    const WarTeams& teams = game.DataCoreHandle.WanXianData.Teams;
    FormationRecord heroes = teams.TeamOf(team_id)->team;
    std::ranges::replace_if(
        heroes, [&teams](std::int64_t id) { return !teams.getHeroData1(id); }, 0);
    Open<SelectArryLayer>(WarLineUp(heroes, team_id, WarHeroes::OfOwnTeams, changed));
}
