#include "client/src/plaza/views/Friends/TeamMembersLayer.h"

#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/store/GlobalUserItem.h"

#include <algorithm>
#include <cmath>

bool TeamKind::isLeader(const Game& game) const
{
    const TeamRecord* own = team(game);
    return own && own->leader == game.GlobalUserItem.role_id;
}

void TeamMembersLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowMenu({.Num_H = 7}, [this] { return Entries(); });
}

Menu TeamMembersLayer::Entries()
{
    const TeamRecord* team = kind.team(game);
    if (!team)
        return {};
    std::vector<TeamMemberRecord> members = team->members;
    std::ranges::stable_partition(members, [team](const auto& member) { return member.role_id == team->leader; });
    Menu menu;
    for (const TeamMemberRecord& member : members) {
        FriendEntry person = PersonOf(member);
        person.power = std::trunc(person.power);
        const std::string_view rank = member.role_id == team->leader ? "队长:" : "队员:";
        menu.push_back({std::string(rank) + PersonAndState(person), {}, member.role_id});
        if (kind.isLeader(game) && member.role_id != team->leader)
            menu.back().callback = [this, member] {
                ShowSubMenu({.Num_H = 7}, [this, member] { return Operations(member); });
            };
    }
    if (kind.isLeftFromMembers)
        menu.push_back(LeaveTeamEntry(*this, kind, [this] { RemoveSelfEx(); }));
    return menu;
}

Menu TeamMembersLayer::Operations(const TeamMemberRecord& member)
{
    const TeamRecord* team = kind.team(game);
    if (!team || std::ranges::count(team->members, member.role_id, &TeamMemberRecord::role_id) == 0)
        return {};
    // The player doesn't wait for the server to see what he has decided.
    const auto exchange = [this, member] {
        if (!kind.isLeader(game))
            return;
        AskToConfirm(*this, "确认移交给" + member.nickname, [this, member] {
            kind.exchange(*this, member.role_id);
            if (TeamRecord* led = kind.team(game))
                led->leader = member.role_id;
        });
    };
    const auto remove = [this, member] {
        AskToConfirm(*this, "确认请离" + member.nickname, [this, member] {
            kind.leave(*this, member.role_id);
            if (TeamRecord* left = kind.team(game))
                std::erase_if(left->members, [&](const auto& other) { return other.role_id == member.role_id; });
            RenewMenu();
        });
    };
    return {{"队长转移", exchange}, {"请离队伍", remove}, {"返回", [this] { LeaveMenu(); }}};
}

MenuEntry LeaveTeamEntry(PlazaViewBase& screen, const TeamKind& kind, std::function<void()> then)
{
    const bool isLeader = kind.isLeader(screen.game);
    const std::string name = isLeader ? "解散队伍" : "退出队伍";
    const std::int32_t who = isLeader ? TeamKind::all : screen.game.GlobalUserItem.role_id;
    const auto leave = [&screen, &kind, who, then = std::move(then)] {
        kind.leave(screen, who);
        if (then)
            then();
    };
    return {name, [&screen, name, leave] { AskToConfirm(screen, "确认" + name + "?", leave); }};
}

void CloseTeamLists(Node& menu)
{
    const auto isList = [](const std::unique_ptr<Node>& child) {
        return dynamic_cast<const PeopleLayer*>(child.get()) || dynamic_cast<const TeamMembersLayer*>(child.get());
    };
    if (const auto list = std::ranges::find_if(menu.children(), isList); list != menu.children().end())
        (*list)->removeFromParent();
}

PeopleKind TeamApplicants(Game& game, const TeamKind& kind)
{
    const auto people = [&game, &kind] {
        People applicants;
        if (const TeamRecord* team = kind.team(game))
            std::ranges::transform(team->applylist, std::back_inserter(applicants), PersonOf<TeamMemberRecord>);
        return applicants;
    };
    const auto accept = [&kind](PeopleLayer& list, const FriendEntry& person) {
        if (const TeamRecord* team = kind.team(list.game))
            kind.join(list, team->team_id, person.role_id);
    };
    return {.people = people,
            .whenEmpty = "没有申请列表",
            .text = [](const FriendEntry& person) { return PersonAndState(person) + "\n上滑同意加入"; },
            .touch = accept};
}

PeopleKind TeamList(const TeamKind& kind, std::string whenEmpty, std::string hint)
{
    return {
        .people = {},
        .whenEmpty = std::move(whenEmpty),
        .text = [hint = std::move(hint)](const FriendEntry& leader) { return "队长:" + PersonAndState(leader) + hint; },
        .touch =
            [&kind](PeopleLayer& list, const FriendEntry& leader) {
                kind.join(list, leader.role_id, list.game.GlobalUserItem.role_id);
            }};
}
