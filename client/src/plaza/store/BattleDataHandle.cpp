#include "client/src/plaza/store/BattleDataHandle.h"

#include "base/src/app/appdf.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/StageDayLimit.h"
#include "client/src/plaza/rules/yl/Calendar.h"
#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "client/src/prop_data/prop_chapter.h"
#include "client/src/prop_data/prop_stage.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <algorithm>

namespace {

std::string story(std::string_view path, std::int32_t id)
{
    return id == 0 ? "" : fmt::format("{}{}.ogg", path, id);
}

} // namespace

std::int32_t GetNextStageId(std::int32_t stage_id)
{
    constexpr std::int32_t last = 6;
    return stage_id % 100 < last ? stage_id + 1 : FirstStageOf(ChapterOf(stage_id) + 1);
}

bool hasHeroes(const FormationRecord& formation)
{
    return std::ranges::any_of(formation, [](std::int64_t hero) { return hero != 0; });
}

BattleDataHandle::BattleDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_battle_team>([this](const Received<s2c_battle_team>& rows) { OnHandleMyArrayData(rows); });
    store.Pushes.Keep<s2c_battle_stage>([this](const Received<s2c_battle_stage>& rows) { onHandleMyGuanKa(rows); });
}

void BattleDataHandle::OnInitData()
{
    formations.clear();
    MyBattleData.clear();
    LastChosen.clear();
}

void BattleDataHandle::OnHandleMyArrayData(std::span<const s2c_battle_team> rows)
{
    for (const s2c_battle_team& row : rows) {
        if (row.type < ENUM::ARRAYTYPE::JUQING || row.type > ENUM::ARRAYTYPE::TeamMapBattle) {
            game.platform.log(fmt::format("a line-up of the unknown type {}", row.type));
            continue;
        }
        const auto known = [&](std::int32_t hero_id) {
            if (hero_id == 0 || game.DataCoreHandle.Heroes.GetHeroByID(hero_id))
                return hero_id;
            game.platform.log(fmt::format("line-up {} has a hero whom the player doesn't: {}", row.type, hero_id));
            return 0;
        };
        std::ranges::transform(row.hero_ids, formations[row.type].begin(), known);
    }
}

FormationRecord BattleDataHandle::MyArrayData(std::int32_t type) const
{
    const auto formation = formations.find(type);
    return formation == formations.end() ? FormationRecord{} : formation->second;
}

bool BattleDataHandle::hasSetBattleTeam(std::int32_t type) const
{
    return formations.contains(type);
}

void BattleDataHandle::onHandleMyGuanKa(std::span<const s2c_battle_stage> rows)
{
    for (const s2c_battle_stage& row : rows)
        MyBattleData[row.stage_id] = row;
}

std::optional<s2c_battle_stage> BattleDataHandle::ProgressOf(std::int32_t stage_id) const
{
    if (const auto* progress = prop_data::find(MyBattleData, stage_id))
        return *progress;
    // Who has not begun a campaign yet begins with its first checkpoint.
    const auto isOfCampaign = [campaign = CampaignOf(stage_id)](const auto& row) {
        return CampaignOf(row.first) == campaign;
    };
    const auto& chapters = game.GlobalUserItem.szCurList.prop_chapter.rows();
    const auto first = std::ranges::find_if(chapters, isOfCampaign);
    if (first == chapters.end() || stage_id != FirstStageOf(first->first) ||
        std::ranges::any_of(MyBattleData, isOfCampaign))
        return std::nullopt;
    return s2c_battle_stage{.stage_id = stage_id};
}

std::int32_t BattleDataHandle::PassesToday(const s2c_battle_stage& progress) const
{
    return yl::judgeIsToday(game.DataCoreHandle.time(), progress.flush_time) ? progress.pass_times : 0;
}

