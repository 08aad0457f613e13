#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// What the game's grades and currencies are called. A number that has no name gets the words that the player hears
// then.
namespace yl {

std::string transferBoundry(std::int32_t boundry);
std::string transferQuality(std::int32_t quality);
std::string_view transferMWQuality(std::int32_t quality);
std::string_view getEquipmentGrade(std::int32_t grade);
std::string_view getEquipType(std::int32_t slot);
// The mark before the name of a holy rune.
std::string_view getShengWenMiaoShu(std::int32_t grade);
// Currencies and points, which reward and cost lists name by ids below 100.
std::string_view GetExtraGoodNameById(std::int32_t id);

} // namespace yl
