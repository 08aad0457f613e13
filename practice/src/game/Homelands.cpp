/*
 * Answers what a player asks about homelands and does the work on his own: upgrades, planting,
 * hiring, clearing and processing. answerHomelands ties each request to its handler and sets up
 * the daily reset and the neighbours' visits. Upgrades and processing test all needs before they
 * take anything, so a refusal leaves the bag as it was. Deeds on other people's plots go to
 * operate and the taking of friends to capture, while Guest::deed here makes the log rows for all
 * of them.
 */
#include "practice/src/game/Homelands.h"

#include "base/src/records/Json.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/prop_data/prop_farm_effect.h"
#include "practice/src/game/Requests.h"

#include <algorithm>

namespace practice {

using namespace HomelandResult;

namespace {

// The tens are the tier and the last digit is the star, from 1 to 5: 14 becomes 15, but 15 becomes
// 21.
std::int32_t nextLevel(std::int32_t level)
{
    constexpr std::int32_t lastStar = 5, toNextTier = 6;
    return level + (level % 10 == lastStar ? toNextTier : 1);
}

void upgradeHome(Player& player, const c2s_homeland_upgrade&)
{
    constexpr std::int32_t isHighest = 104;
    Estate& own = player.own.homeland;
    const auto* row = prop_data::find(player.tables.prop_farm_effect->upgrades, own.level);
    // Without a row in the table there is nothing to pay by, so this too counts as the highest
    // level.
    if (!row || own.level >= HomelandLand::highest)
        return player.send(s2c_homeland_upgrade_result{.result = isHighest, .level = own.level});
    // The first cost he can't pay is sent back, so the client can say what is lacking. Taking
    // waits for the second loop, when all are known to be there.
    for (const auto& cost : row->upgrade)
        if (player.has(cost.cost) < cost.num)
            return player.send(s2c_homeland_upgrade_result{Failed, own.level, records::toJson(cost)});
    for (const auto& cost : row->upgrade)
        player.gain(cost.cost, -cost.num);
    own.level = nextLevel(own.level);
    player.send(s2c_homeland_upgrade_result{Done, own.level, player.refresh()});
}

bool isLand(std::int32_t farmType)
{
    return farmType >= FarmType::Farm && farmType <= FarmType::Mine;
}

void upgradeLand(Player& player, const c2s_homeland_farm_upgrade& request)
{
    constexpr std::int32_t kindsOfMaterial = 6, upgraded = 10;
    if (!isLand(request.type))
        return player.refuse("没有这块土地");
    EstateLand& land = player.own.homeland.land(request.type);
    // One of each item is enough, which presumes that upgradeNeed doesn't name an item twice.
    const auto has = [&player](std::int32_t item) { return player.has(item) > 0; };
    // A land can't overtake the homeland: it has to be below the homeland's level before the
    // upgrade.
    if (!std::ranges::all_of(land.upgradeNeed, has) || land.level >= player.own.homeland.level)
        return player.send(s2c_homeland_farm_upgrade_result{.result = Failed, .level = land.level});
    for (const std::int32_t item : land.upgradeNeed)
        player.gain(item, -1);
    land.level = nextLevel(land.level);
    // The new needs are for the upgrade after this one, so the tier is that of the next level: a
    // land now at 15 asks for materials of tier 2. Without such a row the old needs stay.
    const auto* rank = prop_data::find(player.tables.prop_farm_effect->materials, nextLevel(land.level) / 10);
    for (std::int32_t place = 0; rank && place < std::ssize(land.upgradeNeed); ++place) // they take turns
        land.upgradeNeed[static_cast<std::size_t>(place)] =
            rank->range_id[0] + (land.level + 2 * place) % kindsOfMaterial;
    land.note({.opType = upgraded, .role_id = player.role.role_id, .field_lv = land.level, .timestamp = player.now()});
    player.send(
        s2c_homeland_farm_upgrade_result{Done, land.level, records::toJson(land.upgradeNeed), player.refresh()});
}

bool canGrow(const Player& player, const prop_data::SeedRow* seed, std::int32_t tier)
{
    const auto week = static_cast<std::int32_t>(yl::getActivityWeekID(player.time()));
    // An empty list of weeks means that the seed grows in any week. An unknown seed makes this
    // false, and the next line then doesn't touch it.
    const bool isInSeason = seed && (seed->allow_week.empty() || std::ranges::count(seed->allow_week, week) > 0);
    return isInSeason && seed->farm_lv <= tier;
}

// Something to grow, somebody to dig, or nothing any more.
void plant(Player& player, const c2s_homeland_farm_plant& request)
{
    constexpr std::int32_t wages = 1000, planted = 11, cleared = 12;
    const std::int32_t field = request.field_id;
    // Each answer carries refresh(), so it has to be sent after the bag and the land are changed.
    const auto answer = [&player, field](std::int32_t result, std::string plot = "") {
        player.send(s2c_homeland_farm_plant_result{result, field, std::move(plot), player.refresh()});
    };
    if (!isLand(request.farmType))
        return answer(Failed);
    const Guest owner{player, *estateOf(player, player.role.role_id), player.role.role_id, request.farmType};
    EstateLand& land = owner.land();
    const HomelandLand rules = land.rules();
    const bool isTaken = land.plots.contains(field);
    // A plant_id of 0 means clearing and fits only a taken field, any other only an empty one.
    // Planting on a taken field gives true != false and fails.
    if (field < 1 || field > rules.PlotCount() || isTaken != (request.plant_id == 0))
        return answer(Failed);
    if (isTaken) {
        // Logged before clearing, because deed reads what is still there.
        land.note(owner.deed(cleared, field));
        return answer(Done, clear(land, field));
    }
    if (request.farmType == FarmType::Mine) {
        // Any id but hired is that of a friend. capture sends its own answers and stayWith writes
        // the log, so nothing below may run for him.
        if (request.plant_id != HomelandPlot::hired)
            return capture(owner, field, request.plant_id);
        if (!player.pay(ENUM::OPEARTTYPE::LINGSHI, wages))
            return;
        land.plots[field] = employ(HomelandPlot::hired, "童工", player.now());
    } else {
        const prop_data::SeedRow* seed = player.tables.prop_farm_effect->Seed(request.farmType, request.plant_id);
        // The tier is that of the single field, not of the land, so one land can accept a seed on
        // some fields and refuse it on others.
        if (!canGrow(player, seed, rules.TierOf(field)) || player.has(request.plant_id) < 1)
            return answer(Failed);
        player.gain(request.plant_id, -1);
        land.plots[field] = sow(player.tables, request.farmType, request.plant_id, player.now());
    }
    // The row can be made only now that the plot exists, for deed looks it up with at().
    land.note(owner.deed(planted, field));
    answer(Done, tellPlot(land.plots[field], player.now()));
}

void process(Player& player, const c2s_homeland_process& request)
{
    const prop_data::RecipeRow* recipe = prop_data::find(player.tables.prop_farm_effect->recipes, request.draw_id);
    if (!recipe || request.num < 1)
        return player.refuse("不能加工");
    // A reference into the map, so that adding to times below is remembered. The entry starts at 0
    // and is cleared each day.
    std::int32_t& times = player.own.homeland.processed[request.draw_id];
    // A limit of 0 means none. With a limit of 5 and 3 already made, 2 more are allowed and 3 are
    // refused.
    if (recipe->times_limit && times + request.num > recipe->times_limit)
        return player.refuse("今日加工次数不足");
    // All materials are tested for the full number before the first is taken, so processing is
    // done entirely or not at all.
    for (const RewardEntry& need : recipe->formula)
        if (player.has(need.product) < need.num * request.num)
            return player.refuse("材料不足");
    for (const RewardEntry& need : recipe->formula)
        player.gain(need.product, -need.num * request.num);
    player.gain(recipe->processing_id, std::int64_t{recipe->num} * request.num);
    times += request.num;
    player.send(s2c_homeland_process_result{Done, request.draw_id, request.num, player.refresh()});
}

// The two log messages differ only in their type. The first row is no deed but carries the kind of
// land in role_id, so the list is never empty.
template <class Row>
void sendLog(Player& player, std::int32_t farmType)
{
    if (!isLand(farmType))
        return player.refuse("没有这块土地");
    std::vector<Row> rows{{{.role_id = farmType}}};
    for (const HomelandLogRow& row : player.own.homeland.land(farmType).log)
        rows.push_back({row});
    player.send(rows);
}

void sendLife(Player& player, const c2s_homeland_slave_life&)
{
    std::vector<s2c_homeland_slave_life> rows;
    for (const SlaveLifeRow& row : player.own.homeland.life)
        rows.push_back({row.type, row.result, static_cast<std::int32_t>(row.timestamp), row.nickname_old});
    player.send(rows);
}

void sendLand(Player& player, const c2s_homeland_farm_get& request)
{
    // Also brings the estate up to now, so what is sent shows the present growth.
    Estate* estate = estateOf(player, request.role_id);
    if (!estate || !isLand(request.farmType))
        return player.refuse("没有这块土地");
    player.send(s2c_homeland_farm_detail{tellLand(*estate, request.farmType, player.now())});
}

void sendHome(Player& player, const c2s_homeland_info& request)
{
    // The name comes from the world and the rest from the estate, and without either of them there
    // is no answer but the refusal.
    const std::optional<FriendEntry> host = player.world.find(request.role_id);
    const Estate* estate = estateOf(player, request.role_id);
    if (!host || !estate)
        return player.refuse("没有这位掌控者");
    player.send(s2c_homeland_info{host->nickname, estate->level, estate->fame});
}

} // namespace

HomelandLogRow Guest::deed(std::int32_t type, std::int32_t plot) const
{
    // Throws if the plot isn't there, so call this after planting and before clearing or erasing.
    const HomelandPlot& shown = land().plots.at(plot).shown;
    return {.opType = type,
            .role_id = player.role.role_id,
            .nickname = player.role.nickname,
            .field_lv = 10 * land().rules().TierOf(plot) + plot,
            .plant_id = shown.plant_id,
            .param = records::toJson(MineEvent{.role_id_t = shown.role_id, .nickname_t = shown.nickname}),
            .timestamp = player.now()};
}

void answerHomelands(Requests& requests)
{
    // This frees the two daily limits: thefts, counted by fatigue, and the times each recipe was
    // used.
    requests.eachDay([](Player& player) {
        player.own.homeland.fatigue = 0;
        player.own.homeland.processed.clear();
    });
    requests.eachSecond(comeBy);
    requests.on<c2s_homeland_my_info>(
        [](Player& player, const auto&) { player.send(tell(player.own.homeland, player.now())); });
    requests.on(upgradeHome);
    requests.on(upgradeLand);
    requests.on(plant);
    requests.on(process);
    requests.on(operate);
    requests.on<c2s_homeland_opLog>(
        [](Player& player, const auto& request) { sendLog<s2c_homeland_opLog>(player, request.farmType); });
    requests.on<c2s_homeland_opLog_vein>(
        [](Player& player, const auto& request) { sendLog<s2c_homeland_opLog_vein>(player, request.farmType); });
    requests.on(sendLife);
    requests.on(sendLand);
    requests.on(sendHome);
    requests.on(sendWorkers);
}

} // namespace practice
