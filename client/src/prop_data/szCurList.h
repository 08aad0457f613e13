#pragma once

#include "client/src/prop_data/Table.h"

#include <vector>

struct RewardEntry;

namespace prop_data {

struct AchieveTable;
struct ActivityRow;
struct ArenaFairTable;
struct ChapterRow;
struct ClubTable;
struct ClubMapTable;
struct DailyRow;
struct DongtianRow;
struct EquipRow;
struct ExpeditionRow;
struct FabaoRow;
struct FarmTable;
struct FarmEffectTable;
struct GuideRow;
struct HelpCatalogRow;
struct HelpContentRow;
struct HeroRow;
struct HeroImproveTable;
struct ItemRow;
struct ItemEffectTable;
struct MonsterRow;
struct RankRewardRow;
struct SaintRow;
struct ShopRow;
struct ShopExtraRow;
struct SkillRow;
struct StageRow;
struct StoryStep;
struct TaskRow;
struct TwoWeekRow;
struct VipRow;
struct XunxianTable;

template <class Row>
using Inner = std::map<std::int32_t, Row>;

// The game's rules as the client knows them: what every hero, item, skill, stage and price is called and costs. Who
// reads the rows of a table includes the header of its name.
struct szCurList {
    explicit szCurList(TableFiles source) : files(std::make_shared<const TableFiles>(std::move(source))) {}

    // Drops all that has been read, so that each start of the game sees the files as they are.
    void Renew() { *this = szCurList(*files); }

    std::shared_ptr<const TableFiles> files;

    Document<AchieveTable> prop_achieve{files, "prop_achieve"};
    Table<ActivityRow> prop_activity{files, "prop_activity"};
    Document<ArenaFairTable> prop_arena_fair{files, "prop_arena_fair"};
    Table<ChapterRow> prop_chapter{files, "prop_chapter"};
    Table<Inner<RewardEntry>> prop_check{files, "prop_check"};
    Document<ClubTable> prop_club{files, "prop_club"};
    Document<ClubMapTable> prop_club_map{files, "prop_club_map"};
    Table<DailyRow> prop_daily{files, "prop_daily"};
    Table<Inner<DailyRow>> prop_daily_week{files, "prop_daily_week"};
    Table<DongtianRow> prop_dongtian{files, "prop_dongtian"};
    Table<EquipRow> prop_equip{files, "prop_equip"};
    Document<std::vector<ExpeditionRow>> prop_expedition{files, "prop_expedition"};
    Table<FabaoRow> prop_fabao{files, "prop_fabao"};
    Document<FarmTable> prop_farm{files, "prop_farm"};
    Document<FarmEffectTable> prop_farm_effect{files, "prop_farm_effect"};
    Table<GuideRow> prop_guide{files, "prop_guide"};
    Table<HelpCatalogRow> prop_help_catalog{files, "prop_help_catalog"};
    Table<HelpContentRow> prop_help_content{files, "prop_help_content"};
    Table<HeroRow> prop_hero{files, "prop_hero"};
    Document<HeroImproveTable> prop_hero_improve{files, "prop_hero_improve"};
    Table<ItemRow> prop_item{files, "prop_item"};
    Document<ItemEffectTable> prop_item_effect{files, "prop_item_effect"};
    Table<MonsterRow> prop_monster{files, "prop_monster"};
    Table<Inner<RankRewardRow>> prop_rank_reward{files, "prop_rank_reward"};
    Table<std::int32_t> prop_role_level{files, "prop_role_level"};
    Table<SaintRow> prop_saint{files, "prop_saint"};
    Table<ShopRow> prop_shop{files, "prop_shop"};
    Table<ShopExtraRow> prop_shop_extra{files, "prop_shop_extra"};
    Table<SkillRow> prop_skill{files, "prop_skill"};
    Table<Inner<StageRow>> prop_stage{files, "prop_stage"};
    Document<std::map<std::string, std::vector<StoryStep>>> prop_story{files, "prop_story"};
    Table<TaskRow> prop_task{files, "prop_task"};
    Table<TwoWeekRow> prop_two_week{files, "prop_two_week"};
    Table<VipRow> prop_vip{files, "prop_vip"};
    Table<std::int32_t> prop_vitality_level{files, "prop_vitality_level"};
    Document<XunxianTable> prop_xunxian{files, "prop_xunxian"};
};

} // namespace prop_data

using prop_data::szCurList;
