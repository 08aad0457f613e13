/*
 * Works out today's fights per stage from the chapter's own limit, an extra number and a
 * multiplier. Weekly events and the dated windows set the latter two, a later rule replacing an
 * earlier one, and the extra for the VIP level is added last. An unknown chapter gives 0.
 */
#include "client/src/plaza/rules/StageDayLimit.h"

#include "client/src/network/messages/Battle.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/prop_data/prop_activity.h"
#include "client/src/prop_data/prop_chapter.h"
#include "client/src/prop_data/prop_vip.h"

std::int32_t StageDayLimit(const szCurList& tables, std::int32_t chapter_id, std::int32_t vip,
                           const yl::ServerTime& time, const StageLimitWindow& window)
{
    const prop_data::ChapterRow* chapter = tables.prop_chapter.find(chapter_id);
    if (!chapter)
        return 0;
    const bool isStory = CampaignOf(chapter_id) == c2s_battle_stage::Story;
    const bool isFortune = CampaignOf(chapter_id) == c2s_battle_stage::Fortune;

    double timesMulti = yl::isRunning(time, window.doubled, 1) ? 2 : 1;
    std::int32_t timesExtra = 0;
    const auto* week = tables.prop_activity.find(static_cast<std::int32_t>(yl::getActivityWeekID(time)));
    if (week && week->stage) {
        // An event for all campaigns takes precedence over one for the story or fortune campaign.
        std::optional<prop_data::StageEvent> event = week->stage->all;
        if (!event && isStory)
            event = week->stage->zl;
        if (!event && isFortune)
            event = week->stage->qy;
        if (event) {
            // Replaces the doubled day instead of multiplying with it.
            timesMulti = event->timesMulti;
            timesExtra = event->timesExtra;
        }
    }
    if ((isStory || isFortune) && yl::isRunning(time, window.extra, 7)) {
        timesMulti = 1;
        timesExtra = isStory ? 15 : 5;
    }
    if (const prop_data::VipRow* level = tables.prop_vip.find(vip); level && isStory)
        timesExtra += level->zlStageExtraTimes;
    else if (level && isFortune)
        timesExtra += level->qyStageExtraTimes;
    // Extra fights are multiplied too: (10 + 2) * 2 = 24. A fraction is cut off.
    return static_cast<std::int32_t>((chapter->times_limit + timesExtra) * timesMulti);
}
