#include "client/src/plaza/store/HomelandTexts.h"

#include "client/src/common/FillTemplate.h"
#include "client/src/common/Format.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/store/BagDataHandle.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/prop_data/prop_farm.h"
#include "client/src/prop_data/prop_farm_effect.h"
#include "client/src/prop_data/prop_item.h"

#include <algorithm>

namespace {

prop_data::ItemRow itemOf(const Game& game, std::int32_t item_id)
{
    const prop_data::ItemRow* item = game.GlobalUserItem.szCurList.prop_item.find(item_id);
    return item ? *item : prop_data::ItemRow{};
}

std::string growingText(const Game& game, std::int32_t farmType, const HomelandPlot& plot)
{
    const prop_data::LandTexts& texts = game.GlobalUserItem.szCurList.prop_farm->Land(farmType);
    const prop_data::ItemRow product = ProductOf(game, farmType, plot.plant_id);
    const std::string time = yl::secondsToTime(plot.SecondsToGrow(game.DataCoreHandle.time().now));
    if (plot.state == HomelandPlot::ripe)
        return FillTemplate(
            texts.status3,
            {{"num", std::to_string(plot.num)}, {"suffix", product.quantifier}, {"goodname", product.name}});
    if (plot.state != 0)
        return "";
    return FillTemplate(texts.status2,
                        {{"goodname", product.name}, {"time", time}, {"hp", std::to_string(plot.health)}});
}

std::string workingText(const Game& game, const LandPlace& place, const HomelandPlot& plot)
{
    const prop_data::LandTexts& texts = game.GlobalUserItem.szCurList.prop_farm->mine.prop;
    if (plot.role_id == HomelandPlot::workDone)
        return texts.status3;
    if (!plot.HasWorker())
        return "";
    return FillTemplate(texts.status2,
                        {{"nickname", plot.nickname},
                         {"nickname2", place.IsOther() ? game.DataCoreHandle.HomelandItems.Visited.Name : "你"},
                         {"time", yl::secondsToTime(plot.SecondsToWork(game.DataCoreHandle.time().now))},
                         {"complaintPoint", NumberText(plot.threat)},
                         {"num", NumberText(plot.divide)}});
}

} // namespace

prop_data::ItemRow ProductOf(const Game& game, std::int32_t farmType, std::int32_t plant_id)
{
    const prop_data::SeedRow* seed = game.GlobalUserItem.szCurList.prop_farm_effect->Seed(farmType, plant_id);
    return itemOf(game, seed ? seed->get_id : 0);
}

std::vector<std::int32_t> SeedsFor(const Game& game, std::int32_t farmType, std::int32_t tier, std::int64_t num)
{
    const std::int64_t week = yl::getActivityWeekID(game.DataCoreHandle.time());
    std::vector<std::int32_t> seeds;
    for (const BagItemRecord& item : game.DataCoreHandle.Bag.HomeLandItems) {
        const prop_data::SeedRow* seed = game.GlobalUserItem.szCurList.prop_farm_effect->Seed(farmType, item.ID);
        const bool isInSeason = seed && (seed->allow_week.empty() || std::ranges::count(seed->allow_week, week) > 0);
        if (isInSeason && seed->farm_lv <= tier && item.Num >= num)
            seeds.push_back(item.ID);
    }
    return seeds;
}

std::string HomelandSound(const std::string& name)
{
    return "sound/homeland/" + name + ".ogg";
}

std::string HomelandLevel(const Game& game, std::int32_t level)
{
    const std::string* name = prop_data::find(game.GlobalUserItem.szCurList.prop_farm->home.lv_name, level);
    return name ? *name : "";
}

std::string HomeLoadConfig(const Game& game)
{
    const HomelandDataHandle& homelands = game.DataCoreHandle.HomelandItems;
    return FillTemplate(game.GlobalUserItem.szCurList.prop_farm->home.home_option1,
                        {{"name", game.GlobalUserItem.nickname},
                         {"lever", HomelandLevel(game, homelands.Own.HomeladnTrueLever)},
                         {"fatigue", std::to_string(homelands.HomelandPiLao)},
                         {"fame", std::to_string(homelands.Own.HomeladnMingQi)}});
}

