#include "practice/src/game/Contest.h"

#include "client/src/network/messages/Teams.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/ZuDuiData.h"
#include "practice/src/game/Members.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Session.h"

#include <algorithm>

// The teams of the Saturday contest: who is in them, and what people do there by themselves.
namespace practice {

namespace {

constexpr std::int32_t saturday = 6;

yl::ServerTime timeOf(const World& world)
{
    return {world.clock.wall(), world.clock};
}

ContestTeam* findTeam(World& world, std::int32_t id)
{
    const auto found = std::ranges::find(world.shared.contestTeams, id, &ContestTeam::id);
    return found == world.shared.contestTeams.end() ? nullptr : &*found;
}

// People lead teams as well, which bear their leaders' ids. They are kept once a player has to do with them.
bool leadsTeam(const Person& person)
{
    return person.isHere && person.role_id % 10 == 3;
}

ContestTeam* teamToJoin(World& world, std::int32_t id)
{
    if (ContestTeam* team = findTeam(world, id))
        return team;
    const Person* leader = findPerson(id);
    if (!leader || !leadsTeam(*leader))
        return nullptr;
    return &world.shared.contestTeams.emplace_back(ContestTeam{{.id = id, .leader = id, .members = {id, id + 1}}});
}

// A new day begins without battles, and a Saturday with all teams in the knockout.
void countDay(World& world, ContestTeam& team)
{
    constexpr std::int32_t teams = 32;
    const std::int64_t today = yl::getCurDayID(timeOf(world));
    if (std::exchange(team.day, today) == today)
        return;
    team.battles.clear();
    if (yl::getCurWeek(timeOf(world)) == saturday) {
        team.left = teams;
        team.isOut = false;
    }
}

void sendTeam(Player& player)
{
    constexpr std::int32_t over = 1;
    World& world = player.world;
    ContestTeam* team = contestTeamOf(world, player.role.role_id);
    if (!team)
        return player.send(s2c_arena_t_my_info{.team_id = -1});
    countDay(world, *team);
    player.send(s2c_arena_t_my_info{.team_id = team->id,
                                    .leader = team->leader,
                                    .state = team->match ? team->match->part : 0,
                                    .battle_count = team->battles[player.role.role_id],
                                    .battle_state = !isKnockout(world) ? 0
                                                    : team->isOut      ? over
                                                                       : team->left,
                                    .score = team->score,
                                    .members = memberRows(world, team->members),
                                    .applylist = memberRows(world, team->applicants)});
}

// He takes back whatever else he had asked for.
bool join(World& world, ContestTeam& team, std::int32_t role_id)
{
    if (team.members.size() >= ContestTeam::size || team.match || contestTeamOf(world, role_id))
        return false;
    for (ContestTeam& other : world.shared.contestTeams) {
        std::erase(other.applicants, role_id);
        std::erase(other.invited, role_id);
    }
    team.members.push_back(role_id);
    tellTeam(world, team);
    return true;
}

// A team without players is forgotten.
void leave(World& world, std::int32_t id, const Ids& leaving)
{
    ContestTeam& team = *findTeam(world, id);
    dismiss(team, leaving);
    tellTeam(world, team);
    if (!hasPlayers(world, team))
        std::erase_if(world.shared.contestTeams, [id](const ContestTeam& other) { return other.id == id; });
    for (const std::int32_t role_id : leaving)
        if (std::optional<Player> player = world.player(role_id))
            sendTeam(*player);
}

// Null unless the player leads a team that may change now.
ContestTeam* ledBy(Player& player)
{
    ContestTeam* team = contestTeamOf(player.world, player.role.role_id);
    const bool isPlaying = team && team->match;
    if (team && !isPlaying && team->leader == player.role.role_id)
        return team;
    player.refuse(isPlaying ? "比赛期间不能调整队伍" : "只有队长可以这样做");
    return nullptr;
}

void found(Player& player, const c2s_arena_t_create&)
{
    std::vector<ContestTeam>& teams = player.world.shared.contestTeams;
    if (contestTeamOf(player.world, player.role.role_id))
        return player.refuse("您已经有队伍了");
    std::int32_t id = 1;
    while (findTeam(player.world, id))
        ++id;
    teams.push_back({{.id = id, .leader = player.role.role_id, .members = {player.role.role_id}}});
    sendTeam(player);
}

void sendTeams(Player& player, const c2s_arena_t_team_list& request)
{
    World& world = player.world;
    const std::int32_t own = player.role.role_id;
    constexpr std::int32_t near = 20;
    std::vector<s2c_arena_t_team_list> teams;
    const auto add = [&](std::int32_t id, std::int32_t leader) {
        if (const std::optional<FriendEntry> person = world.find(leader))
            teams.push_back({id, person->nickname, person->level, person->power, person->online});
    };
    for (const ContestTeam& team : world.shared.contestTeams) {
        const bool isOpen = team.members.size() < ContestTeam::size;
        if (request.role_id == own ? has(team.applicants, own) : isOpen)
            add(team.id, team.leader);
    }
    if (request.role_id != own)
        for (const Person& person : rivals())
            if (leadsTeam(person) && !findTeam(world, person.role_id) &&
                std::abs(person.level - player.own.info.level) <= near)
                add(person.role_id, person.role_id);
    const auto size = static_cast<std::size_t>(std::clamp(request.page_size, 1, 10));
    const std::size_t first = std::min(teams.size(), size * static_cast<std::size_t>(std::max(request.page - 1, 0)));
    const std::size_t last = std::min(teams.size(), first + size);
    player.send(std::vector(teams.begin() + static_cast<std::ptrdiff_t>(first),
                            teams.begin() + static_cast<std::ptrdiff_t>(last)));
}

// The player wants to join a team, or takes an applicant into his own.
void takeJoin(Player& player, const c2s_arena_t_join& request)
{
    const std::int32_t own = player.role.role_id;
    if (request.role_id != own) {
        ContestTeam* team = ledBy(player);
        if (!team)
            return;
        if (!has(team->applicants, request.role_id) || !join(player.world, *team, request.role_id))
            player.refuse("队伍已满，或申请已失效");
        return;
    }
    ContestTeam* team = contestTeamOf(player.world, own) ? nullptr : teamToJoin(player.world, request.team_id);
    if (!team || team->members.size() >= ContestTeam::size)
        return player.refuse("不能加入这支队伍");
    if (!has(team->applicants, own))
        team->applicants.push_back(own);
    player.tell("申请已发送，请等待队长同意");
    tellTeam(player.world, *team);
}

void invite(Player& player, const c2s_arena_t_invite& request)
{
    ContestTeam* team = ledBy(player);
    if (!team)
        return;
    if (contestTeamOf(player.world, request.role_id))
        return player.refuse("对方已经有队伍了");
    if (std::optional<Player> other = player.world.player(request.role_id))
        other->send(s2c_arena_t_invite{.nickname = player.role.nickname, .team_id = team->id});
    if (!has(team->invited, request.role_id))
        team->invited.push_back(request.role_id);
    player.tell("邀请已发送");
}

void answerInvitation(Player& player, const c2s_arena_t_invite_result& answer)
{
    ContestTeam* team = findTeam(player.world, answer.team_id);
    const bool isInvited = team && std::erase(team->invited, player.role.role_id) > 0;
    if (answer.result == 1)
        tellJoined(player, isInvited && join(player.world, *team, player.role.role_id));
}

void takeLeave(Player& player, const c2s_arena_t_leave& request)
{
    constexpr std::int32_t all = -1;
    const std::int32_t own = player.role.role_id;
    ContestTeam* team = contestTeamOf(player.world, own);
    const bool isPlaying = team && team->match && team->match->part != ZuDuiData::SignedUp;
    if (request.role_id != own || !team || isPlaying)
        team = ledBy(player);
    if (team)
        leave(player.world, team->id, request.role_id == all ? Ids(team->members) : Ids{request.role_id});
}

void handOver(Player& player, const c2s_arena_t_exchange& request)
{
    ContestTeam* team = ledBy(player);
    if (!team)
        return;
    if (has(team->members, request.role_id))
        team->leader = request.role_id;
    tellTeam(player.world, *team);
}

bool isOpen(World& world, const ContestTeam& team)
{
    const yl::ServerTime time = timeOf(world);
    if (yl::getCurWeek(time) != saturday)
        return false;
    const bool isAfternoon =
        time.now >= yl::getTodayTimeStamp(time, 12) && time.now < yl::getTodayTimeStamp(time, 15, 44);
    return isAfternoon || (isKnockout(world) && !team.isOut);
}

// Whoever is missing comes along.
void fill(World& world, ContestTeam& team)
{
    for (const std::span<const Person> people : {neighbours(), rivals()})
        for (const Person& person : people)
            if (person.isHere && !leadsTeam(person) && !contestTeamOf(world, person.role_id) &&
                team.members.size() < ContestTeam::size)
                team.members.push_back(person.role_id);
}

void takeSignUp(Player& player, const c2s_arena_t_sign_up&)
{
    ContestTeam* team = ledBy(player);
    if (!team)
        return;
    countDay(player.world, *team);
    if (!isOpen(player.world, *team))
        return player.refuse("现在不能报名参赛");
    fill(player.world, *team);
    signUp(player.world, *team);
}

// Where one of the people leads, he takes players in, and signs the team up when it can play.
void lead(World& world, ContestTeam& team)
{
    constexpr std::int32_t soon = 6, later = 40;
    if (!team.applicants.empty() && world.isTurnOf(team.leader, soon)) {
        const std::int32_t applicant = team.applicants.front();
        team.applicants.erase(team.applicants.begin());
        if (join(world, team, applicant))
            say(world, {.channel_type = 3,
                        .channel = applicant,
                        .sender = team.leader,
                        .content = "欢迎入队，周六一起参赛！"});
    }
    countDay(world, team);
    if (isOpen(world, team) && world.isTurnOf(team.leader, later) && !playersOf(world, team).empty()) {
        fill(world, team);
        signUp(world, team);
    }
}

void act(World& world)
{
    for (ContestTeam& team : world.shared.contestTeams) {
        const auto enter = [&world, &team](std::int32_t person) { join(world, team, person); };
        const auto isFree = [&world](std::int32_t person) { return !contestTeamOf(world, person); };
        if (team.match)
            goOn(world, team);
        else if (findPerson(team.leader))
            lead(world, team);
        else if (!playersOf(world, team).empty() && comeToTeam(world, team, enter, isFree))
            tellTeam(world, team);
    }
}

} // namespace

bool isKnockout(const World& world)
{
    constexpr std::int32_t evening = 20;
    return yl::getCurHour(timeOf(world)) >= evening;
}

ContestTeam* contestTeamOf(World& world, std::int32_t role_id)
{
    for (ContestTeam& team : world.shared.contestTeams)
        if (has(team.members, role_id))
            return &team;
    return nullptr;
}

void tellTeam(World& world, const ContestTeam& team)
{
    for (Player& player : playersOf(world, team))
        sendTeam(player);
}

void answerContest(Requests& requests)
{
    requests.on<c2s_arena_t_my_info>([](Player& player, const auto&) { sendTeam(player); });
    requests.on(found);
    requests.on(sendTeams);
    requests.on(takeJoin);
    requests.on(invite);
    requests.on(answerInvitation);
    requests.on(takeLeave);
    requests.on(handOver);
    requests.on(takeSignUp);
    requests.eachSecond(act);
    answerContestMatches(requests);
}

} // namespace practice
