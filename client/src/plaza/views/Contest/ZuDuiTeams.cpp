/*
 * Ties the contest's teams to the shared team screens. contestTeam tells those screens where the
 * team is stored and how each change is asked for, and ZuDuiTeamEntries builds the menu that opens
 * them. Nothing here writes to the stored team: founding, joining, leaving and handing over all go
 * through change(), which sends a request and expects the team as the answer.
 */
#include "client/src/plaza/views/Contest/ZuDuiTeams.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/PersonCodes.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/ZuDuiData.h"

namespace {

// The server answers with the team. If it refuses, the team is as it was, whatever the player has been shown.
template <class Message>
void change(PlazaViewBase& screen, const Message& message)
{
    // Captures the game alone, so that asking for the team again needs nothing of the screen.
    const auto refused = [&game = screen.game] { game.NetMgr.send(c2s_arena_t_my_info{}); };
    screen.Request<s2c_arena_t_my_info>(
        message, PlazaViewBase::noWait, [] {}, refused);
}

void openTeams(PlazaViewBase& screen, std::string_view wait, std::int32_t role_id, const char* whenEmpty)
{
    // The list counts its pages from 0 and the request from 1: page 0 asks for page 1, page 3 for
    // page 4.
    const auto ask = [role_id](std::int32_t page) {
        return c2s_arena_t_team_list{.role_id = role_id, .page = page + 1, .page_size = 10};
    };
    OpenPeoplePages<s2c_arena_t_team_list>(screen, wait, TeamList(contestTeam, whenEmpty), ask);
}

void invite(PeopleLayer& list, const FriendEntry& person)
{
    // For a friend who is offline nothing is sent; the player is only told.
    if (person.online == online)
        list.game.NetMgr.send(c2s_arena_t_invite{person.role_id});
    else
        showToast(list.game, "对方当前不在线");
}

void openFriends(PlazaViewBase& screen)
{
    const auto open = [&screen] {
        if (!screen.isHearing())
            return; // he has gone on meanwhile
        // A function, not a list: each call copies the friends stored at that moment, so the layer
        // doesn't hang on to a list that a later answer replaces.
        const auto friends = [&game = screen.game] { return game.DataCoreHandle.Friends.FriendList; };
        const auto text = [](const FriendEntry& person) { return PersonAndState(person) + "\n上滑邀请请加入"; };
        screen.Open<PeopleLayer>(PeopleKind{.people = friends, .whenEmpty = "没有好友", .text = text, .touch = invite});
    };
    // The layer is opened by the answer and not by the touch, so that the friends are there when
    // it first asks for them.
    screen.Request<s2c_friend_list>(c2s_get_friend_list{}, PlazaViewBase::noWait, open);
}

} // namespace

constexpr TeamKind contestTeam{
    .team = [](const Game& game) -> TeamRecord* {
        ZuDuiData& team = game.DataCoreHandle.ZuDuiData;
        // Null stands for having no team, and a team_id of 0 or less means just that. The menu
        // below tests this pointer as a yes or no.
        return team.team_id > 0 ? &team : nullptr;
    },
    .join = [](PlazaViewBase& screen, std::int32_t team_id,
               std::int32_t role_id) { change(screen, c2s_arena_t_join{.team_id = team_id, .role_id = role_id}); },
    .leave = [](PlazaViewBase& screen, std::int32_t role_id) { change(screen, c2s_arena_t_leave{role_id}); },
    .exchange = [](PlazaViewBase& screen, std::int32_t leader) { change(screen, c2s_arena_t_exchange{leader}); },
    .isLeftFromMembers = true,
};

Menu ZuDuiTeamEntries(PlazaViewBase& screen)
{
    Game& game = screen.game;
    // Both are read once for the whole menu. They split it: without a team he can found or join
    // one and see his applications; with one he sees the members, and as leader also applicants
    // and friends to invite.
    const bool hasTeam = contestTeam.team(game), isLeader = contestTeam.isLeader(game);
    constexpr std::int32_t anybody = -1;
    return {
        When(hasTeam, {"队伍成员", [&screen] { screen.Open<TeamMembersLayer>(contestTeam); }}),
        When(isLeader, {"申请列表", [&screen] { screen.Open<PeopleLayer>(TeamApplicants(screen.game, contestTeam)); }}),
        When(isLeader, {"邀请好友", [&screen] { openFriends(screen); }}),
        When(!hasTeam, {"创建队伍", [&screen] { change(screen, c2s_arena_t_create{}); }}),
        When(!hasTeam,
             {"加入队伍", [&screen] { openTeams(screen, "正在获取队伍信息，请稍后...", anybody, "没有队伍"); }}),
        When(!hasTeam, {"申请列表",
                        [&screen] {
                            // The same list as for joining, but with his own role_id in place of
                            // anybody.
                            openTeams(screen, "正在获申请列表，请稍后...", screen.game.GlobalUserItem.role_id,
                                      "申请列表未空");
                        }}),
    };
}
