/*
 * Carries out what a player does to a plot, be it his own or another's. operate takes the estate
 * from estateOf, which has grown it to the present, and binds player, estate and kind of land into
 * a Guest. One plot then goes through deal, which chooses by land and operation, while a field id
 * of -1 sends the entire land through tendAll. The steps change plots, bag and log directly and
 * hand back a Result or a list of gains, from which operate builds a single reply.
 */
#include "base/src/records/Json.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/views/Homeland/FarmResult.h"
#include "client/src/prop_data/prop_farm_effect.h"
#include "practice/src/Random.h"
#include "practice/src/game/Homelands.h"

#include <algorithm>

namespace practice {

using namespace FarmOperation;
using namespace HomelandResult;

namespace {

constexpr std::int32_t mostThefts = 10; // a day

// A Result made from empty braces is a plain refusal, since result starts as Failed. The steps
// below use that for whatever has no code of its own.
struct Result {
    std::int32_t result = Failed;
    std::string plant{}; // what the plot is now
    std::optional<std::int32_t> stolen{};
};

// tendCrop passes the operation itself as number, while seeToWorker passes 0 to get the contract.
std::int32_t careItem(const Guest& guest, std::int32_t number)
{
    return guest.player.tables.prop_farm_effect->CareItemOf(guest.farmType, number);
}

std::int32_t productOf(const Guest& guest, const EstatePlot& plot)
{
    const prop_data::SeedRow* seed = guest.player.tables.prop_farm_effect->Seed(guest.farmType, plot.shown.plant_id);
    return seed ? seed->get_id : 0;
}

// Why somebody can't take anything from another's plot; 0 if he can.
std::int32_t refusalOf(const Guest& thief, EstatePlot& plot)
{
    // takeCrop raises fatigue with each theft, and answerHomelands sets it back to 0 each day.
    if (thief.player.own.homeland.fatigue >= mostThefts)
        return Tired;
    // The list belongs to the plot, so a thief is turned away until something new is planted
    // there.
    if (std::ranges::count(plot.thieves, thief.player.role.role_id) > 0)
        return TakenBefore;
    if (thief.farmType == FarmType::Mine ? plot.thieves.size() >= 3 : plot.shown.num <= fullHarvest / 2)
        return TooLittle;
    // The guard is asked last, so attempts counts just those visitors whom no other rule has
    // stopped. takeOre passes the number on as steal_times.
    if (!isGuarded(thief.owner))
        return 0;
    ++plot.attempts;
    return Caught;
}

Result takeCrop(const Guest& guest, std::int32_t number, EstatePlot& plot)
{
    constexpr std::int32_t handful = 2;
    if (plot.shown.state != HomelandPlot::ripe)
        return {};
    const std::int32_t refusal = guest.isOwn() ? 0 : refusalOf(guest, plot);
    if (refusal)
        return {refusal};
    // Both deed and productOf read what grows on the plot, so they have to come before clear.
    HomelandLogRow deed = guest.deed(Harvest, number);
    deed.num = guest.isOwn() ? plot.shown.num : handful;
    guest.player.gain(productOf(guest, plot), deed.num);
    guest.land().note(deed);
    if (guest.isOwn())
        return {Done, clear(guest.land(), number)};
    // A theft leaves the plant standing with two pieces less. Noting the thief here is what makes
    // refusalOf answer TakenBefore next time.
    plot.shown.num -= handful;
    plot.thieves.push_back(guest.player.role.role_id);
    ++guest.player.own.homeland.fatigue;
    return {Done, tellPlot(plot, guest.player.now()), handful};
}

// Takes one trouble away and gives back 10 health, within the limits: at 95 of 100 the plant gets
// only 5.
void cure(HomelandPlot& plot, std::size_t trouble)
{
    constexpr std::int32_t relief = 10;
    plot.disaster.at(trouble) = std::max(0, plot.disaster.at(trouble) - 1);
    plot.health = std::min(plot.health_max, plot.health + relief);
}

Result tendCrop(const Guest& guest, std::int32_t type, std::int32_t number, EstatePlot& plot)
{
    constexpr std::int32_t most = 3; // of each trouble
    HomelandPlot& crop = plot.shown;
    // disaster holds weeds at 0, insects at 1 and water at 2. The remainder keeps the index within
    // these three whatever type the client sends, so at() can't throw.
    const std::size_t trouble = type == Water ? 2 : static_cast<std::size_t>(type) % 3;
    if (crop.state == HomelandPlot::ripe)
        return {Ripe};
    if (type == Fertilize) {
        // Fertilizing is for the owner, once for each planting, because fertilize_time stays set.
        // The item is taken after these checks, so a refusal costs nothing.
        if (!guest.isOwn() || crop.fertilize_time != 0 || guest.player.has(careItem(guest, type)) < 1)
            return {};
        guest.player.gain(careItem(guest, type), -1);
        crop.fertilize_time = guest.player.now();
        crop.health = crop.health_max;
    } else if (type == PlantWeeds || type == ReleaseInsects) {
        std::int32_t& harm = crop.disaster.at(type == PlantWeeds ? 0 : 1);
        // Harm can be done only to others, and up to 3 of each kind: a count of 2 still becomes 3,
        // and the next try is refused before an item is spent.
        if (guest.isOwn() || harm >= most || guest.player.has(careItem(guest, type)) < 1)
            return {};
        guest.player.gain(careItem(guest, type), -1);
        ++harm;
    } else if (crop.disaster.at(trouble) > 0) {
        // Curing needs no item. The fame goes to the one who helps, even on another's land.
        cure(crop, trouble);
        ++guest.player.own.homeland.fame;
    } else {
        return {};
    }
    // The log tells an owner what others did, so his own tending isn't written down.
    if (!guest.isOwn())
        guest.land().note(guest.deed(type, number));
    return {Done, tellPlot(plot, guest.player.now())};
}

// A mine whose work is done. What is told of it are shares, of which its owner has several.
Result takeOre(const Guest& guest, std::int32_t number, EstatePlot& plot)
{
    constexpr std::int32_t ore = 3290, firstMaterial = 3101, lastMaterial = 3106;
    // In a mine role_id says who digs, or by a special value how the work stands. Nothing can be
    // taken before it says workDone.
    if (plot.shown.role_id != HomelandPlot::workDone)
        return {};
    const std::int32_t refusal = guest.isOwn() ? 0 : refusalOf(guest, plot);
    if (refusal)
        return {refusal};
    const std::int32_t tier = guest.land().rules().TierOf(number);
    const auto thefts = static_cast<std::int64_t>(plot.thieves.size());
    // These are the amounts of one share: tier 3 gives 6 yuanshi and 1500 lingshi. The thief is
    // told workDone because the plot stays for others, the owner nothingLeft because it is erased
    // below. The present theft isn't yet among the thefts.
    MineYield yield{.role_id = guest.isOwn() ? HomelandPlot::nothingLeft : HomelandPlot::workDone,
                    .yuanshi = 2 * tier,
                    .lingshi = 500 * tier,
                    .steal_times = plot.attempts,
                    .success_time = std::min<std::int64_t>(thefts, 3)};
    // A thief gets a single share. The material added below is for the owner alone.
    const std::int64_t shares = guest.isOwn() ? yield.OwnShares() : 1;
    if (guest.isOwn())
        yield.reward = {{static_cast<std::int32_t>(randomNumber(firstMaterial, lastMaterial)), 1}};
    for (const ItemAmount& each : yield.reward)
        guest.player.gain(each.item_id, each.num);
    guest.player.gain(ore, yield.yuanshi * shares);
    guest.player.gain(ENUM::OPEARTTYPE::LINGSHI, yield.lingshi * shares);
    HomelandLogRow deed = guest.deed(Harvest, number);
    // The log gets the sums really paid, shares multiplied in, whereas the reply carries the
    // single share.
    deed.param = records::toJson(MineEvent{.yuanshi = static_cast<std::int32_t>(yield.yuanshi * shares),
                                           .lingshi = static_cast<std::int32_t>(yield.lingshi * shares),
                                           .result = Done});
    guest.land().note(deed);
    // After the erase the reference plot is dead, so the deed was built earlier and nothing may
    // use plot from here on.
    if (guest.isOwn())
        guest.land().plots.erase(number);
    else
        plot.thieves.push_back(guest.player.role.role_id);
    return {Done, records::toJson(yield)};
}

// The worker is pleased, or not.
Result seeToWorker(const Guest& guest, std::int32_t type, EstatePlot& plot)
{
    constexpr std::int32_t grudge = 10;
    HomelandPlot& shown = plot.shown;
    const std::int32_t now = guest.player.now();
    const std::int32_t contract = careItem(guest, 0);
    if (!guest.isOwn() || !shown.HasWorker() || type > Adjust)
        return {};
    // Adjusting works once for each worker and costs a contract. The other operations cost nothing
    // but have to wait until the worker is due.
    if (type == Adjust ? shown.adjusted != 0 || guest.player.has(contract) < 1 : !shown.IsWorkerDue(now))
        return {};
    const auto mood = static_cast<std::int32_t>(randomNumber(1, 3));
    // Mood 1 lowers the threat by 10, 2 leaves it and 3 raises it by 10, never below 0. The same
    // mood goes back to the client as the result.
    shown.threat = std::max(0.0, shown.threat + (mood - 2) * grudge);
    if (type == Adjust) {
        guest.player.gain(contract, -1);
        shown.adjusted = 1;
    } else {
        shown.update_time = now;
    }
    // If the worker is himself a player, his own homeland has to hear of it too: his life gets a
    // row, and adjusted is kept equal on both sides.
    if (const std::optional<Player> worker = guest.player.world.player(static_cast<std::int32_t>(shown.role_id))) {
        worker->own.homeland.life.push_back({type, mood, now, ""});
        worker->own.homeland.master.adjusted = shown.adjusted;
    }
    return {mood, tellPlot(plot, now)};
}

Result deal(const Guest& guest, std::int32_t type, std::int32_t number, EstatePlot& plot)
{
    if (guest.farmType == FarmType::Mine)
        return type == Harvest ? takeOre(guest, number, plot) : seeToWorker(guest, type, plot);
    return type == Harvest ? takeCrop(guest, number, plot) : tendCrop(guest, type, number, plot);
}

// All plots of a land at once. Gives what has been brought in.
std::vector<ItemAmount> tendAll(const Guest& guest)
{
    // A copy of the bag, to be compared with what is there afterwards.
    const std::map<std::int32_t, std::int32_t> before = guest.player.own.bag;
    // Harvesting removes plots from the map, which would break a loop running over it. The numbers
    // are gathered first and each plot is looked up anew.
    std::vector<std::int32_t> numbers;
    for (const auto& [number, plot] : guest.land().plots)
        numbers.push_back(number);
    for (const std::int32_t number : numbers) {
        EstatePlot& plot = guest.land().plots.at(number);
        if (guest.farmType == FarmType::Mine) {
            takeOre(guest, number, plot);
        } else if (plot.shown.state != HomelandPlot::ripe) {
            // Unripe plants are healed completely, without items or fame, and for a visitor this
            // is logged as weeding. Ripe plants of another are left alone.
            plot.shown.disaster = {};
            plot.shown.health = plot.shown.health_max;
            if (!guest.isOwn())
                guest.land().note(guest.deed(Weed, number));
        } else if (guest.isOwn()) {
            takeCrop(guest, number, plot);
        }
    }
    std::vector<ItemAmount> gained;
    // Only items that have become more are told, by the difference: 5 before and 8 now gives 3. An
    // item not there before counts from 0.
    for (const auto& [item, num] : guest.player.own.bag)
        if (const std::int32_t* old = prop_data::find(before, item); num > (old ? *old : 0))
            gained.push_back({item, num - (old ? *old : 0)});
    return gained;
}

} // namespace

void operate(Player& player, const c2s_homeland_operate& request)
{
    constexpr std::int32_t all = -1;
    Estate* estate = estateOf(player, request.role_id);
    if (!estate || request.farmType < FarmType::Farm || request.farmType > FarmType::Mine)
        return player.refuse("没有这块土地");
    const Guest guest{player, *estate, request.role_id, request.farmType};
    const bool isMine = request.farmType == FarmType::Mine;
    s2c_homeland_operate_result reply{.result = Failed, .OpType = request.type, .field_id = request.field_id};
    if (request.field_id == all) {
        // Needs a vip level of at least 1, and another's mine can't be emptied this way. Otherwise
        // the reply stays Failed.
        if (player.own.info.vip_lv >= 1 && (guest.isOwn() || !isMine)) {
            reply.plant = records::toJson(tendAll(guest));
            reply.result = Done;
        }
    } else if (const auto found = guest.land().plots.find(request.field_id); found != guest.land().plots.end()) {
        // The answer holds its own texts, for found may point to an erased plot once deal is back.
        const Result answer = deal(guest, request.type, request.field_id, found->second);
        reply.result = answer.result;
        reply.plant = answer.plant;
        reply.param = answer.stolen;
    } else if (isMine) {
        reply.result = Emptied;
    }
    reply.refresh = player.refresh();
    player.send(reply);
}

} // namespace practice
