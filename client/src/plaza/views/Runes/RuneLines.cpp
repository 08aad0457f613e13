/*
 * Puts one line of a rune into words, splitting its number into an attribute and a way of adding.
 */
#include "client/src/plaza/views/Runes/RuneLines.h"

#include "client/src/common/Format.h"
#include "client/src/plaza/rules/FangShiData.h"

#include <cmath>

std::string LineText(const RuneLine& added, const HeroRecord* hero)
{
    enum Way { Fixed, Multiple, Percent };
    const std::int32_t group = (added.line - 1) / 3, way = (added.line - 1) % 3;
    const auto& [name, column, base, ratio] = FangShiData::AttributesOf(added.type).at(static_cast<std::size_t>(group));
    const double sum = added.times * FangShiData::GetRatio(group + 1, added.type, way + 1) * added.holy;
    if (way == Fixed)
        return FormatText("%s增加，附加%d次，%s增加%s", name, added.times, name, sum);
    if (way == Multiple) {
        const std::string text = FormatText("%s加成，附加%d次，总加成%s", name, added.times, sum);
        return hero ? text + FormatText("，%s增加%s", name, std::floor(hero->*base * sum)) : text;
    }
    const std::string text = FormatText("增加%s百分比，附加%d次，总加成%s", name, added.times, sum);
    // A percentage works on the base times the hero's multiplier for this attribute, hence the
    // division by 100; Multiple works on the bare base. Only the hero's gain is rounded down.
    return hero ? text + FormatText(" ，%s增加%s", name, std::floor(hero->*base * hero->secondMuti.*column * sum / 100))
                : text;
}
