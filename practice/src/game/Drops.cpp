#include "practice/src/game/Drops.h"

#include "client/src/network/messages/Battle.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/prop_data/prop_activity.h"
#include "client/src/prop_data/prop_item.h"
#include "practice/src/Random.h"

#include <algorithm>
#include <cmath>

namespace practice {

namespace {

std::optional<prop_data::StageEvent> eventOf(const Tables& tables, const yl::ServerTime& time, std::int32_t stage_id)
{
    const auto* week = tables.prop_activity.find(static_cast<std::int32_t>(yl::getActivityWeekID(time)));
    if (!week || !week->stage || week->stage->all)
        return week && week->stage ? week->stage->all : std::nullopt;
    const std::int32_t campaign = CampaignOf(stage_id);
    return campaign == c2s_battle_stage::Story     ? week->stage->zl
           : campaign == c2s_battle_stage::Fortune ? week->stage->qy
                                                   : std::nullopt;
}

// The first rule that reaches as far as the chapter holds, for all items or for those that are allowed.
double multiplier(const prop_data::GradedMulti& graded, std::int32_t chapter, std::int32_t product)
{
    const bool isAllowed = graded.allow_id.empty() || std::ranges::count(graded.allow_id, product) > 0;
    const auto rule = std::ranges::find_if(graded.rule, [chapter](const auto& each) { return chapter <= each.limit; });
    if (!isAllowed || std::ranges::count(graded.ban_id, product) > 0 || rule == graded.rule.end())
        return 1;
    return rule->multi;
}

} // namespace

std::vector<ItemAmount> rollDrops(std::span<const DropEntry> drops)
{
    std::vector<ItemAmount> won;
    for (const DropEntry& drop : drops)
        if (happens(drop.percent))
            won.push_back({drop.product, static_cast<std::int32_t>(randomNumber(drop.num[0], drop.num[1]))});
    return won;
}

std::vector<ItemAmount> rollDrops(const Tables& tables, const yl::ServerTime& time, const prop_data::StageRow& stage)
{
    const std::optional<prop_data::StageEvent> event = eventOf(tables, time, stage.stage_id);
    if (!event)
        return rollDrops(stage.clear_raward_group);
    const std::int32_t chapter = stage.stage_id / 100 % 1000;
    const double starSouls = event->starSoulRateMulti.value_or(event->starSoulMulti.value_or(1));
    std::vector<DropEntry> drops = stage.clear_raward_group;
    for (DropEntry& drop : drops) {
        const prop_data::ItemRow* item = tables.prop_item.find(drop.product);
        if (item && item->type == ENUM::BAGTYPE::SOULSTARTTYPE)
            drop.percent = static_cast<std::int32_t>(drop.percent * starSouls);
        if (event->stageMulti)
            for (std::int64_t& num : drop.num)
                num = std::llround(static_cast<double>(num) * multiplier(*event->stageMulti, chapter, drop.product));
    }
    for (const auto& extra : event->extraDrop)
        if (chapter >= extra.chapter[0] && chapter <= extra.chapter[1])
            drops.push_back({extra.rate, extra.item_id, {extra.num, extra.num}});
    return rollDrops(drops);
}

} // namespace practice
