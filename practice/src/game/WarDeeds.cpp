/*
 * Carries out what fighters do on the field and tells the players there of it; the state is all in
 * World::war. An object that is picked up leaves war.objects and, unless it is an orb, becomes an
 * entry of war.flags that names its holder; a defeat turns a chart back into an object. Both maps
 * draw their ids from war.lastId. Moves go through moveTo, gains through addScore and lost lives
 * through loseLife, so that the messages go out together with the change. Who holds a flag must be
 * in war.fighters, since carrierOf and judgeBanner look him up with at().
 */
#include "practice/src/game/WarDeeds.h"

#include "base/src/records/Json.h"
#include "practice/src/Random.h"
#include "practice/src/game/Sects.h"
#include "practice/src/game/WarTeams.h"
#include "practice/src/game/fight/Muster.h"

#include <algorithm>
#include <cmath>

namespace practice {

namespace {

constexpr std::int32_t outOfPlay = -1; // a banner's next holder
constexpr double found = 20;           // for an orb or a chart

// He counts as fighting only while busyUntil lies after now; in that very second he is free again,
// just as mayFight has it.
s2c_club_battle_role_move reportOf(const World& world, const WarFighter& fighter)
{
    return {.role_id = fighter.role.role_id,
            .posX = fighter.x,
            .posY = fighter.y,
            .bonus = fighter.orbs,
            .in_battle = fighter.busyUntil > world.now()};
}

// Unlike isNear this doesn't ask whether he is gone, so who has left the field still hears of what
// passes where he last stood. The reach is a square, corners included.
bool isClose(const WarFighter& one, std::int32_t x, std::int32_t y)
{
    constexpr std::int32_t earshot = 3;
    return std::abs(one.x - x) <= earshot && std::abs(one.y - y) <= earshot;
}

// A sect's corner follows from its index in war.sects, and a sect that isn't there yet is added at
// the end. A fifth one shares the corner of the first, as 4 % 4 is 0.
void goHome(World& world, WarFighter& fighter)
{
    constexpr std::int32_t around = 4;
    // The clamp keeps him on a field that has shrunk: with a range of 20 to 80, home 10 and a
    // random 3 give 13, which becomes 20.
    const auto place = [](std::int32_t home, const std::array<std::int32_t, 2>& range) {
        return std::clamp(home + static_cast<std::int32_t>(randomNumber(-around, around)), range[0], range[1]);
    };
    static constexpr struct {
        std::int32_t x, y;
    } corners[] = {{10, 10}, {89, 10}, {10, 89}, {89, 89}};
    std::vector<std::int32_t>& sects = world.war.sects;
    if (std::ranges::count(sects, fighter.role.club_id) == 0)
        sects.push_back(fighter.role.club_id);
    const auto number = std::ranges::find(sects, fighter.role.club_id) - sects.begin();
    const auto& home = corners[number % std::ssize(corners)];
    moveTo(world, fighter, place(home.x, world.war.range_x), place(home.y, world.war.range_y));
}

// Once its holder has let go of this chart, all gain the whole again.
void letGo(War& war, const SectWarFlagRecord& flag)
{
    if (flag.type == SectWarFlagRecord::YellowRiver)
        for (auto& [role_id, fighter] : war.fighters)
            fighter.isHalved = false;
}

// His chart lies where he was.
void dropChart(World& world, const WarFighter& fighter)
{
    // A banner isn't dropped: it stays in war.flags with its holder until handOn or judgeBanner
    // deals with it.
    const SectWarFlagRecord* flag = flagOf(world.war, fighter);
    if (!flag || flag->IsBanner())
        return;
    // A copy, since flag points into the map and dies with the erase.
    const SectWarFlagRecord chart = *flag;
    world.war.flags.erase(chart.flag_id);
    letGo(world.war, chart);
    // It lies under the id it had before it was picked up, which the flag has kept for this.
    world.war.objects[chart.perfab_id] = {chart.type, fighter.x, fighter.y, found, chart.perfab_id};
    tellField(world, s2c_club_battle_drop_flag{.flag_id = chart.flag_id, .posX = fighter.x, .posY = fighter.y});
}

// Type 0 is a lost fight, which takes him off the field only with his last life: from 5 lifes, the
// fifth defeat leaves 0. Another type takes him off at once, however many he has left.
void loseLife(World& world, WarFighter& fighter, std::int32_t type)
{
    // This comes before goHome, which changes x and y; the chart would otherwise land in his
    // corner.
    dropChart(world, fighter);
    fighter.streak = 0;
    // The subtraction stands first, so a life goes whatever the type is.
    fighter.isGone = --fighter.lifes <= 0 || type != 0;
    if (fighter.isGone)
        tellField(world, s2c_club_battle_quit{.role_id = fighter.role.role_id, .type = type});
    else
        goHome(world, fighter);
}

} // namespace

// Enters him or brings him back. The map makes a blank fighter for an unknown id, and role_id 0 in
// it tells that he is new. His role is built anew each time, so a changed team shows in his power,
// while score, orbs and lifes stay as they were.
WarFighter& enterWar(World& world, const Sect& sect, std::int32_t role_id)
{
    WarFighter& fighter = world.war.fighters[role_id];
    const bool isNew = fighter.role.role_id == 0;
    const double power = std::floor(fight::powerOf(warLineUp(world, role_id)));
    fighter.role = {.role_id = role_id,
                    .nickname = nameOf(world, role_id),
                    .club_name = sect.entry.name,
                    .club_id = sect.entry.club_id,
                    .team_power = power,
                    .atk_power = std::floor(power / 10)};
    // The others get his role before goHome reports his place, which names him by role_id alone.
    if (isNew)
        tellField(world, fighter.role);
    // The exchange stands first so that the mark is cleared in any case. Who is already on the
    // field keeps his place.
    if (std::exchange(fighter.isGone, false) || isNew)
        goHome(world, fighter);
    return fighter;
}

// Nothing here checks the new place against the range of the field; goHome clamps it beforehand.
void moveTo(World& world, WarFighter& fighter, std::int32_t x, std::int32_t y)
{
    const std::int32_t fromX = std::exchange(fighter.x, x), fromY = std::exchange(fighter.y, y);
    // Who holds a flag is seen by the whole field. Anybody else is seen by players around his old
    // place, who learn that he went, and around his new one.
    const bool isTold = flagOf(world.war, fighter);
    for (Player& player : world.players()) {
        const auto here = world.war.fighters.find(player.role.role_id);
        if (here != world.war.fighters.end() &&
            (isTold || isClose(here->second, x, y) || isClose(here->second, fromX, fromY)))
            player.send(reportOf(world, fighter));
    }
    std::optional<Player> player = world.player(fighter.role.role_id);
    if (!player)
        return;
    // He hears of those whom he has come to as well. Only such a list tells him how many orbs he still has.
    std::vector<s2c_club_battle_role_move> near{reportOf(world, fighter)};
    for (const auto& [role_id, other] : world.war.fighters)
        if (&other != &fighter && isNear(other, x, y))
            near.push_back(reportOf(world, other));
    player->send(near);
}

// An orb only raises his count; at 5 it still vanishes and scores. defeat relies on this limit, as
// it uses the count as an index. A chart becomes a flag under a fresh id and remembers perfab_id
// for when it is dropped. A score point can't be taken.
bool pickUp(World& world, WarFighter& fighter, std::int32_t perfab_id)
{
    constexpr std::int32_t mostOrbs = 5;
    War& war = world.war;
    const auto lying = war.objects.find(perfab_id);
    if (lying == war.objects.end() || lying->second.type == SectWarObjectRecord::ScorePoint ||
        !isNear(fighter, lying->second.x, lying->second.y))
        return false;
    // Copied, because the erase ends the entry while its type and place are still needed.
    const SectWarObjectRecord object = lying->second;
    const bool isOrb = object.type == SectWarObjectRecord::Orb;
    if (!isOrb && flagOf(war, fighter))
        return false; // he carries one thing
    war.objects.erase(lying);
    const std::int32_t role_id = fighter.role.role_id, flag_id = isOrb ? 0 : ++war.lastId;
    if (isOrb)
        fighter.orbs = std::min(fighter.orbs + 1, mostOrbs);
    else
        war.flags[flag_id] = {perfab_id, flag_id, object.type, role_id, object.x, object.y, {role_id}};
    tellField(world, s2c_club_battle_pick_up_flag{.perfab_id = perfab_id, .flag_id = flag_id, .role_id = role_id});
    addScore(world, fighter, found);
    return true;
}

// The banner may go to anybody near and free, of whichever sect, who hasn't had it yet; a chart
// only to one of the same sect who carries nothing. Handing it to himself fails either way: he is
// in role_before, or flagOf finds his own chart.
bool handOn(World& world, const WarFighter& from, const WarFighter& to)
{
    const SectWarFlagRecord* own = flagOf(world.war, from);
    if (!own || !isNear(to, from.x, from.y) || to.busyUntil > world.now())
        return false;
    // flagOf gives only a const view, and the change needs the entry itself.
    SectWarFlagRecord& flag = world.war.flags.at(own->flag_id);
    const std::int32_t next = to.role.role_id;
    const bool isTaken = flag.IsBanner() ? std::ranges::count(flag.role_before, next) > 0
                                         : from.role.club_id != to.role.club_id || flagOf(world.war, to);
    if (isTaken)
        return false;
    flag.role_id = next;
    // To pass the YellowRiver chart on lifts the halving as well, though his sect keeps it.
    letGo(world.war, flag);
    if (flag.IsBanner()) {
        flag.role_before.push_back(next);
        // The next holder gets the full time anew.
        world.war.marked = world.now();
    }
    tellField(world, s2c_club_battle_transfer_flag{.flag_id = flag.flag_id, .target = next});
    return true;
}

// The halving works on each gain and not on the total; the player is sent the total.
void addScore(World& world, WarFighter& fighter, double score)
{
    fighter.score += fighter.isHalved ? score / 2 : score;
    if (std::optional<Player> player = world.player(fighter.role.role_id))
        player->send(s2c_club_battle_add_score{.score = fighter.score});
}

// Victories in a row pay 30, 35, 40 and so on, and half of that while the winner is halved: the
// third one then gives 20. The result is a difference of scores, because addScore does the
// halving.
double defeat(World& world, WarFighter& winner, WarFighter& loser)
{
    constexpr double victory = 30, more = 5; // for each victory before it
    constexpr std::int32_t kept[] = {0, 0, 1, 1, 1, 2};
    if (carrierOf(world.war, winner.role.club_id, SectWarFlagRecord::YellowRiver))
        loser.isHalved = true;
    // The index is the number of orbs, 0 to 5: who had 5 keeps 2, who had 1 loses it.
    loser.orbs = kept[loser.orbs];
    // This goes before the score: if the loser drops the YellowRiver chart, letGo frees the winner
    // from the halving in time for this victory.
    loseLife(world, loser, 0);
    const double before = winner.score;
    addScore(world, winner, victory + more * winner.streak++);
    return winner.score - before;
}

// An id that comes in with the object is overwritten.
void addObject(World& world, SectWarObjectRecord object)
{
    object.perfab_id = ++world.war.lastId;
    world.war.objects[object.perfab_id] = object;
    tellField(world, s2c_club_battle_add_point{object.type, object.x, object.y, object.perfab_id});
}

// It marks somebody who can hand it on at once.
void releaseBanner(World& world)
{
    War& war = world.war;
    // While a banner is out no second one follows.
    if (bannerOf(war))
        return;
    std::vector<std::int32_t> marked;
    // isNear is true of the fighter himself as well, so a count above 1 means that somebody else
    // stands by.
    for (const auto& [role_id, fighter] : war.fighters)
        if (!fighter.isGone && fighter.busyUntil <= world.now() &&
            std::ranges::count_if(war.fighters, [&fighter = fighter](const auto& other) {
                return isNear(other.second, fighter.x, fighter.y);
            }) > 1)
            marked.push_back(role_id);
    if (marked.empty())
        return;
    const std::int32_t flag_id = ++war.lastId;
    const std::int32_t role_id = marked[static_cast<std::size_t>(randomNumber(0, std::ssize(marked) - 1))];
    war.flags[flag_id] = {.flag_id = flag_id, .type = SectWarFlagRecord::Banner, .role_id = role_id};
    // The first holder is on the list from the start, so it can't come back to him.
    war.flags[flag_id].role_before = {role_id};
    war.marked = world.now();
    tellField(world, s2c_club_battle_transfer_flag{.flag_id = flag_id, .target = role_id});
}

// In whole seconds it strikes at the 15th, as 14 are still allowed. The holder leaves the field
// even if he has lifes left.
void judgeBanner(World& world)
{
    const SectWarFlagRecord* banner = bannerOf(world.war);
    if (!banner || world.now() - world.war.marked <= bannerTime)
        return;
    // He and the id are taken before the erase, after which banner points to nothing.
    WarFighter& marked = world.war.fighters.at(banner->role_id);
    const std::int32_t flag_id = banner->flag_id;
    // This must precede loseLife: while he has the banner, flagOf hides a chart he carries, and
    // dropChart would leave it with him.
    world.war.flags.erase(flag_id);
    tellField(world, s2c_club_battle_transfer_flag{.flag_id = flag_id, .target = outOfPlay});
    constexpr std::int32_t byBanner = 1;
    loseLife(world, marked, byBanner);
}

// Diagonal neighbours and the same spot count too. Who is gone is near to nobody.
bool isNear(const WarFighter& fighter, std::int32_t x, std::int32_t y)
{
    return !fighter.isGone && std::abs(fighter.x - x) <= 1 && std::abs(fighter.y - y) <= 1;
}

// A banner anywhere on the field stops new fights between all. isNear already rules out an
// opponent who is gone, so only the first fighter is asked about that.
bool mayFight(const World& world, const WarFighter& one, const WarFighter& other)
{
    return !bannerOf(world.war) && one.role.club_id != other.role.club_id && !one.isGone &&
           isNear(other, one.x, one.y) && std::max(one.busyUntil, other.busyUntil) <= world.now();
}

// One can hold a chart and the banner together, since the banner comes to people whatever they
// carry. The pointer leads into war.flags and lasts until that entry is erased.
const SectWarFlagRecord* flagOf(const War& war, const WarFighter& fighter)
{
    const SectWarFlagRecord* held = nullptr;
    for (const auto& [id, flag] : war.flags)
        if (flag.role_id == fighter.role.role_id && (!held || flag.IsBanner()))
            held = &flag;
    return held;
}

const SectWarFlagRecord* bannerOf(const War& war)
{
    const auto banner = std::ranges::find_if(war.flags, [](const auto& flag) { return flag.second.IsBanner(); });
    return banner == war.flags.end() ? nullptr : &banner->second;
}

const WarFighter* carrierOf(const War& war, std::int32_t sect, std::int32_t chart)
{
    for (const auto& [id, flag] : war.flags)
        if (const WarFighter& carrier = war.fighters.at(flag.role_id);
            flag.type == chart && carrier.role.club_id == sect)
            return &carrier;
    return nullptr;
}

// Each row is type, x, y, score and id, in this order; all become doubles so that one array can
// hold them.
std::string perfabsOf(const War& war)
{
    std::vector<std::array<double, 5>> rows;
    for (const auto& [id, object] : war.objects)
        rows.push_back({static_cast<double>(object.type), static_cast<double>(object.x), static_cast<double>(object.y),
                        object.score, static_cast<double>(id)});
    return records::toJson(rows);
}

} // namespace practice
