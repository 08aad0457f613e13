/*
 * Checks the shipped campaign, sect and ranking tables. One test decodes thirteen tables and
 * compares them with their files, so that a member missing from a row type shows up; the others
 * load the tables through shippedTables() and look at values and relations between rows. Each test
 * builds its own szCurList, and the row pointers and references it takes point into that list.
 */
#include "client/src/prop_data/prop_activity.h"
#include "client/src/prop_data/prop_arena_fair.h"
#include "client/src/prop_data/prop_chapter.h"
#include "client/src/prop_data/prop_club.h"
#include "client/src/prop_data/prop_club_map.h"
#include "client/src/prop_data/prop_dongtian.h"
#include "client/src/prop_data/prop_expedition.h"
#include "client/src/prop_data/prop_guide.h"
#include "client/src/prop_data/prop_monster.h"
#include "client/src/prop_data/prop_rank_reward.h"
#include "client/src/prop_data/prop_saint.h"
#include "client/src/prop_data/prop_stage.h"
#include "client/src/prop_data/prop_two_week.h"
#include "tests/client/prop_data/Shipped.h"

#include <gmock/gmock.h>

namespace {

using namespace prop_data;
using ::testing::ElementsAre;

TEST(CampaignTables, AreReadWhole)
{
    // The type given here must match the shape of the file: rows by id, rows within rows, a plain
    // list, or a record of named sections.
    expectReadWhole<Rows<ChapterRow>>("prop_chapter");
    expectReadWhole<Rows<Rows<StageRow>>>("prop_stage");
    expectReadWhole<std::vector<ExpeditionRow>>("prop_expedition");
    expectReadWhole<Rows<SaintRow>>("prop_saint");
    expectReadWhole<Rows<MonsterRow>>("prop_monster");
    expectReadWhole<Rows<DongtianRow>>("prop_dongtian");
    expectReadWhole<ArenaFairTable>("prop_arena_fair");
    expectReadWhole<ClubTable>("prop_club");
    expectReadWhole<ClubMapTable>("prop_club_map");
    expectReadWhole<Rows<GuideRow>>("prop_guide");
    expectReadWhole<Rows<Rows<RankRewardRow>>>("prop_rank_reward");
    expectReadWhole<Rows<TwoWeekRow>>("prop_two_week");
    expectReadWhole<Rows<ActivityRow>>("prop_activity");
}

TEST(CampaignTables, StagesGrowHarderEvenly)
{
    const szCurList tables = shippedTables();
    // Holds the last stage seen of each kind, where the kind is the chapter id divided by 1000:
    // chapter 1001 belongs to kind 1, chapter 3001 to kind 3. The pointers stay valid because
    // tables lives to the end of the test.
    std::map<std::int32_t, const StageRow*> before; // by kind of campaign
    std::int32_t stageCount = 0;
    for (const auto& [chapter, row] : tables.prop_chapter.rows()) {
        // Chapters and stages are joined by id; a chapter without stages makes at() throw, which
        // also fails the test.
        ASSERT_EQ(tables.prop_stage.rows().at(chapter).size(), 6u) << chapter;
        for (const auto& [id, stage] : tables.prop_stage.rows().at(chapter)) {
            ++stageCount;
            // A stage id is its chapter followed by two digits: 100101 / 100 = 1001.
            EXPECT_EQ(id / 100, chapter);
            // A reference to the map's own entry, so that the assignment at the end of the loop is
            // what the next stage finds. A new kind starts with a null pointer, and its first
            // stage is compared with nothing.
            const StageRow*& previous = before[chapter / 1000];
            if (previous) {
                // The required level may stay the same from one stage to the next, but the enemy
                // level and the reward must rise. This holds across chapters too, since the last
                // stage of one is compared with the first of the next.
                EXPECT_GE(stage.limit_level, previous->limit_level) << id;
                EXPECT_GT(stage.wave_group_1.begin()->second.lv, previous->wave_group_1.begin()->second.lv) << id;
                EXPECT_GT(stage.clear_raward_group[0].num[0], previous->clear_raward_group[0].num[0]) << id;
            }
            previous = &stage;
        }
    }
    // 31 chapters of six stages.
    EXPECT_EQ(stageCount, 186);
}

TEST(CampaignTables, FirstStagesTeachOneEnemyAtATime)
{
    const szCurList tables = shippedTables();
    const StageRow* first = tables.prop_stage.find(1001, 100101);
    ASSERT_TRUE(first);
    // The wave groups are maps, so 2 is a key and not the second enemy.
    EXPECT_EQ(first->wave_group_1.at(2).hero_id, 100001);
    EXPECT_EQ(first->wave_group_3.size(), 1u);
    EXPECT_EQ(first->wave_group_3.at(5).hero_id, 100002);
    EXPECT_EQ(first->story_id_end, 0);
    const StageRow* second = tables.prop_stage.find(1001, 100102);
    ASSERT_TRUE(second);
    EXPECT_EQ(second->story_id_start, 121);
    EXPECT_EQ(second->wave_group_3.size(), 2u);
    EXPECT_EQ(second->clear_raward_group[2].num[1], 100);
    EXPECT_EQ(tables.prop_chapter.find(3001)->start_time, "2021-12-24");
}

TEST(SectTables, KnowThePlacesOfTheWar)
{
    const szCurList tables = shippedTables();
    // Goes the way from a position to its type and from the type to the building, so both parts of
    // the table must agree.
    const auto name = [&](int x, int y) {
        return tables.prop_club_map->buildings.at(tables.prop_club_map->TypeAt(x, y)).name;
    };
    EXPECT_EQ(name(79, 79), "梼杌法台");
    EXPECT_EQ(name(2, 2), "穷奇阵眼");
    EXPECT_EQ(name(30, 50), "万仙阵中");
    EXPECT_EQ(name(50, 50), "通天阵眼");
    EXPECT_EQ(tables.prop_club->building.at(1).num.at(10), -1);
    EXPECT_EQ(tables.prop_club->building.at(5).num.at(3), 160);
    // Rows are ordered by id, so this is the one with the highest.
    EXPECT_EQ(tables.prop_dongtian.rows().rbegin()->second.name, "小有清虚之天");
}

TEST(RankTables, CutRanksIntoBands)
{
    const szCurList tables = shippedTables();
    std::vector<std::pair<std::int32_t, std::int32_t>> ranks;
    for (const RankBand& band : RankBands(1, tables.prop_rank_reward.rows().at(1)))
        ranks.emplace_back(band.StartRank, band.EndRank);
    using Band = std::pair<std::int32_t, std::int32_t>;
    // The bands leave no gap and no overlap: 4 to 10 is followed by 11 to 20.
    EXPECT_THAT(ranks, ElementsAre(Band{1, 1}, Band{2, 2}, Band{3, 3}, Band{4, 10}, Band{11, 20}, Band{21, 50},
                                   Band{51, 100}, Band{101, 200}, Band{201, 500}, Band{501, 1000}, Band{1001, 10000}));
    // 2754 still finds a row in force, the number after it finds none.
    EXPECT_TRUE(TwoWeekRowInForce(tables.prop_two_week, 2754));
    EXPECT_FALSE(TwoWeekRowInForce(tables.prop_two_week, 2755));
    EXPECT_EQ(tables.prop_activity.find(2724)->stage->all->timesMulti, 1);
}

} // namespace