std::string HomelandUpgradeQuestion(const Game& game)
{
    constexpr std::int32_t stars = 5, toNextTier = 6;
    const szCurList& tables = game.GlobalUserItem.szCurList;
    const std::int32_t level = game.DataCoreHandle.HomelandItems.Own.HomeladnTrueLever;
    const std::int32_t next = level + (level % 10 == stars ? toNextTier : 1);
    const prop_data::HomelandUpgrade* row = prop_data::find(tables.prop_farm_effect->upgrades, level);
    const auto [item, fortune] = row ? row->upgrade : prop_data::HomelandUpgrade{}.upgrade;
    return FillTemplate(tables.prop_farm->home.option1_ask, {{"good", itemOf(game, item.cost).name},
                                                             {"qiyun", std::to_string(fortune.num)},
                                                             {"nextlever", HomelandLevel(game, next)}});
}

std::string PlotTier(const Game& game, std::int32_t farmType, std::int32_t tier)
{
    const prop_data::LandTexts& texts = game.GlobalUserItem.szCurList.prop_farm->Land(farmType);
    const std::array<std::string, 5> FarmNameList{texts.dengji1, texts.dengji2, texts.dengji3, texts.dengji4,
                                                  "未知土壤"};
    return tier >= 1 && tier <= std::ssize(FarmNameList) ? FarmNameList[static_cast<std::size_t>(tier - 1)] : "";
}

std::string PlotName(const Game& game, const LandPlace& place, std::int32_t plot)
{
    const std::int32_t tier = game.DataCoreHandle.HomelandItems.Land(place).TierOf(plot);
    return PlotTier(game, place.farmType, tier) + std::to_string(plot);
}

std::string PlotText(const Game& game, const LandPlace& place, std::int32_t number)
{
    const std::string name = PlotName(game, place, number);
    const HomelandPlot* plot = game.DataCoreHandle.HomelandItems.Land(place).Plot(number);
    if (!plot)
        return name + game.GlobalUserItem.szCurList.prop_farm->Land(place.farmType).status1;
    return name + (place.farmType == FarmType::Mine ? workingText(game, place, *plot)
                                                    : growingText(game, place.farmType, *plot));
}

std::string MineOwnerText(const Game& game, HomelandOf owner)
{
    const LandPlace place{FarmType::Mine, owner};
    const auto& texts = game.GlobalUserItem.szCurList.prop_farm->mine.prop;
    const HomelandSlaveState& service = game.DataCoreHandle.HomelandItems.Land(place).mySlaveState;
    const std::int64_t left = SecondsToWork(service.start_time, service.adjusted, game.DataCoreHandle.time().now);
    if (service.role_id == nobody || left <= 0)
        return place.IsOther() ? texts.dengji0_status3 : texts.dengji0_status1;
    const bool isMine = place.IsOther() && service.role_id == game.GlobalUserItem.role_id;
    return FillTemplate(place.IsOther() ? texts.dengji0_status4 : texts.dengji0_status2,
                        {{"nickname", isMine ? "你" : service.nickname_o}, {"time", yl::secondsToTime(left)}});
}

std::string LandUpgradeQuestion(const Game& game, std::int32_t farmType)
{
    constexpr std::int32_t fivePlots = 15;
    const HomelandLand& land = game.DataCoreHandle.HomelandItems.Own.Land(farmType);
    const prop_data::LandTexts& texts = game.GlobalUserItem.szCurList.prop_farm->Land(farmType);
    static constexpr std::string_view words[][2] = {
        {"suffix1", "goodname1"}, {"suffix2", "goodname2"}, {"suffix3", "goodname3"}};
    std::map<std::string_view, std::string> values;
    for (std::size_t place = 0; place < std::min(std::size(words), land.upgradeNeed.size()); ++place) {
        const prop_data::ItemRow item = itemOf(game, land.upgradeNeed[place]);
        values[words[place][0]] = item.quantifier;
        values[words[place][1]] = item.name;
    }
    return FillTemplate(land.level < fivePlots ? texts.build1_ask : texts.build2_ask, values);
}

std::string MissingMaterials(const Game& game, std::int32_t farmType)
{
    std::string missing;
    for (const std::int32_t item : game.DataCoreHandle.HomelandItems.Own.Land(farmType).upgradeNeed)
        if (!game.DataCoreHandle.Bag.GetBagItemByID(item))
            missing += itemOf(game, item).name + "，";
    return missing.empty() ? "" : "您的材料不足，缺少材料，" + missing;
}