ChapterRecord BattleDataHandle::makeChapter(std::int32_t chapter_id, const prop_data::ChapterRow& row) const
{
    const GlobalUserItem& role = game.GlobalUserItem;
    const StageLimitWindow window{.doubled = game.platform.option("StageLimitWindow_double"),
                                  .extra = game.platform.option("StageLimitWindow_extra")};
    const std::int32_t dayLimit =
        StageDayLimit(role.szCurList, chapter_id, role.vip, game.DataCoreHandle.time(), window);
    ChapterRecord chapter{.ID = chapter_id,
                          .ChapterName = row.chapter_name,
                          .ChapterDescription = row.description,
                          .Preface = story(appdf::CHATPERPATH_RES, row.story_id_start)};
    const auto* stages = role.szCurList.prop_stage.find(chapter_id);
    for (const auto& [id, stage] : stages ? *stages : prop_data::Inner<prop_data::StageRow>()) {
        const std::optional<s2c_battle_stage> progress = ProgressOf(id);
        chapter.Checkpoint.push_back(
            {.ID = id,
             .CheckpointName = stage.stage_name,
             .LimitLevel = stage.limit_level,
             .CostBody = row.vitality,
             .CheckpointBeginOgg = story(appdf::STAGEBEGINPATH_RES, stage.story_id_start),
             .CheckpointEndOgg = story(appdf::STAGEENDPATH_RES, stage.story_id_end),
             .IsVisible = progress.has_value(),
             .CurStar = progress ? progress->star : s2c_battle_stage::notFought,
             .LastCount = progress ? std::max(dayLimit - PassesToday(*progress), 0) : dayLimit});
    }
    chapter.IsVisible = std::ranges::any_of(chapter.Checkpoint, &StageRecord::IsVisible);
    chapter.IsAllPass =
        std::ranges::all_of(chapter.Checkpoint, [](const StageRecord& stage) { return stage.CurStar > 0; });
    return chapter;
}

std::vector<ChapterRecord> BattleDataHandle::Chapters(std::int32_t campaign) const
{
    std::vector<ChapterRecord> chapters;
    for (const auto& [id, row] : game.GlobalUserItem.szCurList.prop_chapter.rows())
        if (CampaignOf(id) == campaign)
            chapters.push_back(makeChapter(id, row));
    return chapters;
}

std::optional<ChapterRecord> BattleDataHandle::GetChapterByID(std::int32_t chapter_id) const
{
    const prop_data::ChapterRow* row = game.GlobalUserItem.szCurList.prop_chapter.find(chapter_id);
    return row ? std::optional(makeChapter(chapter_id, *row)) : std::nullopt;
}

std::optional<StageRecord> BattleDataHandle::GetStageByID(std::int32_t stage_id) const
{
    const std::optional<ChapterRecord> chapter = GetChapterByID(ChapterOf(stage_id));
    const StageRecord* stage = chapter ? yl::TableFindByID(chapter->Checkpoint, stage_id) : nullptr;
    return stage ? std::optional(*stage) : std::nullopt;
}

void BattleDataHandle::FlushChapterInfo(std::int32_t stage_id, std::int64_t star)
{
    const std::optional<StageRecord> stage = GetStageByID(stage_id);
    if (!stage)
        return; // a chapter that was swept
    const auto now = static_cast<std::int32_t>(game.DataCoreHandle.time().now);
    const std::int32_t before = PassesToday(ProgressOf(stage_id).value_or(s2c_battle_stage{}));
    MyBattleData[stage_id] = {.stage_id = stage_id,
                              .star = std::max(static_cast<std::int32_t>(star), stage->CurStar),
                              .pass_times = star == 0 ? before : before + 1,
                              .flush_time = now};
    if (star > 0)
        MyBattleData.try_emplace(GetNextStageId(stage_id), s2c_battle_stage{.stage_id = GetNextStageId(stage_id),
                                                                            .star = s2c_battle_stage::notFought,
                                                                            .flush_time = now});
}
