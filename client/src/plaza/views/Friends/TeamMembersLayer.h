#pragma once

#include "client/src/plaza/store/TeamDataHandle.h"
#include "client/src/plaza/views/Friends/PeopleLayer.h"

// A kind of team: where the player's own one is kept, and how a screen asks the server to change it. The change comes
// back as the team itself.
struct TeamKind {
    TeamRecord* (*team)(const Game& game); // null while he has none
    // Another one into the player's team, or himself into another.
    void (*join)(PlazaViewBase& screen, std::int32_t team_id, std::int32_t role_id);
    void (*leave)(PlazaViewBase& screen, std::int32_t role_id); // `all` dissolves the team
    void (*exchange)(PlazaViewBase& screen, std::int32_t leader);
    bool isLeftFromMembers = false; // the list of members ends with the way out of the team

    static constexpr std::int32_t all = -1;
    bool isLeader(const Game& game) const;
};

// Those with whom the player is in a team, the leader first. He can do something with the others if he leads them.
class TeamMembersLayer final : public PlazaViewBase {
public:
    TeamMembersLayer(Game& game, const TeamKind& kind) : PlazaViewBase(game), kind(kind) {}

    void onEnter() override;

private:
    Menu Entries();
    Menu Operations(const TeamMemberRecord& member);

    const TeamKind& kind;
};

// "解散队伍" or "退出队伍", which asks first. `then` follows once the player has agreed.
MenuEntry LeaveTeamEntry(PlazaViewBase& screen, const TeamKind& kind, std::function<void()> then = {});

// Whoever has got into a team, or out of it, is back at the menu: what he was reading there is for others.
void CloseTeamLists(Node& menu);

// Who wants to join the team that the player leads. A slide up takes somebody in.
PeopleKind TeamApplicants(Game& game, const TeamKind& kind);
// Teams, by their leaders. `hint` is what a slide up does.
PeopleKind TeamList(const TeamKind& kind, std::string whenEmpty, std::string hint = "\n上滑申请加入");
