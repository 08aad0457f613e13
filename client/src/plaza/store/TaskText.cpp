#include "client/src/plaza/store/TaskText.h"

#include "client/src/common/Format.h"
#include "client/src/network/messages/Battle.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/ActivityDataHandle.h"
#include "client/src/prop_data/prop_chapter.h"
#include "client/src/prop_data/prop_stage.h"

#include <algorithm>
#include <array>
#include <string_view>

namespace {

// What a value of a task stands for.
enum class Unit { Stage, Count, Quality, Realm, WeaponQuality, EquipmentGrade };

struct TaskKind {
    std::int32_t id;
    Unit unit;
    std::string_view progress;
};

constexpr std::array<TaskKind, 18> kinds{{
    {101, Unit::Stage, ""},
    {102, Unit::Stage, ""},
    {103, Unit::Count, "，当前已收集%d个英杰，"},
    {104, Unit::Count, "，当前已升级%d个英杰的品阶到橙色，"},
    {105, Unit::Quality, "，当前已升级到%s，"},
    {106, Unit::Count, "，当前已将%d个英杰升到3星，"},
    {107, Unit::Count, "，当前已升级到%d星，"},
    {108, Unit::Count, "，当前已将%d个英杰的境界提升到玄仙，"},
    {109, Unit::Realm, "，当前已提升到%s，"},
    {110, Unit::Count, "，当前已升级到%d级，"},
    {111, Unit::Count, "，当前已升级到%d级，"},
    {112, Unit::WeaponQuality, "，当前已升级到%s，"},
    {113, Unit::EquipmentGrade, "，当前已升级到%s%d阶，"},
    {114, Unit::Count, "，当前已升级到%d级，"},
    {115, Unit::Count, ",当前已获得%d颗星"},
    {116, Unit::Count, ",当前已获得%d颗星"},
    {117, Unit::Count, ",当前已打通%d次"},
    {118, Unit::Count, "vip%d的掌控者可获得"},
}};

std::string qualityName(std::int64_t value)
{
    return value % 10 == 0 ? yl::transferQuality(static_cast<std::int32_t>(value / 10))
                           : NumberText(static_cast<double>(value) / 10);
}

std::string inWords(Unit unit, std::int64_t value)
{
    const auto number = static_cast<std::int32_t>(value);
    switch (unit) {
    case Unit::Quality:
        return qualityName(value);
    case Unit::Realm:
        return yl::transferBoundry(number);
    case Unit::WeaponQuality:
        return std::string(yl::transferMWQuality(number));
    case Unit::EquipmentGrade:
        return std::string(yl::getEquipmentGrade(number / 100));
    default:
        return std::to_string(value);
    }
}

std::string stageText(const std::string& description, std::int32_t stage_id, const szCurList& tables)
{
    const prop_data::ChapterRow* chapter = tables.prop_chapter.find(ChapterOf(stage_id));
    const prop_data::StageRow* stage = tables.prop_stage.find(ChapterOf(stage_id), stage_id);
    if (!chapter || !stage)
        return FormatText(description, "暂未开放", "");
    return FormatText(description, chapter->chapter_name, stage->stage_name);
}

} // namespace

void setTaskTexts(TaskItem& task, std::int64_t value, std::int64_t reach, const szCurList& tables)
{
    const auto kind = std::ranges::find(kinds, task.ID, &TaskKind::id);
    if (kind == kinds.end())
        return;
    if (kind->unit == Unit::Stage) {
        task.NewDescription = stageText(task.description, static_cast<std::int32_t>(reach), tables);
        return;
    }
    task.ProgressString = FormatText(kind->progress, inWords(kind->unit, value), value % 100);
    task.NewDescription = FormatText(task.description, inWords(kind->unit, reach));
}
