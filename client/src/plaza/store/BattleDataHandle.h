#pragma once

#include "client/src/network/messages/Battle.h"
#include "client/src/plaza/store/StoreSubject.h"

#include <array>
#include <cstdint>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace prop_data {
struct ChapterRow;
}

// The heroes whom the player sends into one kind of battle, by their positions: front left, middle and right, then the
// back row. An empty position has no hero: 0.
using FormationRecord = std::array<std::int64_t, 6>;

bool hasHeroes(const FormationRecord& formation);

// Which checkpoint opens with a victory over this one.
std::int32_t GetNextStageId(std::int32_t stage_id);

// Free from a VIP level on. Below it, so often a day, and then for immortal stones.
struct DailyFree {
    std::int32_t vip;
    std::int32_t times;
    std::int32_t price;
};
inline constexpr DailyFree freeSweeps{3, 10, 2}; // of a checkpoint
inline constexpr DailyFree freeSkips{2, 10, 2};  // of the rest of a battle
inline constexpr std::int32_t vipWhoSweepsChapters = 9;

// A checkpoint, and how far the player has come with it.
struct StageRecord {
    std::int32_t ID = 0;
    std::string CheckpointName;
    std::int32_t LimitLevel = 0;
    std::int32_t CostBody = 0;      // stamina for a fight
    std::string CheckpointBeginOgg; // told before the first fight
    std::string CheckpointEndOgg;   // and after the first victory
    bool IsVisible = false;
    std::int32_t CurStar = s2c_battle_stage::notFought; // of his best fight
    std::int32_t LastCount = 0;                         // the fights that he has left today

    bool IsMastered() const { return CurStar >= 3; } // and can be swept
};

struct ChapterRecord {
    std::int32_t ID = 0; // begins with its campaign
    std::string ChapterName;
    std::string ChapterDescription;
    std::string Preface; // told when it opens
    std::vector<StageRecord> Checkpoint;
    bool IsVisible = false;
    bool IsAllPass = false;
};

// The player's line-ups (ENUM.ARRAYTYPE), and his way through the campaigns (c2s_battle_stage::Campaign).
class BattleDataHandle final : public StoreSubject {
public:
    explicit BattleDataHandle(Store& store);

    void OnInitData() override;

    FormationRecord MyArrayData(std::int32_t type) const; // without heroes until the server has told it
    bool hasSetBattleTeam(std::int32_t type) const;       // the server has told it, heroes or none

    std::vector<ChapterRecord> Chapters(std::int32_t campaign) const; // open or not
    std::optional<ChapterRecord> GetChapterByID(std::int32_t chapter_id) const;
    std::optional<StageRecord> GetStageByID(std::int32_t stage_id) const;
    // A fight or sweep is over: the server tells only its result (s2c_battle_end), and counts as is done here.
    void FlushChapterInfo(std::int32_t stage_id, std::int64_t star);

    // What he chose last: in a campaign a chapter, and in a chapter a checkpoint.
    std::map<std::int32_t, std::int32_t> LastChosen;

private:
    void OnHandleMyArrayData(std::span<const s2c_battle_team> rows);
    void onHandleMyGuanKa(std::span<const s2c_battle_stage> rows);
    std::optional<s2c_battle_stage> ProgressOf(std::int32_t stage_id) const;
    std::int32_t PassesToday(const s2c_battle_stage& progress) const;
    ChapterRecord makeChapter(std::int32_t chapter_id, const prop_data::ChapterRow& row) const;

    std::map<std::int32_t, FormationRecord> formations;
    std::map<std::int32_t, s2c_battle_stage> MyBattleData; // by stage
};
