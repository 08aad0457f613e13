#include "client/src/network/messages/Teams.h"
#include "client/src/plaza/rules/ENUM.h"
#include "practice/src/game/Island.h"
#include "practice/src/game/Members.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"

#include <algorithm>

// The teams that go to the island: who is in them, and what people do there by themselves.
namespace practice {

namespace {

constexpr std::int32_t type = ENUM::RoleTeamType::Arean;

void sendTeam(Player& player)
{
    World& world = player.world;
    if (const Team* team = islandTeamOf(world, player.role.role_id))
        player.send(s2c_team_my_info{.team_id = team->id,
                                     .team_type = type,
                                     .leader = team->leader,
                                     .members = memberRows(world, team->members),
                                     .applylist = memberRows(world, team->applicants)});
    else
        player.send(s2c_team_my_info{.team_type = type});
}

void tellTeam(World& world, const Team& team)
{
    for (Player& player : playersOf(world, team))
        sendTeam(player);
}

bool isOnIsland(const World& world, const Team& team)
{
    return world.shared.island.visits.contains(team.id);
}

// He takes back whatever else he had asked for. People never gather by themselves: a player who comes leads them.
bool join(World& world, Team& team, std::int32_t role_id)
{
    if (team.members.size() >= Team::size || isOnIsland(world, team) || islandTeamOf(world, role_id))
        return false;
    for (auto& [id, other] : world.shared.islandTeams) {
        std::erase(other.applicants, role_id);
        std::erase(other.invited, role_id);
    }
    team.members.push_back(role_id);
    if (findPerson(team.leader) && world.player(role_id))
        team.leader = role_id;
    tellTeam(world, team);
    return true;
}

// Null, and refused, if it has gathered.
Team* changeable(Player& player, Team* team)
{
    if (!team || !isOnIsland(player.world, *team))
        return team;
    player.refuse("集结后不能调整队伍");
    return nullptr;
}

void found(Player& player, const c2s_team_create&)
{
    const std::int32_t own = player.role.role_id;
    if (islandTeamOf(player.world, own))
        return player.refuse("您已经有队伍了");
    player.world.shared.islandTeams[own] = {.id = own, .leader = own, .members = {own}};
    sendTeam(player);
}

void sendTeams(Player& player, const c2s_team_list& request)
{
    enum : std::int32_t { Open, AppliedTo, Inviting };
    World& world = player.world;
    const std::int32_t own = player.role.role_id;
    Ids ids;
    for (const auto& [id, team] : world.shared.islandTeams)
        if (request.type == Open        ? team.members.size() < Team::size
            : request.type == AppliedTo ? has(team.applicants, own)
                                        : has(team.invited, own))
            ids.push_back(id);
    if (request.type == Open)
        for (const std::int32_t id : leadersNear(player.own.info.level))
            if (!world.shared.islandTeams.contains(id))
                ids.push_back(id);
    std::vector<s2c_team_list> teams;
    const auto size = static_cast<std::size_t>(std::clamp(request.page_size, 1, 10));
    const std::size_t first = size * static_cast<std::size_t>(std::max(request.page - 1, 0));
    for (std::size_t place = first; place < std::min(ids.size(), first + size); ++place) {
        const auto team = world.shared.islandTeams.find(ids[place]);
        const std::int32_t leader = team == world.shared.islandTeams.end() ? ids[place] : team->second.leader;
        if (const std::optional<FriendEntry> person = world.find(leader))
            teams.push_back({ids[place], person->nickname, person->level, person->power, person->online});
    }
    player.send(teams);
}

// The player wants to join a team, or takes an applicant into his own.
void takeJoin(Player& player, const c2s_team_join& request)
{
    World& world = player.world;
    const std::int32_t own = player.role.role_id;
    if (request.role_id != own) {
        Team* team = changeable(player, ledBy(player));
        if (team && (!has(team->applicants, request.role_id) || !join(world, *team, request.role_id)))
            player.refuse("队伍已满，或申请已失效");
        return;
    }
    Team* team = islandTeamOf(world, own) ? nullptr : findIslandTeam(world, request.team_id);
    if (!team || team->members.size() >= Team::size || isOnIsland(world, *team))
        return player.refuse("不能加入这支队伍");
    if (has(team->invited, own))
        return tellJoined(player, join(world, *team, own));
    if (!has(team->applicants, own))
        team->applicants.push_back(own);
    player.tell("申请已发送，请等待队长同意");
    tellTeam(world, *team);
}

void withdraw(Player& player, const c2s_team_unjoin& request)
{
    Team* team = findIslandTeam(player.world, request.team_id);
    if (!team || std::erase(team->applicants, player.role.role_id) == 0)
        return player.refuse("申请已失效");
    player.tell("申请已取消");
    tellTeam(player.world, *team);
}

// A team without players is forgotten.
void takeLeave(Player& player, const c2s_team_leave& request)
{
    constexpr std::int32_t all = -1;
    World& world = player.world;
    const std::int32_t own = player.role.role_id;
    Team* team = changeable(player, request.role_id == own ? islandTeamOf(world, own) : ledBy(player));
    if (!team)
        return sendTeam(player);
    const Ids leaving = request.role_id == all ? team->members : Ids{request.role_id};
    dismiss(*team, leaving);
    tellTeam(world, *team);
    if (!hasPlayers(world, *team))
        world.shared.islandTeams.erase(team->id);
    for (const std::int32_t id : leaving)
        if (std::optional<Player> left = world.player(id))
            sendTeam(*left);
}

void handOver(Player& player, const c2s_team_exchange& request)
{
    Team* team = changeable(player, ledBy(player));
    if (!team)
        return;
    if (has(team->members, request.role_id))
        team->leader = request.role_id;
    tellTeam(player.world, *team);
}

void invite(Player& player, const c2s_team_invite& request)
{
    Team* team = changeable(player, ledBy(player));
    if (!team)
        return;
    if (islandTeamOf(player.world, request.role_id))
        return player.refuse("对方已经有队伍了");
    if (!has(team->invited, request.role_id))
        team->invited.push_back(request.role_id);
    if (std::optional<Player> other = player.world.player(request.role_id))
        other->send(s2c_team_invite{.nickname = player.role.nickname, .team_id = team->id, .team_type = type});
    player.tell("邀请已发送");
}

void answerInvitation(Player& player, const c2s_team_invite_result& answer)
{
    Team* team = findIslandTeam(player.world, answer.team_id);
    const bool isInvited = team && std::erase(team->invited, player.role.role_id) > 0;
    if (answer.result == 1)
        tellJoined(player, isInvited && join(player.world, *team, player.role.role_id));
}

void act(World& world)
{
    constexpr std::int32_t soon = 6;
    for (auto& [id, team] : world.shared.islandTeams) {
        if (isOnIsland(world, team))
            continue;
        if (world.player(team.leader)) {
            const auto enter = [&world, &team = team](std::int32_t person) { join(world, team, person); };
            const auto isFree = [&world](std::int32_t person) { return !islandTeamOf(world, person); };
            if (!playersOf(world, team).empty() && comeToTeam(world, team, enter, isFree))
                tellTeam(world, team);
        } else if (!team.applicants.empty() && world.isTurnOf(team.leader, soon)) {
            const std::int32_t applicant = team.applicants.front();
            team.applicants.erase(team.applicants.begin());
            join(world, team, applicant);
        }
    }
}

} // namespace

Team* findIslandTeam(World& world, std::int32_t id)
{
    auto& teams = world.shared.islandTeams;
    if (const auto team = teams.find(id); team != teams.end())
        return &team->second;
    const Person* leader = findPerson(id);
    if (!leader || islandTeamOf(world, id))
        return nullptr;
    const std::int32_t friendOfHis = id + 1;
    const bool comes = findPerson(friendOfHis) && !islandTeamOf(world, friendOfHis);
    return &(teams[id] = {.id = id, .leader = id, .members = comes ? Ids{id, friendOfHis} : Ids{id}});
}

Team* islandTeamOf(World& world, std::int32_t role_id)
{
    for (auto& [id, team] : world.shared.islandTeams)
        if (has(team.members, role_id))
            return &team;
    return nullptr;
}

Team* ledBy(Player& player)
{
    Team* team = islandTeamOf(player.world, player.role.role_id);
    if (team && team->leader == player.role.role_id)
        return team;
    player.refuse("只有队长可以这样做");
    return nullptr;
}

void fill(World& world, Team& team)
{
    for (const Person& neighbour : neighbours())
        if (team.members.size() < Team::size && !islandTeamOf(world, neighbour.role_id))
            join(world, team, neighbour.role_id);
}

std::vector<std::int32_t> leadersNear(std::int32_t level)
{
    constexpr std::int32_t each = 10, most = 18;
    std::vector<const Person*> people;
    for (const Person& person : rivals())
        if (person.role_id % each == 5)
            people.push_back(&person);
    std::ranges::stable_sort(people, {}, [level](const Person* person) { return std::abs(person->level - level); });
    people.resize(std::min<std::size_t>(people.size(), most));
    Ids ids;
    for (const Person* person : people)
        ids.push_back(person->role_id);
    return ids;
}

void inviteToIsland(Player& player, const Person& leader)
{
    Team* team = findIslandTeam(player.world, leader.role_id);
    if (!team || islandTeamOf(player.world, player.role.role_id))
        return;
    if (!has(team->invited, player.role.role_id))
        team->invited.push_back(player.role.role_id);
    player.send(s2c_team_invite{.nickname = leader.nickname, .team_id = team->id, .team_type = type});
}

void answerIslandTeams(Requests& requests)
{
    requests.on<c2s_team_my_info>([](Player& player, const auto&) { sendTeam(player); });
    requests.on(found);
    requests.on(sendTeams);
    requests.on(takeJoin);
    requests.on(withdraw);
    requests.on(takeLeave);
    requests.on(handOver);
    requests.on(invite);
    requests.on(answerInvitation);
    requests.eachSecond(act);
}

} // namespace practice
