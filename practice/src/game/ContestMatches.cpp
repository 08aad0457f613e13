/*
 * Runs a team's match from its sign-up through the draw, the placing of heroes, the spreading of
 * points and the battle. goOn pushes the match on when its due time has come; requests from the
 * players push it on earlier through the same functions. What they share is team.match: its part,
 * the turn, the two boards and the stages of those who still spread points. Each step sets a new
 * due, and goOn relies on it. endMatch drops the match, so nothing that points into it may be used
 * afterwards.
 */
#include "base/src/records/Json.h"
#include "client/src/common/Format.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/store/ZhenMingData.h"
#include "client/src/plaza/store/ZuDuiData.h"
#include "client/src/plaza/views/Contest/ContestSchedule.h"
#include "client/src/prop_data/prop_hero.h"
#include "practice/src/Random.h"
#include "practice/src/game/Battle.h"
#include "practice/src/game/Beginnings.h"
#include "practice/src/game/Contest.h"
#include "practice/src/game/People.h"
#include "practice/src/game/Requests.h"
#include "practice/src/game/Sects.h"
#include "practice/src/game/Session.h"
#include "practice/src/game/fight/Muster.h"

#include <algorithm>

// A match of the Saturday contest, from part to part: people act after a moment, and a player who takes too long is
// helped.
namespace practice {

namespace {

using Side = ContestMatch::Side;

// endBattle pays the same numbers to the player as coins, while endMatch adds them to the team's
// score once.
constexpr std::int32_t victory = 30, defeat = 10; // points for each player and for the team
// These are added to world.step to get a due. A moment is for whoever isn't here; the longer waits
// are for players, and goOn acts for them when the time is over.
constexpr std::int64_t moment = 2, forGuess = 10, forHero = 27, forPoints = 62, forBattle = 1800;

void tell(World& world, const ContestTeam& team, const auto& message)
{
    for (Player& player : playersOf(world, team))
        player.send(message);
}

// False too for a role that world.player doesn't find, so such a role gets only the short wait.
bool isHere(World& world, std::int32_t role_id)
{
    const std::optional<Player> player = world.player(role_id);
    return player && player->isHere();
}

struct MatchedTeam {
    std::int32_t team_id = 0;
    std::string nickname;
    FIELDS(team_id, nickname)
};

void beginGuessing(World& world, ContestTeam& team)
{
    ContestMatch& match = *team.match;
    // The opponents are neighbours in the list of rivals, from a random start. With 10 rivals and
    // teams of 3 the start would be 0 to 7. There must be at least as many rivals as a team has
    // members.
    const auto last = static_cast<std::int64_t>(rivals().size() - ContestTeam::size);
    for (const Person& rival : rivals().subspan(static_cast<std::size_t>(randomNumber(0, last)), ContestTeam::size))
        match.opponents.push_back(rival.role_id);
    match.part = ZuDuiData::FingerGuessing;
    // Only the leader may guess, so his presence alone decides how long the draw waits.
    match.due = world.step + (isHere(world, team.leader) ? forGuess : moment);
    // The other team has no id or name of its own, so its first member lends it both.
    const std::int32_t opponent = match.opponents.front();
    const std::vector<MatchedTeam> teams{{team.id, nameOf(world, team.leader)}, {opponent, nameOf(world, opponent)}};
    tell(world, team, s2c_arena_t_message{s2c_arena_t_message::Matched, records::toJson(teams)});
}

// Both sides place a hero in turns, and so do the members of each.
bool isOwnTurn(const ContestMatch& match)
{
    // Turns count from 0. A team that is first has turns 0, 2, 4 and so on, the other one 1, 3, 5.
    return (match.turn % 2 == 0) == match.isFirst;
}

std::int32_t whoseTurn(const ContestTeam& team)
{
    const std::vector<std::int32_t>& people = isOwnTurn(*team.match) ? team.members : team.match->opponents;
    // The sides alternate, so half the turn is how many heroes this side has already placed. With
    // three members, turn 8 gives 4, and 4 % 3 = 1 is the second member. The list must not be
    // empty.
    return people[static_cast<std::size_t>(team.match->turn / 2) % people.size()];
}

void beginTurn(World& world, ContestTeam& team)
{
    const std::int32_t who = whoseTurn(team);
    // When this is over goOn places a hero for him, and for an opponent that is the only way his
    // turn ends.
    team.match->due = world.step + (isHere(world, who) ? forHero : moment);
    if (std::optional<Player> player = world.player(who))
        player->send(s2c_arena_t_action{ENUM::ArenaTActionType::PickHero});
}

// A guess is 0 rock, 1 scissors, 2 paper; each beats the next one. Who wins the draw begins, and so does the player's
// team if nobody wins.
void guess(World& world, ContestTeam& team, std::int32_t own)
{
    constexpr std::int32_t kinds = 3;
    const auto other = static_cast<std::int32_t>(randomNumber(0, kinds - 1));
    // The remainder closes the circle: paper, 2, beats rock, as (2 + 1) % 3 = 0. Rock against
    // paper gives 1 and not 2, so it loses.
    team.match->isFirst = own == other || (own + 1) % kinds == other;
    team.match->part = ZuDuiData::PickHero;
    // The new part is told to the team before beginTurn asks somebody to pick.
    tell(world, team, s2c_arena_t_message{.action = s2c_arena_t_message::PicksHeroes});
    beginTurn(world, team);
}

// The other team stands face to face with the players' one.
std::vector<s2c_arena_t_hero_pos> boardOf(const ContestMatch& match)
{
    std::vector<s2c_arena_t_hero_pos> board;
    const auto add = [&board](const ContestHero& hero) {
        // An empty place has hero id 0 and goes out with realm 0.
        const std::int32_t realm = hero.row.hero_id ? ENUM::HeroBoundry::Boundry_8 : 0;
        board.push_back({hero.row.hero_id, realm, hero.owner_name});
    };
    // The other side goes in from slot 5 down to 0 and the own side from 0 up to 5, so both front
    // places meet in the middle, at indices 5 and 6.
    std::for_each(match.other.rbegin(), match.other.rend(), add);
    std::ranges::for_each(match.own, add);
    return board;
}

// Id 0 would match an empty place; canPlace keeps it out by its range before it asks here.
bool standsOn(const Side& side, std::int32_t hero_id)
{
    return std::ranges::any_of(side, [hero_id](const ContestHero& hero) { return hero.row.hero_id == hero_id; });
}

void beginPoints(World& world, ContestTeam& team);

// Fills a place for whoever has the turn, be it a player or somebody helped. The caller has to
// make sure that the place is empty and the hero allowed, as nothing here looks at what stood
// there.
void placeHero(World& world, ContestTeam& team, std::size_t slot, std::int32_t hero_id, std::int32_t fabao_cur = 0)
{
    ContestMatch& match = *team.match;
    // Both the owner and the board depend on the turn, so they are read before it goes up.
    const std::int32_t who = whoseTurn(team);
    (isOwnTurn(match) ? match.own : match.other).at(slot) = {.row = {.hero_id = hero_id,
                                                                     .pos = static_cast<std::int32_t>(slot),
                                                                     .role_id = who,
                                                                     .horse_lv = 40,
                                                                     .fabao_lv = 40,
                                                                     .point = 20,
                                                                     .fabao_grade = 1},
                                                             .fabao_cur = fabao_cur,
                                                             .owner_name = nameOf(world, who)};
    ++match.turn;
    tell(world, team, boardOf(match));
    // Six places on each side make twelve turns. After the last one the turn is 12 and the points
    // begin.
    if (match.turn < std::ssize(match.own) + std::ssize(match.other))
        beginTurn(world, team);
    else
        beginPoints(world, team);
}

bool canPlace(const Tables& tables, const Side& side, std::int32_t hero_id)
{
    constexpr std::int32_t first = 1001, last = 2000;
    // Only the given side is searched, so the same hero may stand once on each side. Within a side
    // ids are unique, and keep relies on that to find a row by its hero.
    return hero_id >= first && hero_id <= last && tables.prop_hero.find(hero_id) && !standsOn(side, hero_id);
}

// Who strikes stands as far in front as he can.
void placeAnybody(World& world, ContestTeam& team)
{
    const Side& side = isOwnTurn(*team.match) ? team.match->own : team.match->other;
    std::vector<const prop_data::HeroRow*> heroes;
    for (const auto& [id, hero] : world.tables.prop_hero.rows())
        if (canPlace(world.tables, side, id))
            heroes.push_back(&hero);
    // There must be at least one hero left that may stand on this side, else at throws.
    const prop_data::HeroRow& hero = *heroes.at(static_cast<std::size_t>(randomNumber(0, std::ssize(heroes) - 1)));
    const auto isFree = [](const ContestHero& place) { return place.row.hero_id == 0; };
    const auto front = std::ranges::find_if(side, isFree) - side.begin();
    // The base of a reverse iterator is one past the element found, hence the 1 taken off. With
    // places 0, 1 and 5 taken, front is 2 and back is 4. A free place is certain, since a side has
    // as many turns as places.
    const auto back = std::find_if(side.rbegin(), side.rend(), isFree).base() - side.begin() - 1;
    placeHero(world, team, static_cast<std::size_t>(hero.type == 0 ? front : back), hero.id);
}

// Builds the points of one player's heroes from the rows on the board. Nothing of it is kept until
// keep writes it back, so a caller may change the result and throw it away.
HeroPoints pointsOf(const Side& side, std::int32_t role_id, std::int32_t stage)
{
    constexpr std::int32_t levels = 100, grades = 2; // for each hero
    HeroPoints points{.CurProgress = stage};
    for (const ContestHero& hero : side)
        if (hero.row.role_id == role_id)
            points.heroes.push_back(PointsOf(hero.row));
    // Two heroes have 200 levels between them, or 4 grades in the last stage.
    points.budget =
        static_cast<std::int32_t>(points.heroes.size()) * (stage == HeroPoints::lastStage ? grades : levels);
    return points;
}

// Writes the points back into the rows. The heroes must come from pointsOf for the same side,
// because the search for a row takes it for granted that there is one.
void keep(Side& side, const HeroPoints& points)
{
    using enum HeroPointConfig::Type;
    constexpr std::int32_t step = 10;
    for (const HeroPointConfig& hero : points.heroes) {
        ContestHeroPointRow& row =
            std::ranges::find(side, hero.ID, [](const ContestHero& each) { return each.row.hero_id; })->row;
        row.horse_lv = hero[MountLevel];
        row.fabao_lv = hero[FaBaoLevel];
        // A row holds skills in tens: 50 is kept as 5.
        row.skill_lv_1 = hero[FirstSkill] / step;
        row.skill_lv_2 = hero[SecondSkill] / step;
        row.fabao_grade = hero[PinJie];
        // The 20 points a hero is placed with are gone once the first stage is kept.
        if (points.CurProgress == HeroPoints::firstStage)
            row.point = 0;
    }
}

void spreadEvenly(Side& side, std::int32_t role_id, std::int32_t stage)
{
    // Types count from 1, so type 5 takes the last entry, 3, and the others 50.
    constexpr std::array<std::int32_t, 5> even{50, 50, 50, 50, 3};
    HeroPoints points = pointsOf(side, role_id, stage);
    for (HeroPointConfig& hero : points.heroes)
        for (std::int32_t type = points.Stage().first; type <= points.Stage().last; ++type)
            hero[type] = even.at(static_cast<std::size_t>(type - 1));
    keep(side, points);
}

void spreadAll(Side& side, std::int32_t role_id)
{
    // keep writes all the levels and not just those of one stage, so each stage has to start from
    // what the one before has left in the rows.
    for (std::int32_t stage = HeroPoints::firstStage; stage <= HeroPoints::lastStage; ++stage)
        spreadEvenly(side, role_id, stage);
}

void sendPoints(Player& player, const ContestMatch& match)
{
    s2c_arena_t_hero_point told;
    // Whoever has finished, or never had to spread, isn't in stages. He gets the rows alone.
    if (const std::int32_t* stage = prop_data::find(match.stages, player.role.role_id)) {
        const HeroPoints points = pointsOf(match.own, player.role.role_id, *stage);
        // The client is told the budget in steps and not in levels.
        const std::int32_t steps = points.budget / points.Stage().step;
        told.point = {.progress = *stage,
                      .skill_lv = *stage == 7 ? steps : 0,
                      .fabao_grade = *stage == HeroPoints::lastStage ? steps : 0};
    }
    for (const ContestHero& hero : match.own)
        told.heros.push_back(hero.row);
    player.send(told);
}

void beginPoints(World& world, ContestTeam& team)
{
    ContestMatch& match = *team.match;
    match.part = ZuDuiData::AddPoint;
    match.due = world.step + forPoints;
    // Opponents are done at once, so only players are waited for.
    for (const std::int32_t opponent : match.opponents)
        spreadAll(match.other, opponent);
    // Only members who are here now enter stages, and nobody is added later. Who comes back
    // afterwards keeps the even spread.
    for (const std::int32_t member : team.members)
        if (isHere(world, member))
            match.stages[member] = HeroPoints::firstStage;
        else
            spreadAll(match.own, member);
    tell(world, team, s2c_arena_t_action{ENUM::ArenaTActionType::AddPoint});
}

// Once all are ready, the battle begins in a moment.
void endStage(World& world, ContestTeam& team, std::int32_t role_id)
{
    ContestMatch& match = *team.match;
    // The stage is compared before it goes up: from the last one the player leaves the map, from
    // another he moves to the next. He must be in the map already, as the brackets would add him.
    if (match.stages[role_id]++ == HeroPoints::lastStage)
        match.stages.erase(role_id);
    // While somebody still spreads, the full time starts anew for all of them whenever one ends a
    // stage.
    match.due = world.step + (match.stages.empty() ? moment : forPoints);
    if (std::optional<Player> player = world.player(role_id))
        sendPoints(*player, match);
}

void takePoints(Player& player, const c2s_arena_t_add_point& request)
{
    const std::int32_t own = player.role.role_id;
    ContestTeam* team = contestTeamOf(player.world, own);
    const std::int32_t* stage = team && team->match ? prop_data::find(team->match->stages, own) : nullptr;
    if (!stage)
        return player.refuse("现在不能分配点数");
    Side& side = team->match->own;
    // A copy, so a request refused further down leaves the board as it was.
    HeroPoints points = pointsOf(side, own, *stage);
    const PointStage& rules = points.Stage();
    bool isValid = true;
    for (const ContestPointEntry& entry : request.content) {
        if (entry.type == 0)
            continue; // the first one says nothing
        const bool isPlace = entry.pos >= 0 && entry.pos < std::ssize(side);
        // points has just the heroes of this player, so the place of another member's hero finds
        // none.
        HeroPointConfig* hero = isPlace ? points.find(side[static_cast<std::size_t>(entry.pos)].row.hero_id) : nullptr;
        // An entry counts steps above the least value. With a least of 0 and a step of 10, a num
        // of 5 means 50.
        const std::int32_t most = (rules.most - rules.least) / rules.step;
        isValid = isValid && hero && entry.type >= rules.first && entry.type <= rules.last && entry.num >= 0 &&
                  entry.num <= most;
        // Once an entry is wrong isValid stays false, so a missing hero is never written to.
        if (isValid)
            (*hero)[entry.type] = rules.least + entry.num * rules.step;
    }
    for (const HeroPointConfig& hero : points.heroes)
        isValid = isValid && points.Left(hero) >= 0 && (points.Left(hero) == 0 || !rules.ofHero);
    if (!isValid)
        return player.refuse("点数分配有误");
    keep(side, points);
    // This may erase the entry that stage points to, so stage isn't used after it.
    endStage(player.world, *team, own);
}

fight::LineUp muster(const Tables& tables, const Side& side)
{
    std::array<std::int32_t, 6> hero_ids{};
    std::vector<s2c_role_hero> heroes;
    for (const auto& [row, fabao_cur, owner] : side) {
        // Skills come from PointsOf and not straight from the row, where keep has divided them by
        // ten.
        const HeroPointConfig points = PointsOf(row);
        hero_ids.at(static_cast<std::size_t>(row.pos)) = row.hero_id;
        heroes.push_back(ArenaHero(row.hero_id, {.horse_lv = row.horse_lv,
                                                 .fabao_lv = row.fabao_lv,
                                                 .fabao_grade = row.fabao_grade,
                                                 .fabao_cur = fabao_cur,
                                                 .skill_lv_1 = points[HeroPointConfig::FirstSkill],
                                                 .skill_lv_2 = points[HeroPointConfig::SecondSkill]}));
    }
    return fight::muster(tables, hero_ids, heroes, {});
}

// Whoever is out of the knockout, or has won it, is paid by mail.
void payKnockout(World& world, const ContestTeam& team)
{
    // The champion, with left at 1, gets 320, a finalist who loses 160, a team out in the last
    // eight 40. left must not be 0.
    constexpr std::int32_t most = 320;
    for (Player& player : playersOf(world, team)) {
        addMail(player.own, player.now(),
                {.title = "天命竞赛奖励",
                 .message = team.left == 1 ? "您的队伍获得了冠军。" : FormatText("您的队伍进入了%d强。", team.left),
                 .reward = {{ZhenMingData::coin, most / team.left}}});
        sendMails(player);
    }
}

// Each player hears a battle of his own. The first one to end counts for the team.
void endMatch(World& world, ContestTeam& team, bool isWon)
{
    // The match goes first, so that the battles of the other members find none when they end and
    // don't count for the team again.
    team.match.reset();
    team.score += isWon ? victory : defeat;
    if (isKnockout(world)) {
        // A victory among the last eight leaves 4. A defeat leaves 8, which is the place the team
        // is paid for.
        team.left /= isWon ? 2 : 1;
        team.isOut = !isWon || team.left == 1;
        if (team.isOut)
            payKnockout(world, team);
    }
    tellTeam(world, team);
}

void endBattle(Player& player, const fight::Outcome& outcome)
{
    // Coins depend on the player's own battle, even if a teammate's has already decided the match.
    const std::int32_t stars = outcome.stars(fight::Side::Attacker), points = stars > 0 ? victory : defeat;
    player.gain(ZhenMingData::coin, points);
    player.send(s2c_battle_end{.star = stars, .flush_time = player.now(), .reward = {{ZhenMingData::coin, points}}});
    ContestTeam* team = contestTeamOf(player.world, player.role.role_id);
    if (!team)
        return;
    // Counted for each member, also when the match is over by now.
    ++team->battles[player.role.role_id];
    if (team->match)
        endMatch(player.world, *team, stars > 0);
    else
        tellTeam(player.world, *team);
}

void beginBattle(World& world, ContestTeam& team)
{
    constexpr std::int32_t contestBattle = 10;
    ContestMatch& match = *team.match;
    // The part stays at the points during the battle, so this flag is what tells goOn that the
    // time for fighting is over, which then counts as a defeat.
    match.isFighting = true;
    match.due = world.step + forBattle;
    for (Player& player : playersOf(world, team))
        launch(player, {.type = contestBattle,
                        .sides = {.attackers = muster(world.tables, match.own),
                                  .defenders = {muster(world.tables, match.other)}},
                        .opponent = nameOf(world, match.opponents.front()),
                        .end = endBattle});
}

void takeAction(Player& player, const c2s_arena_t_action& request)
{
    constexpr std::int32_t weapon = 100, guesses = 3;
    const std::int32_t own = player.role.role_id;
    ContestTeam* team = contestTeamOf(player.world, own);
    if (!team || !team->match || request.action_type == c2s_arena_t_action::Finished)
        return;
    const ContestMatch& match = *team->match;
    if (match.part == ZuDuiData::FingerGuessing) {
        // Guesses of other members or out of range are passed over without an answer.
        if (team->leader == own && request.action >= 0 && request.action < guesses)
            guess(player.world, *team, request.action);
        return;
    }
    // On the other team's turn whoseTurn gives an opponent, so this refuses the whole team then.
    if (match.part != ZuDuiData::PickHero || whoseTurn(*team) != own)
        return player.refuse("现在不是您的回合");
    const prop_data::HeroRow* hero = player.tables.prop_hero.find(request.action);
    // The slot and the weapon share one number: 203 is slot 3 with weapon 2.
    const std::int32_t slot = request.action_type % weapon, fabao_cur = request.action_type / weapon;
    const bool isPlace =
        slot >= 0 && slot < std::ssize(match.own) && match.own[static_cast<std::size_t>(slot)].row.hero_id == 0;
    // canPlace has to come before the look at the weapons, because it turns away ids that have no
    // row.
    if (!isPlace || !canPlace(player.tables, match.own, request.action) || fabao_cur >= std::ssize(hero->fabao))
        return player.refuse("不能这样上阵");
    placeHero(player.world, *team, static_cast<std::size_t>(slot), request.action, fabao_cur);
}

} // namespace

void signUp(World& world, ContestTeam& team)
{
    const std::int64_t now = world.clock.wall();
    // A fresh match also clears the board, opponents and turn of an earlier one.
    team.match = ContestMatch{.part = ZuDuiData::SignedUp, .due = now + getNextStartTime({now, world.clock})};
    tellTeam(world, team);
    tell(world, team, s2c_arena_t_message{.action = s2c_arena_t_message::SignedUp});
}

// Needs a match. Does nothing before its due, so it can be called as often as one likes.
void goOn(World& world, ContestTeam& team)
{
    ContestMatch& match = *team.match;
    if (world.step < match.due)
        return;
    // Asked before the parts, so an abandoned match ends at its next due, whatever part it is in.
    if (playersOf(world, team).empty())
        return endMatch(world, team, false); // they have gone
    switch (match.part) {
    case ZuDuiData::SignedUp:
        return beginGuessing(world, team);
    case ZuDuiData::FingerGuessing:
        // A leader who is late shows rock.
        return guess(world, team, 0);
    case ZuDuiData::PickHero:
        return placeAnybody(world, team);
    default:
        break;
    }
    // A copy, because endStage changes and erases entries of the map while the loop runs.
    const std::map<std::int32_t, std::int32_t> late = match.stages;
    for (const auto& [role_id, stage] : late) {
        // Each late player is helped through one stage only and then has the full time for the
        // next.
        spreadEvenly(match.own, role_id, stage);
        endStage(world, team, role_id);
    }
    if (match.isFighting)
        endMatch(world, team, false);
    else if (late.empty())
        beginBattle(world, team);
}

void answerContestMatches(Requests& requests)
{
    requests.on(takeAction);
    requests.on(takePoints);
    // The request type is named here because the lambda takes it as auto.
    requests.on<c2s_arena_t_enter_battle>([](Player& player, const auto&) {
        const ContestTeam* team = contestTeamOf(player.world, player.role.role_id);
        player.send(s2c_arena_t_enter_battle{.state = team && team->match ? 0 : -1});
    });
    requests.on<c2s_arena_t_hero_point>([](Player& player, const auto&) {
        const ContestTeam* team = contestTeamOf(player.world, player.role.role_id);
        if (team && team->match)
            sendPoints(player, *team->match);
    });
}

} // namespace practice
