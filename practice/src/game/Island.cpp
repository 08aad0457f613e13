/*
 * Runs a contest of ten teams on a grid of 30 by 30 places, where they gather points from chests
 * and from each other. A single Island in the shared world holds the opening time, the chests and
 * a visit for each team; an opening time of 0 means closed. The first signUp opens it and brings
 * in teams of people. From then on act, called each second, plays for these teams, renews the
 * chests and calls close when the window is over. Fights end later than they begin, so settle
 * looks again whether both teams are still there.
 */
#include "practice/src/game/Island.h"

#include "client/src/network/messages/Island.h"
#include "client/src/network/messages/Teams.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/TeamMapBattleData.h"
#include "practice/src/Random.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Session.h"
#include "practice/src/game/fight/Muster.h"

#include <algorithm>
#include <memory>

// Ten teams on the island. It opens as soon as a player's team has gathered, whatever the day.
namespace practice {

namespace {

using Place = Island::Place;

// Marks the battles of the island, so that vote cuts short these and no others.
constexpr std::int32_t battleType = 12;
constexpr std::int32_t teams = 10;
constexpr std::int32_t last = 29; // place of each row and column
// Sent in place of the points to say that a chest is gone.
constexpr std::int32_t taken = -1;
constexpr std::int64_t window = TeamMapBattleData::window;

Island& island(const World& world)
{
    return world.shared.island;
}

// Accepts a null team, so callers can pass on what a search gave them. The pointer leads into the
// visits and must not be kept once the island is opened or closed.
Island::Visit* visitOf(const World& world, const Team* team)
{
    auto& visits = island(world).visits;
    const auto visit = team ? visits.find(team->id) : visits.end();
    return visit == visits.end() ? nullptr : &visit->second;
}

void sendState(Player& player)
{
    // Who has signed up is told a start 2 seconds back, so for him it has begun. Anybody else
    // hears that it opens in 600 seconds, counted anew at each request, with nine of ten teams
    // there.
    constexpr std::int32_t gathering = 600, ago = 2;
    const bool isSignedUp = visitOf(player.world, islandTeamOf(player.world, player.role.role_id));
    if (isSignedUp)
        player.send(s2c_team_map_info{.opentime = static_cast<std::int32_t>(island(player.world).opened) - ago,
                                      .count = teams,
                                      .signup = true,
                                      .start = 1});
    else
        player.send(s2c_team_map_info{.opentime = player.now() + gathering, .count = teams - 1});
}

Place anyPlace()
{
    return {static_cast<std::int32_t>(randomNumber(0, last)), static_cast<std::int32_t>(randomNumber(0, last))};
}

// Near are the place itself and the eight around it: (5, 8) is near (4, 7), and (6, 7) is not.
bool isNear(const Place& one, const Place& other)
{
    return std::abs(one.first - other.first) <= 1 && std::abs(one.second - other.second) <= 1;
}

// Where the team is, and the chests that have come near with it.
void sendView(World& world, const Team& team, const std::optional<Place>& before = {})
{
    // The team must have a visit, which the callers check.
    const Place& place = visitOf(world, &team)->place;
    // The first row is the team itself, with 0 points, and the chests follow.
    std::vector<s2c_team_map_view> view{{place.first, place.second, 0}};
    for (const auto& [chest, points] : island(world).chests)
        if (isNear(chest, place) && !(before && isNear(chest, *before)))
            view.push_back({chest.first, chest.second, points});
    for (Player& player : playersOf(world, team))
        player.send(view);
}

void placeChests(World& world)
{
    constexpr std::size_t chests = 90;
    constexpr std::int32_t least = 10, most = 30;
    auto& placed = island(world).chests;
    placed.clear();
    // Chests are keyed by place, so a place drawn twice just gets new points and the count stays.
    // The loop goes on until 90 of the 900 places are filled.
    while (placed.size() < chests)
        placed[anyPlace()] = static_cast<std::int32_t>(randomNumber(least, most));
}

void open(World& world, std::int32_t level)
{
    // Replaces the entire island, so nothing of an earlier opening is left.
    island(world) = {.opened = world.now()};
    placeChests(world);
    auto& visits = island(world).visits;
    for (const std::int32_t id : leadersNear(level))
        if (std::ssize(visits) + 1 < teams && findIslandTeam(world, id))
            visits[id].place = anyPlace();
}

void signUp(Player& player, const c2s_team_map_sign_up&)
{
    World& world = player.world;
    Team* team = ledBy(player);
    if (!team)
        return;
    // Checked before the team is filled and the island opened, so a refusal changes nothing.
    if (!fight::isSet(lineUp(player, ENUM::ARRAYTYPE::TeamMapBattle)))
        return player.refuse("请先设置进攻阵容");
    fill(world, *team);
    // Later teams join the island as it is, with the time that is left.
    if (island(world).opened == 0)
        open(world, player.own.info.level);
    // Signing up again changes nothing: try_emplace keeps a visit that exists, with its place and
    // points.
    island(world).visits.try_emplace(team->id, Island::Visit{anyPlace()});
    for (Player& member : playersOf(world, *team))
        sendState(member);
}

void enter(Player& player, const c2s_team_map_enter&)
{
    const Team* team = islandTeamOf(player.world, player.role.role_id);
    // Without a visit the client is told that the island is closed, whether or not it is open for
    // others.
    if (visitOf(player.world, team))
        sendView(player.world, *team);
    else
        player.send(s2c_team_map_close{});
}

void move(Player& player, const c2s_team_map_move& request)
{
    enum : std::int32_t { Right = 1, Left, Up, Down };
    const Team* team = islandTeamOf(player.world, player.role.role_id);
    Island::Visit* visit = visitOf(player.world, team);
    if (!visit)
        return;
    // A copy, since the names bound below change the visit itself.
    const Place before = visit->place;
    auto& [x, y] = visit->place;
    // Each comparison counts as 0 or 1, so one direction moves one step and an unknown one none.
    // At the edge the team stays: 29 + 1 becomes 29 again. Going down makes y larger.
    x = std::clamp(x + (request.direction == Right) - (request.direction == Left), 0, last);
    y = std::clamp(y + (request.direction == Down) - (request.direction == Up), 0, last);
    sendView(player.world, *team, before);
}

// Half of what is in a chest can be won by others.
void pickUp(Player& player, const c2s_team_map_pick_up&)
{
    World& world = player.world;
    const Team* team = ledBy(player);
    Island::Visit* visit = visitOf(world, team);
    if (!visit)
        return;
    auto& chests = island(world).chests;
    // With several chests near, the first in the order of the map is taken, one for each request.
    const auto chest =
        std::ranges::find_if(chests, [visit](const auto& each) { return isNear(each.first, visit->place); });
    if (chest == chests.end())
        return player.refuse("宝箱已被拾取");
    // An odd point goes to the part that is kept: 25 gives 12 that can be won and 13 that can't.
    const std::int32_t loot = chest->second / 2, kept = chest->second - loot;
    // Copied before the erase, after which chest points to nothing.
    const s2c_team_map_view gone{chest->first.first, chest->first.second, taken};
    chests.erase(chest);
    visit->kept += kept;
    visit->loot += loot;
    for (Player& member : playersOf(world, *team)) {
        member.send(gone);
        member.send(s2c_team_map_socre{.socre1 = kept, .socre2 = loot, .socre = visit->score()});
    }
}

void sendTeams(Player& player, const c2s_team_map_list&)
{
    std::vector<s2c_team_map_list> list;
    // A team is left out if it or its leader can't be found. The loot at the end of the row is
    // what a challenger can win a part of.
    for (const auto& [id, visit] : island(player.world).visits)
        if (const Team* team = findIslandTeam(player.world, id))
            if (const std::optional<FriendEntry> leader = player.world.find(team->leader))
                list.push_back({id, leader->nickname, leader->level, static_cast<double>(visit.score()), visit.loot});
    player.send(list);
}

fight::LineUp lineUpOf(World& world, std::int32_t role_id)
{
    // A player fights with the line-up he has set for the island, anybody else with one mustered
    // by his level. The id has to belong to one of the two, as person isn't tested.
    if (const std::optional<Player> player = world.player(role_id))
        return lineUp(*player, ENUM::ARRAYTYPE::TeamMapBattle);
    const Person* person = findPerson(role_id);
    return fight::musterRival(world.tables, role_id, person->level);
}

bool wins(const fight::Sides& sides)
{
    // Fought to the end at once with nobody watching. The seed is drawn anew, so the same line-ups
    // can end differently.
    fight::Fight fight(sides, static_cast<std::uint32_t>(randomNumber(0, 0xffffffff)));
    fight.setAutomatic(true);
    while (fight.next()) {
    }
    return fight.outcome().attackersWon;
}

// The winner takes some of the points that can be won.
void settle(World& world, std::int32_t winner, std::int32_t loser)
{
    constexpr std::int32_t percent = 30;
    auto& visits = island(world).visits;
    // Without this test the brackets below would create visits for teams that are no longer there.
    if (!visits.contains(winner) || !visits.contains(loser))
        return; // the island has closed meanwhile
    // Rounded down: of 50 points 15 change hands, of 3 none. What a team has kept isn't touched.
    const std::int32_t won = visits[loser].loot * percent / 100;
    visits[loser].loot -= won;
    visits[winner].loot += won;
}

// Each member fights one of the others, all at once, and the player hears his own fight. A draw goes to the attackers.
void fightTeam(Player& player, const Team& own, const Team& other, fight::Side side)
{
    World& world = player.world;
    const bool attacks = side == fight::Side::Attacker;
    std::vector<std::int32_t> opponents = other.members;
    // Turning the list by a random number varies who meets whom. It needs at least one member.
    std::ranges::rotate(opponents, opponents.begin() + randomNumber(0, std::ssize(opponents) - 1));
    std::vector<std::int32_t> fighters = own.members;
    // Puts the player first, so that pair 0 is his own fight, and leaves the others in their
    // order.
    std::ranges::stable_partition(fighters, [&player](std::int32_t id) { return id == player.role.role_id; });
    // The smaller team sets the number of fights, and whoever has no opponent doesn't fight.
    const std::size_t pairs = std::min(fighters.size(), opponents.size());
    const auto sides = [&](std::size_t pair) {
        fight::LineUp his = lineUpOf(world, fighters[pair]), theirs = lineUpOf(world, opponents[pair]);
        // The first of each pair is from the player's team, so the two change places when that
        // team defends.
        if (!attacks)
            std::swap(his, theirs);
        return fight::Sides{.attackers = std::move(his), .defenders = {std::move(theirs)}, .own = side};
    };
    std::size_t victories = 0; // of the attackers
    // The other pairs are decided at once, before the player's own fight has begun. wins speaks
    // for the attackers, so the count does too, whichever side the player is on.
    for (std::size_t pair = 1; pair < pairs; ++pair)
        victories += wins(sides(pair));
    // Runs when the player's fight is over. It holds copies and the ids of the teams, since the
    // teams themselves may be gone by then.
    const auto end = [=, own = own.id, other = other.id](Player& fighter, const fight::Outcome& outcome) {
        // With 5 pairs and 2 victories among the others, the attackers win if the last fight is
        // won, 6 >= 5, and lose if not, 4 < 5. If they lose and the player defended, both values
        // are false and the victory is his.
        const bool attackersWon = 2 * (victories + outcome.attackersWon) >= pairs, isHis = attackersWon == attacks;
        settle(fighter.world, isHis ? own : other, isHis ? other : own);
        fighter.send(s2c_battle_end{.star = isHis, .flush_time = fighter.now()});
    };
    launch(player,
           {.type = battleType, .sides = sides(0), .opponent = world.find(opponents.front())->nickname, .end = end});
}

void challenge(Player& player, const c2s_team_map_battle& request)
{
    World& world = player.world;
    const Team* own = ledBy(player);
    if (!own)
        return;
    const bool isThere = visitOf(world, own) && island(world).visits.contains(request.team_id);
    // A player can be in one battle at a time, as battles are kept by his id.
    if (!isThere || request.team_id == own->id || world.battles.contains(player.role.role_id))
        return player.refuse("现在不能挑战这支队伍");
    fightTeam(player, *own, *findIslandTeam(world, request.team_id), fight::Side::Attacker);
}

// The people in the team agree, and one of them is enough; players are asked.
void vote(Player& player, const c2s_team_skip_battle& request)
{
    World& world = player.world;
    const Team* team = islandTeamOf(world, player.role.role_id);
    if (!team || !request.result)
        return;
    const bool isLeader = team->leader == player.role.role_id;
    // A leader needs no consent. Another member's wish counts at once if the team has one of the
    // people in it; else the other players are asked and nothing is cut short yet.
    const bool isAgreed = !isLeader || std::ranges::any_of(team->members, findPerson);
    for (Player& member : playersOf(world, *team)) {
        // A member may be in no battle or in one of another kind, and these go on.
        const auto battle = world.battles.find(member.role.role_id);
        if (isAgreed && battle != world.battles.end() && battle->second.battle.type == battleType)
            cutShort(member);
        else if (!isAgreed && member.role.role_id != player.role.role_id)
            member.send(s2c_team_skip_battle{});
    }
}

// Each team with points is paid by its place.
void close(World& world)
{
    constexpr std::int32_t essence = 6009;
    constexpr std::int32_t pay[] = {200, 200, 100, 70, 60, 50, 25, 20, 15, 10};
    std::vector<std::pair<std::int32_t, std::int32_t>> places;
    // The score is negated so that plain sorting puts the best first. Scores of 40 and 55 become
    // -55 and -40, and equal ones are ordered by the lower id.
    for (const auto& [id, visit] : island(world).visits)
        places.emplace_back(-visit.score(), id);
    std::ranges::sort(places);
    // Emptied before anybody is told, so that sendState below speaks of a closed island and fights
    // still going on settle nothing. The places were copied out above.
    island(world) = {};
    for (std::size_t place = 0; place < places.size(); ++place) {
        const auto [score, id] = places[place];
        // A copy, because the team may be erased at the end of this round.
        const Team team = *findIslandTeam(world, id);
        for (const std::int32_t role_id : team.members) {
            std::optional<Player> player = world.player(role_id);
            if (!player)
                continue;
            // A team without points gets no mail, even within the first ten. Otherwise each player
            // in it gets the full pay of its place: 100 for the third.
            if (score != 0 && place < std::size(pay))
                addMail(player->own, player->now(),
                        {.title = "玄虚岛探秘奖励",
                         .message = "您的队伍获得第" + std::to_string(place + 1) + "名。",
                         .reward = {{essence, pay[place]}}});
            sendState(*player);
            player->send(s2c_team_map_close{});
            sendMails(*player);
        }
        // Teams made up of people are dropped, while one with a player in it stays together for
        // the next time.
        if (!hasPlayers(world, team))
            world.shared.islandTeams.erase(id);
    }
}

// The leader alone decides this, so a team with people in it but led by a player doesn't count.
bool isLedByPeople(World& world, std::int32_t id)
{
    return findPerson(findIslandTeam(world, id)->leader);
}

// People find chests too, and challenge the players.
void act(World& world)
{
    constexpr std::int32_t forChest = 40, forFight = 400, forNewChests = 300;
    Island& open = island(world);
    if (open.opened == 0)
        return;
    // Nothing below may run after closing, since the visits are gone.
    if (world.step >= open.opened + window)
        return close(world);
    for (auto& [id, visit] : open.visits)
        if (isLedByPeople(world, id) && world.isTurnOf(id, forChest)) {
            // These teams don't walk to chests; on their turn they simply get as much as from a
            // chest of 10, shared out as in pickUp.
            visit.kept += 5;
            visit.loot += 5;
        }
    // Asked once, so that laying out the chests and telling the players happen in the same step.
    const bool areNew = world.isTurnOf(0, forNewChests);
    if (areNew)
        placeChests(world);
    for (Player& player : world.players()) {
        const Team* team = islandTeamOf(world, player.role.role_id);
        if (!visitOf(world, team))
            continue;
        if (areNew) {
            // The chests were all replaced, so the view is sent in full and not only what has
            // changed.
            player.send(s2c_team_map_point_change{});
            sendView(world, *team);
        }
        // Tied to the leader, so that a team is challenged once and not for each of its players,
        // and not while he is in a battle. The first team led by people attacks, and the return
        // ends this step, so at most one such fight begins in it.
        if (team->leader == player.role.role_id && world.isTurnOf(team->id, forFight) &&
            !world.battles.contains(team->leader))
            for (const auto& [id, visit] : open.visits)
                if (isLedByPeople(world, id))
                    return fightTeam(player, *team, *findIslandTeam(world, id), fight::Side::Defender);
    }
}

} // namespace

double islandScore(const Player& player)
{
    const Island::Visit* visit = visitOf(player.world, islandTeamOf(player.world, player.role.role_id));
    // A player whose team isn't on the island has 0.
    return visit ? visit->score() : 0;
}

void answerIsland(Requests& requests)
{
    answerIslandTeams(requests);
    requests.on<c2s_team_map_info>([](Player& player, const auto&) { sendState(player); });
    requests.on(signUp);
    requests.on(enter);
    requests.on(move);
    requests.on(pickUp);
    requests.on(sendTeams);
    requests.on(challenge);
    requests.on(vote);
    // This call alone ends the contest: without it the island would stay open and nobody would be
    // paid.
    requests.eachSecond(act);
}

} // namespace practice
