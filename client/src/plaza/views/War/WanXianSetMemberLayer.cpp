/*
 * Settles which member leads which team in the war. Assigning runs through several screens:
 * TouchAssign opens the team list, the chosen team leads to ShowMembers, and the chosen member is
 * sent to the server as the team's owner. Dismissing sends the same message with nobody as owner.
 * Both end in FlushLayer, which fetches the teams again before the entry is read, since the lists
 * here come from the store.
 */
#include "client/src/plaza/views/War/WanXianSetMemberLayer.h"

#include "base/src/app/SpeecherEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/PersonCodes.h"
#include "client/src/network/messages/Sect.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/WanXianData.h"
#include "client/src/plaza/views/Sect/XianMenMemberLayer.h"
#include "client/src/plaza/views/War/WanXianBattleListLayer.h"
#include "client/src/plaza/views/War/WanXianSetHeroTeamLayer.h"
#include "client/src/plaza/views/War/WarTeamEntries.h"

#include <algorithm>
#include <iterator>

namespace {

constexpr std::string_view noTeamLeft = "没有可以安排的队伍";

// Also true when the sect has no teams at all, as 0 >= 0; the player then hears that none is left.
bool allAreLed(const Game& game)
{
    const WarTeams& teams = game.DataCoreHandle.WanXianData.Teams;
    return std::ssize(teams.ThisJoinMember()) >= teams.MyTeamCount();
}

// As long as the war lasts its members stay.
std::function<void()> unlessLocked(Game& game, std::function<void()> touch)
{
    // The hour is checked at the touch and not when the menu is built, so a menu opened before the
    // war is locked as well.
    return [&game, touch = std::move(touch)] {
        constexpr std::int32_t begin = 22;
        if (IsWarEvening(game, begin))
            showToast(game, "掌控者，万仙阵大战已经开始无法设置成员");
        else
            touch();
    };
}

} // namespace

void WanXianSetMemberLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({}, [this] {
        const WarTeams& teams = game.DataCoreHandle.WanXianData.Teams;
        Menu menu;
        for (const SectWarTeamRecord& team : teams.ThisJoinMember()) {
            // Copied, because the touches run long after the loop's team is gone.
            const std::int32_t id = team.team_id;
            const auto show = [this, id] { Open<WanXianBattleListLayer>(id, WanXianBattleListLayer::May::Look); };
            // Two keys for each team keep its entries apart from the others: team 0 has 1 and 2,
            // team 1 has 3 and 4.
            menu.push_back({FormatText("%s，已设置为本期参战成员，控制第%d队，队伍总战力：%s，上滑查看详细",
                                       OwnerName(game, team.role_id), id + 1, teams.PowerOf(team)),
                            unlessLocked(game, show), 2 * id + 1});
            menu.push_back({"取消参战资格", unlessLocked(game, [this, id] { TouchDismiss(id); }), 2 * id + 2});
            menu.back().isPart = true;
        }
        menu.push_back({"指定参战成员", unlessLocked(game, [this] { TouchAssign(); })});
        return menu;
    });
}

void WanXianSetMemberLayer::TouchDismiss(std::int32_t team_id)
{
    const std::int32_t owner = game.DataCoreHandle.WanXianData.Teams.TeamOf(team_id)->role_id;
    const auto tell = [this] {
        showToast(game, "取消参战成功");
        FlushLayer();
    };
    AskToConfirm(*this, FormatText("确认要取消%s的参战资格吗？", OwnerName(game, owner)), [this, team_id, tell] {
        // The server answers with the same success code whether an owner is set or taken away, so
        // the toast is chosen by the caller.
        Request(c2s_club_set_team_owner{.team_id = team_id, .role_id = nobody}, submitting,
                {{ENUM::MESSAGECODE::CanceTeamSuccess, tell}});
    });
}

void WanXianSetMemberLayer::TouchAssign()
{
    const auto choose = [this](PlazaViewBase& teams, std::int32_t team_id) { ShowMembers(teams, team_id); };
    // Fetched anew first, because allAreLed judges by the teams in the store.
    AskForWarTeams(*this, [this, choose] {
        if (allAreLed(game))
            showToast(game, noTeamLeft);
        else
            Open<WanXianSetHeroTeamLayer>(choose);
    });
}

void WanXianSetMemberLayer::ShowMembers(PlazaViewBase& teams, std::int32_t team_id)
{
    const auto tell = [this, &teams] {
        // From here on `teams` must not be used; what follows needs only this screen.
        teams.removeFromParent(); // and the members with it
        showToast(game, "成员参战成功");
        FlushLayer();
    };
    const auto choose = [&teams, team_id, tell](const s2c_club_member& member) {
        teams.Request(c2s_club_set_team_owner{.team_id = team_id, .role_id = member.role_id}, submitting,
                      {{ENUM::MESSAGECODE::CanceTeamSuccess, tell}});
    };
    const auto show = [this, &teams, choose](const Received<s2c_club_member>& members) {
        // Members who already lead a team are left out, so nobody is offered a second one: of 11,
        // 12 and 13, with 12 leading, 11 and 13 remain.
        const std::vector<SectWarTeamRecord> led = game.DataCoreHandle.WanXianData.Teams.ThisJoinMember();
        std::vector<s2c_club_member> free;
        std::ranges::copy_if(members, std::back_inserter(free), [&led](const s2c_club_member& member) {
            return std::ranges::find(led, member.role_id, &SectWarTeamRecord::role_id) == led.end();
        });
        teams.Open<XianMenMemberLayer>(std::move(free), choose);
    };
    teams.Request<s2c_club_member>(c2s_club_member{}, "正在获取数据，请稍后...", show);
}

void WanXianSetMemberLayer::FlushLayer()
{
    AskForWarTeams(*this, [this] {
        if (allAreLed(game))
            game.SpeecherEngine.speak_append(noTeamLeft);
        TellEntry(Speak::Append);
    });
}
