/*
 * Provides the estates of other people and what goes on between them and the player. estateOf
 * gives a player's stored estate or, for anybody else, a copy kept with the asking player, which
 * furnish builds and renews after six hours. comeBy sends neighbours round to the players' plots.
 * capture decides, at once or by a battle, whether a friend has to dig for the player, and
 * stayWith then records it with both of them. workerOf tells whom a friend works for at present
 * and has to be asked before a capture, as stayWith needs the former master.
 */
#include "base/src/records/Json.h"
#include "client/src/network/PersonCodes.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/views/Homeland/FarmResult.h"
#include "practice/src/game/Battle.h"
#include "practice/src/game/Homelands.h"
#include "practice/src/game/People.h"
#include "practice/src/game/fight/Muster.h"

#include <algorithm>

namespace practice {

using namespace HomelandResult;

namespace {

constexpr std::int32_t hour = 3600;
constexpr std::int32_t kindsOfHost = 3;

// People keep their homelands in three ways: with all that is ripe, with a guard, and with much left to do.
bool isRipe(std::int32_t role_id)
{
    // The remainder decides: 0, as for 9, has much left to do, while 1 and 2, as for 7 and 8, have
    // ripe lands. Of these isGuarded picks those with 2.
    return role_id % kindsOfHost != 0;
}

Estate furnish(const Player& player, const Person& host)
{
    constexpr std::int32_t plots = 3, firstSeed = 3201, firstBeast = 3241;
    const std::int64_t now = player.now();
    // Twenty levels make a tier, from 1 to 4: level 47 gives 47 / 20 + 1 = 3, and from level 60 on
    // it stays 4.
    const std::int32_t tier = std::clamp(host.level / 20 + 1, 1, 4);
    // The last digit runs from 1 to 5, as nextLevel expects it: level 47 becomes 3 * 10 + 2 + 1 =
    // 33, with fame 141. The time in begun is what estateOf measures the renewal from.
    Estate estate{.level = tier * 10 + host.level % 5 + 1, .fame = host.level * 3, .begun = now};
    for (std::int32_t farmType = FarmType::Farm; farmType <= FarmType::Mine; ++farmType) {
        EstateLand& land = estate.land(farmType);
        land.level = tier * 10 + plots;
        for (std::int32_t number = 1; number <= plots; ++number) {
            if (farmType == FarmType::Mine) {
                land.plots[number] =
                    employ(isRipe(host.role_id) ? HomelandPlot::workDone : HomelandPlot::hired, "童工", now - hour);
                continue;
            }
            const std::int32_t first = farmType == FarmType::Farm ? firstSeed : firstBeast;
            // Each plot has another plant: on the farm plots 1 to 3 get the seeds 3201 to 3203.
            EstatePlot& plot = land.plots[number] = sow(player.tables, farmType, first + number - 1, now);
            // Every plot has weeds and lacks water, but only plots 1 and 3 have insects, so a
            // visitor finds something to cure.
            plot.shown.disaster = {1, number % 2, 1};
            // The time has come already, so that the grow in estateOf, which follows at once,
            // finds the plant due.
            if (isRipe(host.role_id))
                plot.shown.mature_time = now;
        }
    }
    return estate;
}

// Where the player works for somebody, he finds himself.
void placeWorker(const Player& player, Estate& estate, std::int32_t host)
{
    const HomelandSlaveState& master = player.own.homeland.master;
    if (master.role_id != host)
        return;
    // This replaces what is in plot 1 of the host's mine at each visit. With the start time from
    // the player's own record, a renewed estate doesn't set his work back.
    EstatePlot& plot = estate.land(FarmType::Mine).plots[1] =
        employ(player.role.role_id, player.role.nickname, master.start_time);
    // employ makes a fresh plot, so adjusted has to be copied over or the worker could be adjusted
    // again.
    plot.shown.adjusted = master.adjusted;
}

void stayWith(Player& player, std::int32_t plot, const FriendEntry& worker)
{
    constexpr std::int32_t planted = 11, captured = 11;
    // Built here and not handed in, because the end of a battle calls this as well, long after the
    // first Guest is gone.
    const Guest owner{player, player.own.homeland, player.role.role_id, FarmType::Mine};
    EstateLand& land = owner.land();
    // The worker has to be in the plot before deed is called, since that reads the plot.
    land.plots[plot] = employ(worker.role_id, worker.nickname, player.now());
    HomelandLogRow deed = owner.deed(planted, plot);
    // With a former master the log names both him and the worker. Without one the text from deed,
    // which names the worker, stays.
    if (worker.role_id_o != nobody)
        deed.param = records::toJson(MineEvent{.role_id_o = worker.role_id_o,
                                               .nickname_o = worker.nickname_o,
                                               .role_id_t = worker.role_id,
                                               .nickname_t = worker.nickname});
    land.note(deed);
    if (const std::optional<Player> other = player.world.player(worker.role_id)) {
        other->own.homeland.master = {player.role.role_id, player.role.nickname, player.now()};
        // The list is replaced and not added to: life under a new master begins with the capture.
        other->own.homeland.life = {{captured, 1, player.now(), worker.nickname_o}};
    }
}

// A friend with the one whom he works for.
FriendEntry workerOf(const Player& player, FriendEntry person)
{
    constexpr std::int32_t someAreTaken = 5;
    person.role_id_o = nobody;
    // Relies on the mine being the last of the lands.
    const auto& mine = player.own.homeland.lands.back().plots;
    const auto isHere = [&person](const auto& plot) { return plot.second.shown.role_id == person.role_id; };
    const Person& other = neighbours().back();
    // The player's own mine goes first, so a captured friend counts as his even if the rule for
    // ids below would give him to the neighbour.
    if (std::ranges::any_of(mine, isHere)) {
        person.role_id_o = player.role.role_id;
        person.nickname_o = player.role.nickname;
    } else if (findPerson(person.role_id) && person.role_id % someAreTaken == 0) {
        person.role_id_o = other.role_id;
        person.nickname_o = other.nickname;
    }
    return person;
}

// A neighbour helps where something is to be done, and else takes something or leaves a few weeds.
void visit(Player& host, const Person& neighbour)
{
    using namespace FarmOperation;
    Estate& estate = *estateOf(host, host.role.role_id);
    for (const std::int32_t farmType : {FarmType::Farm, FarmType::Pasture}) {
        EstateLand& land = estate.land(farmType);
        if (land.plots.empty())
            continue;
        // A visit concerns just the first plot of each land.
        auto& [number, plot] = *land.plots.begin();
        HomelandPlot& crop = plot.shown;
        // The host stands in as Guest to get the facts of the plot, and then the neighbour's id
        // and name take the place of his.
        HomelandLogRow deed = Guest{host, estate, host.role.role_id, farmType}.deed(Weed, number);
        deed.role_id = neighbour.role_id;
        deed.nickname = neighbour.nickname;
        // Finds the first trouble in the order weeds, insects, water. One visit lessens it by one.
        const auto trouble = std::ranges::find_if(crop.disaster, [](std::int32_t count) { return count > 0; });
        if (crop.state == HomelandPlot::ripe) {
            // The same bounds as for a thieving player: nothing from half a harvest downwards, and
            // once for each thief. A neighbour takes 1, where a player takes 2.
            if (crop.num <= fullHarvest / 2 || std::ranges::count(plot.thieves, neighbour.role_id) > 0)
                continue;
            plot.thieves.push_back(neighbour.role_id);
            --crop.num;
            deed.opType = Harvest;
            deed.num = 1;
        } else if (trouble != crop.disaster.end()) {
            // The order has to match that of disaster, as the place of the trouble chooses the
            // deed.
            static constexpr std::int32_t cures[] = {Weed, CatchInsects, Water};
            --*trouble;
            deed.opType = cures[trouble - crop.disaster.begin()];
        } else {
            // Reached when no trouble is left, so weeds go from 0 to 1 and the next neighbour
            // finds them to cure.
            ++crop.disaster.front();
            deed.opType = PlantWeeds;
        }
        land.note(deed);
    }
}

} // namespace

bool isGuarded(std::int32_t role_id)
{
    return findPerson(role_id) && role_id % kindsOfHost == 2;
}

Estate* estateOf(Player& player, std::int32_t role_id)
{
    constexpr std::int32_t renewed = 6 * hour;
    Estate* estate = nullptr;
    // The address outlives this local owner because own refers to the state stored in the world.
    if (const std::optional<Player> owner = player.world.player(role_id)) {
        estate = &owner->own.homeland;
    } else if (const Person* host = findPerson(role_id)) {
        // Kept with the asking player, so what he takes from a person isn't missing for other
        // players. A first visit creates the entry.
        estate = &player.own.hosts[role_id];
        if (estate->begun + renewed < player.now())
            *estate = furnish(player, *host);
        // Has to follow furnish, which would overwrite the plot.
        placeWorker(player, *estate, role_id);
    }
    if (estate)
        grow(*estate, player.now());
    return estate;
}

void comeBy(World& world)
{
    constexpr std::int32_t often = 600;
    // Called each second, but a neighbour goes out only on his turn, and then to all players one
    // after another.
    for (const Person& neighbour : neighbours())
        if (neighbour.isHere && world.isTurnOf(neighbour.role_id, often))
            for (Player& host : world.players())
                visit(host, neighbour);
}

void sendWorkers(Player& player, const c2s_get_friend_vein_info&)
{
    std::vector<s2c_friend_vein_info> workers;
    for (const std::int32_t id : player.own.friendship.friends)
        if (const std::optional<FriendEntry> person = player.world.find(id))
            workers.push_back({workerOf(player, *person)});
    // Without any friend to show, one row with nobody is sent instead of an empty list.
    if (workers.empty())
        workers.push_back({{.role_id = nobody}});
    player.send(workers);
}

void capture(const Guest& owner, std::int32_t plot, std::int32_t role_id)
{
    constexpr std::int32_t farBelow = 20, rest = 300;
    Player& player = owner.player;
    const auto answer = [&player, plot](std::int32_t result, std::string_view told = "") {
        player.send(s2c_homeland_farm_plant_result{result, plot, std::string(told)});
    };
    const std::optional<FriendEntry> found = player.world.find(role_id);
    if (!found || std::ranges::count(player.own.friendship.friends, role_id) == 0)
        return answer(Failed);
    const FriendEntry worker = workerOf(player, *found);
    fight::LineUp fighters = lineUp(player, ENUM::ARRAYTYPE::VeinAttackATK);
    if (worker.role_id_o == player.role.role_id)
        return answer(Failed);
    // Comes before the comparison of levels, so even a much weaker friend can't be taken without
    // fighters set.
    if (!fight::isSet(fighters))
        return answer(NoFighters);
    // A friend who never resisted gets an entry of 0 here, which is always past.
    if (player.own.homeland.resisting[role_id] > player.now())
        return answer(Resists);
    // At level 50 a friend of level 30 gives in without a battle, and one of level 31 fights.
    if (worker.level + farBelow <= player.own.info.level) {
        stayWith(player, plot, worker);
        return answer(Done, tellPlot(owner.land().plots.at(plot), player.now()));
    }
    answer(Fought);
    // The battle ends after this function has returned, so plot and worker are copied and the
    // player is handed in anew.
    const auto end = [plot, worker](Player& winner, const fight::Outcome& outcome) {
        const std::int32_t stars = outcome.stars(fight::Side::Attacker);
        // One star is enough to win. After a defeat the friend can't be challenged for 300
        // seconds.
        if (stars > 0)
            stayWith(winner, plot, worker);
        else
            winner.own.homeland.resisting[worker.role_id] = winner.now() + rest;
        winner.send(s2c_battle_end{.star = stars, .flush_time = winner.now()});
    };
    launch(player, {.sides = {.attackers = std::move(fighters),
                              .defenders = {fight::musterRival(player.tables, role_id, worker.level)}},
                    .opponent = worker.nickname,
                    .end = end});
}

} // namespace practice
