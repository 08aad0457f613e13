/*
 * Holds fixed display texts for game modes, the hands of a guessing game and the places in a
 * line-up, as compile-time views that need no allocation. The numbers in the constants' names
 * start at 1, but `POS_NAMES` is indexed from 0, front row first and from left to right: index 4
 * is the middle of the back row.
 */
#pragma once

#include <array>
#include <string_view>

// Display names that several features share.
namespace LangData {
inline constexpr std::string_view BattleField_1 = "灼澜剧情";
inline constexpr std::string_view BattleField_2 = "气运之争";
inline constexpr std::string_view BattleField_3 = "活动副本";
inline constexpr std::string_view BattleField_4 = "北海平乱";
inline constexpr std::string_view BattleField_5 = "竞技天梯";
inline constexpr std::string_view BattleField_6 = "洞天寻宝";
inline constexpr std::string_view BattleField_7 = "圣兽试炼";
inline constexpr std::string_view BattleField_8 = "天命竞技场";
inline constexpr std::string_view BattleField_9 = "真命竞技场";
inline constexpr std::string_view BattleField_10 = "万仙阵大战";
inline constexpr std::string_view BattleField_11 = "天命竞赛";
inline constexpr std::string_view FingerGuessingName_1 = "石头";
inline constexpr std::string_view FingerGuessingName_2 = "剪刀";
inline constexpr std::string_view FingerGuessingName_3 = "布";
// Of the six positions of a line-up.
inline constexpr std::array<std::string_view, 6> POS_NAMES{"前排左", "前排中", "前排右", "后排左", "后排中", "后排右"};
} // namespace LangData
