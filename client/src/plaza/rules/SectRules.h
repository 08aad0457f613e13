#pragma once

#include "client/src/network/messages/Sect.h"

#include <array>
#include <span>
#include <string>
#include <string_view>

namespace prop_data {
struct ClubTable;
}

// The ranks in a sect. A smaller number outranks a larger one.
namespace SectRank {
enum : std::int32_t { Leader = 1, ViceLeader, Elder, Disciple };
}
std::string_view MemberLerver(std::int32_t power);               // "长老"
std::int32_t MostOfRank(std::int32_t power, std::int32_t Kylin); // by the level of the main hall
constexpr std::int32_t MostMembers(std::int32_t Kylin)
{
    return 10 + 5 * Kylin;
}

// What a member may do by his rank. Every menu and every action asks here. He expels only whom he outranks.
enum class SectRight { ChangeName, SetRanks, HandOver, Expel, Publish, PrepareWar, Dissolve, Admit };
bool May(std::int32_t power, SectRight right);

// A hall of a sect, by its number in prop_club. The first is the main hall, the others strengthen all members' heroes.
struct SectHall {
    std::int32_t kind;
    std::string_view name;
    std::int32_t SectListEntry::*level;
    std::int32_t SectListEntry::*exp; // constructions since the last level
    std::string_view strengthens{};
};
inline constexpr std::array<SectHall, 5> sectHalls{{
    {1, "麒麟", &SectListEntry::Kylin, &SectListEntry::KylinExp},
    {2, "青龙", &SectListEntry::AzureDragon, &SectListEntry::AzureDragonExp, "生命"},
    {3, "白虎", &SectListEntry::WhiteTiger, &SectListEntry::WhiteTigerExp, "物理攻击和法术攻击"},
    {4, "朱雀", &SectListEntry::VermilionBird, &SectListEntry::VermilionBirdExp, "速度"},
    {5, "玄武", &SectListEntry::BlackTortoise, &SectListEntry::BlackTortoiseExp, "物理防御和法术防御"},
}};
inline constexpr const SectHall& mainHall = sectHalls[0];
inline constexpr std::span<const SectHall> sideHalls = std::span(sectHalls).subspan<1>();
std::int32_t SideHallLever(const SectListEntry& sect); // of all four together

// How many constructions a hall needs for its next level; none if there is no such one. A hall that has them all counts
// as one level higher.
struct HallNeed {
    std::int32_t num = 0;
    bool isRisen = false;

    std::string Text() const; // "，再建设5次可升级"
};
HallNeed getUpgreatNeedEXP(const prop_data::ClubTable& table, const SectHall& hall, const SectListEntry& sect);
