#include "base/src/app/SoundEngine.h"
#include "base/src/app/views/ShowDialog.h"
#include "client/src/common/JsonText.h"
#include "client/src/network/messages/Homeland.h"
#include "client/src/network/messages/Possessions.h"
#include "client/src/plaza/AskToSpend.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HomelandTexts.h"
#include "client/src/plaza/store/Reward.h"
#include "client/src/plaza/views/Bag/BagModes.h"
#include "client/src/plaza/views/Homeland/XianCaoGeEventLayer.h"
#include "client/src/prop_data/prop_farm.h"
#include "client/src/prop_data/prop_farm_effect.h"

#include <algorithm>

namespace {

constexpr std::string_view tendingWait = "正在刷新数据，请稍后", sowingWait = "正在刷新数据，请稍后...";

} // namespace

// What the player does to all plots of a land at once.

bool XianCaoGeEventLayer::CanTend() const
{
    if (game.GlobalUserItem.vip < 1)
        return false;
    const std::int64_t now = game.DataCoreHandle.time().now;
    return std::ranges::any_of(Land().block, [this, now](const auto& entry) {
        const HomelandPlot& plot = entry.second;
        if (place.farmType == FarmType::Mine)
            return !place.IsOther() && (!plot.HasWorker() || plot.SecondsToWork(now) <= 0);
        return plot.state == HomelandPlot::ripe ? !place.IsOther() : plot.HasTrouble();
    });
}

void XianCaoGeEventLayer::Tend()
{
    const std::int32_t owner = game.DataCoreHandle.HomelandItems.Of(place).ID;
    const auto tell = [this](const s2c_homeland_operate_result& reply) {
        if (reply.result != 1)
            return showToast(game, "操作失败。");
        std::string gained;
        for (const ItemAmount& item :
             readJsonText<std::vector<ItemAmount>>(reply.plant).value_or(std::vector<ItemAmount>()))
            gained += GetRewardInfoByID(game, item.item_id, item.num) + ",";
        showToast(game, gained.empty() ? "操作成功。" : "获得了:" + gained); // it may only have pulled weeds
        if (place.IsOther())
            game.DataCoreHandle.HomelandItems.TendVisited(place.farmType);
        else
            AskForLand(tendingWait);
    };
    Request<s2c_homeland_operate_result>(
        c2s_homeland_operate{.type = -1, .field_id = -1, .role_id = owner, .farmType = place.farmType}, tendingWait,
        tell);
}

void XianCaoGeEventLayer::TouchSow()
{
    const prop_data::FarmTable& texts = *game.GlobalUserItem.szCurList.prop_farm;
    if (place.farmType == FarmType::Mine)
        return AskToConfirm(*this, texts.mine.prop.status1_operating2_ask, [this] { PlantEvent(HomelandPlot::hired); });
    std::int32_t tier = Land().TierOf(Land().PlotCount()); // the last plot has the lowest one
    const std::vector<std::int32_t> seeds = SeedsFor(game, place.farmType, tier, std::ssize(Land().FreePlots()));
    if (seeds.empty())
        return showToast(game, texts.Growing(place.farmType).status1_operating1_failure);
    const auto sow = [this](ViewBase& picker, std::int32_t id) { PlantEvent(id, picker); };
    Open<GoodsItemsLayer>(ItemsToPlant(seeds, texts.Land(place.farmType).select, sow));
}

void XianCaoGeEventLayer::PlantEvent(std::int32_t id, NodePointer<ViewBase> picker)
{
    struct Sowing {
        std::ptrdiff_t awaited;
        NodePointer<ViewBase> picker;
        bool isTaken = false;
        bool isTold = false; // the server has said why not
    };
    const std::vector<std::int32_t> plots = Land().FreePlots();
    const auto sowing = std::make_shared<Sowing>(std::ssize(plots), picker);
    const auto count = [this, id, sowing] {
        if (--sowing->awaited > 0)
            return;
        if (sowing->picker)
            sowing->picker->removeFromParent();
        if (sowing->isTaken)
            TellPlanted(id);
        else if (!sowing->isTold)
            showToast(game, "操作失败。");
        AskForLand(sowingWait, [this] { TellEntry(Speak::Append); });
    };
    const auto hear = [sowing, count](const s2c_homeland_farm_plant_result& reply) {
        sowing->isTaken |= reply.isTaken();
        count();
    };
    const auto refused = [sowing, count] {
        sowing->isTold = true;
        count();
    };
    for (const std::int32_t plot : plots)
        Request<s2c_homeland_farm_plant_result>(
            c2s_homeland_farm_plant{.farmType = place.farmType, .field_id = plot, .plant_id = id}, sowingWait, hear,
            refused);
}

void XianCaoGeEventLayer::TellPlanted(std::int32_t id)
{
    const prop_data::SeedRow* seed = game.GlobalUserItem.szCurList.prop_farm_effect->Seed(place.farmType, id);
    game.SoundEngine.playEffect(HomelandSound(seed ? seed->support_ogg : "farm_44"));
    if (!seed)
        showToast(game, "雇佣成功。");
}
