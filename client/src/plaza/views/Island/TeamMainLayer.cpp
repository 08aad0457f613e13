#include "client/src/plaza/views/Island/TeamMainLayer.h"

#include "client/src/network/PersonCodes.h"
#include "client/src/network/messages/Friends.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"

#include <utility>

namespace {

constexpr std::int32_t type = ENUM::RoleTeamType::Arean;
constexpr std::int32_t pageSize = 10;

// The server answers with the team. If it refuses, the team is as it was, whatever the player has been shown.
template <class Message>
void change(PlazaViewBase& screen, const Message& message, std::string_view wait = PlazaViewBase::noWait)
{
    const auto refused = [&game = screen.game] { game.NetMgr.send(c2s_team_my_info{type}); };
    screen.Request<s2c_team_my_info>(
        message, wait, [] {}, refused);
}

void withdraw(PeopleLayer& list, const FriendEntry& leader)
{
    list.game.NetMgr.send(c2s_team_unjoin{.team_type = type, .team_id = leader.role_id, .role_id = nobody});
}

void invite(PeopleLayer& list, const FriendEntry& person)
{
    list.game.NetMgr.send(c2s_team_invite{.team_type = type, .role_id = person.role_id});
}

void openFriends(PlazaViewBase& menu)
{
    const PeopleKind friends{
        .whenEmpty = "没有好友",
        .text = [](const FriendEntry& person) { return PersonAndState(person) + "\n上滑邀请请加入"; },
        .touch = invite};
    OpenPeoplePages<s2c_friend_list>(menu, "正在获取信息，请稍后...", friends, [](std::int32_t page) {
        return c2s_get_friend_list{.page = page, .page_size = pageSize};
    });
}

struct TeamsKind {
    std::int32_t type; // of c2s_team_list
    const char* whenEmpty;
    const char* hint;
};

constexpr TeamsKind open{0, "没有队伍", "\n上滑申请加入"};
constexpr TeamsKind appliedTo{1, "没有申请列表", "\n上滑取消"};
constexpr TeamsKind inviting{2, "没有邀请列表", "\n上滑同意加入"};

void openTeams(PlazaViewBase& menu, const TeamsKind& kind)
{
    constexpr std::int32_t anybody = -1;
    const std::int32_t role_id = &kind == &open ? anybody : menu.game.GlobalUserItem.role_id;
    PeopleKind teams = TeamList(islandTeam, kind.whenEmpty, kind.hint);
    if (&kind == &appliedTo)
        teams.touch = withdraw;
    OpenPeoplePages<s2c_team_list>(
        menu, "正在获取队伍信息，请稍后...", teams, [list = kind.type, role_id](std::int32_t page) {
            return c2s_team_list{
                .team_type = type, .type = list, .role_id = role_id, .page = page + 1, .page_size = pageSize};
        });
}

} // namespace

constexpr TeamKind islandTeam{
    .team = [](const Game& game) -> TeamRecord* {
        auto& teams = game.DataCoreHandle.Teams.MyTeamData;
        const auto team = teams.find(type);
        return team == teams.end() ? nullptr : &team->second;
    },
    .join =
        [](PlazaViewBase& screen, std::int32_t team_id, std::int32_t role_id) {
            change(screen, c2s_team_join{.team_type = type, .team_id = team_id, .role_id = role_id});
        },
    .leave =
        [](PlazaViewBase& screen, std::int32_t role_id) {
            const bool isOther = role_id != TeamKind::all && role_id != screen.game.GlobalUserItem.role_id;
            change(screen, c2s_team_leave{.team_type = type, .role_id = role_id},
                   isOther ? PlazaViewBase::noWait : "正在退出，请稍后...");
        },
    .exchange = [](PlazaViewBase& screen,
                   std::int32_t leader) { change(screen, c2s_team_exchange{.team_type = type, .role_id = leader}); },
};

void TeamMainLayer::onEnter()
{
    PlazaViewBase::onEnter();
    Hear<s2c_team_my_info>([this] {
        if (IsOutdated())
            CloseTeamLists(*this);
        if (isHearing())
            onActive();
    });
    ShowLayer();
}

void TeamMainLayer::onActive()
{
    if (IsOutdated())
        ShowLayer();
}

bool TeamMainLayer::IsOutdated() const
{
    return hadTeam != (islandTeam.team(game) != nullptr);
}

void TeamMainLayer::ShowLayer()
{
    hadTeam = islandTeam.team(game) != nullptr;
    ShowMenu({.Num_H = 7}, [this] {
        const bool isMember = islandTeam.team(game), isLeader = islandTeam.isLeader(game);
        const auto found = [this] {
            AskToConfirm(*this, "确认创建队伍?",
                         [this] { change(*this, c2s_team_create{type}, "正在创建队伍，请稍后..."); });
        };
        return Menu{
            When(isMember, {"队伍成员", [this] { Open<TeamMembersLayer>(islandTeam); }}),
            When(isLeader, {"申请列表", [this] { Open<PeopleLayer>(TeamApplicants(game, islandTeam)); }}),
            When(isLeader, {"邀请好友", [this] { openFriends(*this); }}),
            When(isMember, LeaveTeamEntry(*this, islandTeam)),
            When(!isMember, {"加入队伍", [this] { openTeams(*this, open); }}),
            When(!isMember, {"创建队伍", found}),
            When(!isMember, {"申请列表", [this] { openTeams(*this, appliedTo); }}),
            When(!isMember, {"邀请列表", [this] { openTeams(*this, inviting); }}),
        };
    });
}
