#include "practice/src/game/Team.h"

#include "practice/src/game/People.h"
#include "practice/src/game/Player.h"

namespace practice {

std::vector<Player> playersOf(World& world, const Team& team)
{
    std::vector<Player> players;
    for (const Player& player : world.players())
        if (has(team.members, player.role.role_id))
            players.push_back(player);
    return players;
}

bool hasPlayers(World& world, const Team& team)
{
    return std::ranges::any_of(team.members, [&world](std::int32_t id) { return world.player(id).has_value(); });
}

void tellJoined(Player& player, bool hasJoined)
{
    player.tell(hasJoined ? "您已加入队伍" : "队伍已满，或您已经有队伍了");
}

void dismiss(Team& team, const Ids& leaving)
{
    std::erase_if(team.members, [&leaving](std::int32_t id) { return has(leaving, id); });
    if (!has(team.members, team.leader) && !team.members.empty())
        team.leader = team.members.front();
}

bool comeToTeam(World& world, Team& team, const std::function<void(std::int32_t role_id)>& join,
                const std::function<bool(std::int32_t role_id)>& isFree)
{
    constexpr std::int32_t soon = 5, later = 20;
    const Ids invited = team.invited;
    for (const std::int32_t id : invited)
        if (const Person* person = findPerson(id); person && person->isHere && world.isTurnOf(id, soon)) {
            std::erase(team.invited, id);
            join(id);
        }
    if (team.members.size() + team.applicants.size() >= Team::size || !world.isTurnOf(team.id, later))
        return false;
    for (const Person& neighbour : neighbours())
        if (neighbour.isHere && isFree(neighbour.role_id) && !has(team.applicants, neighbour.role_id)) {
            team.applicants.push_back(neighbour.role_id);
            return true;
        }
    return false;
}

} // namespace practice
