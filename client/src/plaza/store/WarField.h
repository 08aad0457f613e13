#pragma once

#include "client/src/network/NetData.h"
#include "client/src/network/messages/War.h"
#include "client/src/prop_data/Table.h"

#include <map>
#include <string>
#include <unordered_map>
#include <vector>

// What lies on the field of the sect war. Whoever picks up one of the three charts carries it as a flag.
struct SectWarObjectRecord {
    enum Type { ScorePoint = 1, YellowRiver, Zhuxian, Wanxian, Orb };

    std::int32_t type = 0;
    std::int32_t x = 0;
    std::int32_t y = 0;
    double score = 0;
    std::int32_t perfab_id = 0;
};

// What somebody carries: a chart, or the six-soul banner. That kills him unless he hands it on in time, to somebody who
// has not had it before.
struct SectWarFlagRecord {
    enum Type { Banner = 1, YellowRiver, Zhuxian, Wanxian };

    std::int32_t perfab_id = 0; // that it was before
    std::int32_t flag_id = 0;
    std::int32_t type = 0;
    std::int32_t role_id = 0;
    std::int32_t x = 0; // of a chart
    std::int32_t y = 0;
    std::vector<std::int32_t> role_before;
    FIELDS(perfab_id, flag_id, type, role_id, x, y, role_before)

    bool IsBanner() const { return type == Banner; }
};

namespace prop_data {
struct ClubMapTable;
}

using SectWarRoleRecord = s2c_club_battle_role_list;
using SectWarNearbyRecord = s2c_club_battle_role_move;

// What the player hears of something that has happened on the field.
struct WarNews {
    enum class Bed { AsBefore, Banner, Music }; // what goes on below all else

    std::string text{};
    std::string sound{};
    std::string cue{}; // is heard while the music is hushed
    Bed bed = Bed::AsBefore;
    bool hasLeft = false; // he is no longer on the field
};

// The sound of steps on a ground: so many, one after the other.
struct WarGround {
    std::string_view sounds;
    int steps;
};

// The field of the sect war, 99 by 99 places, (1, 1) at the lower left: what lies there, who is near, who carries what.
// The server decides all; only the player's own steps are taken for granted until it answers. What it told of the
// player himself are the members of its message.
class WarField : public s2c_club_battle_init {
public:
    using Table = prop_data::Document<prop_data::ClubMapTable>;
    explicit WarField(const Table& table) : table(&table) {}

    void Begin(const s2c_club_battle_init& init, SectWarRoleRecord own);
    bool IsRunning() const { return status != 0; } // else the player walks alone, for practice

    bool Step(std::int32_t dx, std::int32_t dy); // false at the border
    std::string PointToName() const;             // of the place where he stands
    WarGround TypeToSound() const;

    WarNews Apply(const Received<s2c_club_battle_role_move>& moves);
    WarNews Apply(const Received<s2c_club_battle_role_list>& roles);
    WarNews Apply(const s2c_club_battle_range_update& range);
    WarNews Apply(const s2c_club_battle_add_point& point);
    WarNews Apply(const s2c_club_battle_add_score& points);
    WarNews Apply(const s2c_club_battle_drop_flag& drop);
    WarNews Apply(const s2c_club_battle_pick_up_flag& pick);
    WarNews Apply(const s2c_club_battle_transfer_flag& transfer);
    WarNews Apply(const s2c_club_battle_quit& quit);
    void LoseTo(std::int32_t role_id); // a battle

    std::int32_t OwnID() const { return own; }
    const SectWarRoleRecord* RoleOf(std::int32_t role_id) const;
    const std::vector<SectWarRoleRecord>& Roles() const { return RoleList; } // as they came
    bool IsMate(std::int32_t role_id) const;                                 // of the player's own sect
    double GetPower(std::int32_t role_id, std::int32_t bonus) const;

    const SectWarFlagRecord* BannerOf(std::int32_t role_id) const;
    const SectWarFlagRecord* ChartOf(std::int32_t role_id) const;
    const SectWarFlagRecord* GetCurIsMark(std::int32_t role_id) const; // his banner before his chart
    const SectWarFlagRecord* AnyBanner() const;
    bool HasHadBanner(std::int32_t role_id) const;

    const SectWarObjectRecord* GetPerfabByPerfabsID(std::int32_t perfab_id) const;
    std::string PickerOf(std::int32_t perfab_id) const; // who has taken what was there; empty if the player himself

    std::map<std::int32_t, SectWarObjectRecord> ScoreInfo;
    std::map<std::int32_t, SectWarFlagRecord> MarkInfo;
    // In the nine places around the player, when something last happened.
    std::vector<SectWarObjectRecord> ShowScoreInfo;
    std::vector<SectWarNearbyRecord> ShowRoleInfo;

private:
    bool IsNear(std::int32_t x, std::int32_t y) const;
    void GetSeePlayer();
    std::string Discover(const Received<s2c_club_battle_role_move>& moves) const;
    void ExplainPerfabs(const std::string& rows);
    void Add(const SectWarObjectRecord& object);
    void Limit(const std::array<std::int32_t, 2>& x, const std::array<std::int32_t, 2>& y);

    const Table* table;
    std::int32_t own = 0;
    std::vector<SectWarRoleRecord> RoleList;
    std::unordered_map<std::int32_t, std::size_t> places; // in it
    std::map<std::int32_t, std::int32_t> pickers;
};

std::string_view GetPointNameByType(std::int32_t type);
// What so many orbs add to both attacks, in percent.
std::int32_t OrbShare(std::int32_t bonus);
