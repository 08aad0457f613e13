#include "client/src/plaza/rules/yl/SkillDescription.h"

#include "client/src/prop_data/prop_skill.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <optional>

namespace yl {
namespace {

using prop_data::SkillEffect;
using prop_data::SkillRow;

// Where a placeholder finds its number: a value of an effect of an act, and what this grows by. All count from 1.
struct Address {
    std::int32_t act = 1;
    std::int32_t effect = 1;
    std::int32_t value = 1;
    std::int32_t growthAct = 1;
    std::int32_t growthEffect = 1;
    std::int32_t growth = 1;
};

enum class Sign { Dropped, Kept };

template <class Item>
const Item* At(const std::vector<Item>& items, std::int32_t position)
{
    return position >= 1 && position <= std::ssize(items) ? &items[static_cast<std::size_t>(position - 1)] : nullptr;
}

const SkillEffect* EffectAt(const SkillRow& skill, std::int32_t act, std::int32_t effect)
{
    const auto* found = At(skill.act, act);
    return found ? At(found->effect, effect) : nullptr;
}

double NumberAt(const SkillEffect* effect, const std::vector<double> SkillEffect::*list, std::int32_t position)
{
    const double* number = effect ? At(effect->*list, position) : nullptr;
    return number ? *number : 0; // a skill that does not grow has no growth to name
}

std::string NumberText(const SkillRow& skill, std::int32_t level, const Address& from, Sign sign = Sign::Dropped)
{
    const double value = NumberAt(EffectAt(skill, from.act, from.effect), &SkillEffect::value, from.value);
    const double growth =
        NumberAt(EffectAt(skill, from.growthAct, from.growthEffect), &SkillEffect::growth, from.growth);
    const double number = value + level * growth;
    constexpr double roundingError = 1e-9; // 0.29 x 100 is 29
    return std::to_string(
        static_cast<std::int64_t>(std::floor((sign == Sign::Dropped ? std::abs(number) : number) + roundingError)));
}

// Some skills take {0}, {1} and {2} from places of their own.
struct OwnPlaces {
    std::vector<std::int32_t> skills;
    Sign sign;
    std::vector<Address> places;
};

const OwnPlaces* FindOwnPlaces(std::int32_t skill)
{
    static const std::vector<OwnPlaces> all{
        {{1009}, Sign::Kept, {{2, 1, 1, 2, 1, 1}, {2, 2, 1, 2, 2, 1}}},
        {{1012}, Sign::Kept, {{1, 1, 1, 1, 1, 1}, {1, 1, 2, 1, 1, 2}}},
        {{2004}, Sign::Kept, {{3, 1, 1, 3, 1, 1}, {3, 2, 1, 3, 2, 1}}},
        {{2006}, Sign::Kept, {{1, 1, 2, 1, 1, 1}}},
        {{2007, 2008}, Sign::Kept, {{1, 2, 1, 1, 2, 1}}},
        {{10002}, Sign::Kept, {{1, 1, 1, 1, 1, 1}, {2, 1, 1, 2, 1, 1}}},
        {{10014}, Sign::Kept, {{1, 2, 2, 1, 2, 2}, {1, 3, 2, 1, 3, 2}}},
        {{1024, 2012, 10005, 10037, 10044, 10074}, Sign::Dropped, {{1, 1, 1, 1, 1, 1}, {1, 2, 1, 1, 2, 1}}},
        {{1032}, Sign::Dropped, {{1, 1, 2, 1, 1, 2}, {2, 1, 1, 2, 1, 1}}},
        {{1034, 2034}, Sign::Dropped, {{1, 1, 1, 1, 1, 1}, {1, 1, 1, 1, 1, 1}}},
        {{2010}, Sign::Dropped, {{1, 1, 2, 1, 1, 1}}},
        {{2024}, Sign::Dropped, {{1, 1, 1, 1, 1, 1}, {2, 1, 1, 2, 1, 1}, {3, 1, 1, 3, 1, 1}}},
        {{2025, 10066, 10067}, Sign::Dropped, {{1, 1, 1, 1, 1, 1}, {2, 1, 1, 2, 1, 1}}},
        {{2044, 2045, 10060}, Sign::Dropped, {{1, 1, 1, 1, 1, 1}, {1, 3, 1, 1, 3, 1}}},
        {{2031, 2033, 2041}, Sign::Dropped, {{1, 2, 2, 1, 2, 2}}},
        {{2051}, Sign::Dropped, {{2, 1, 1, 2, 1, 1}}},
        {{10059}, Sign::Dropped, {{2, 1, 1, 2, 1, 1}, {2, 2, 1, 2, 2, 1}}},
        {{10061}, Sign::Dropped, {{1, 4, 1, 1, 4, 1}}},
        {{10039, 10064, 10073}, Sign::Dropped, {{1, 2, 1, 1, 2, 1}}},
        {{10019}, Sign::Dropped, {{1, 2, 1, 1, 2, 1}, {1, 1, 1, 1, 1, 1}}},
        {{10020, 10031}, Sign::Dropped, {{1, 1, 1, 1, 1, 1}, {1, 2, 2, 1, 2, 1}}},
    };
    const auto found =
        std::ranges::find_if(all, [skill](const OwnPlaces& own) { return std::ranges::count(own.skills, skill) > 0; });
    return found == all.end() ? nullptr : &*found;
}

// The second or third number of any other skill: the next act, effect and value, as far as there are so many.
Address DerivedPlace(const SkillRow& skill, std::int32_t place)
{
    Address from;
    if (place <= std::ssize(skill.act))
        from.act = 2;
    if (const auto* act = At(skill.act, from.act); act && place <= std::ssize(act->effect))
        from.effect = from.growthEffect = 2;
    if (const auto* effect = EffectAt(skill, from.act, from.effect); effect && place <= std::ssize(effect->value))
        from.value = 2;
    return from;
}

// The address that a placeholder such as {2_1_1_2_1_1} spells. Missing numbers are 1.
Address SpeltPlace(std::string_view numbers)
{
    Address from;
    for (std::int32_t* part :
         {&from.act, &from.effect, &from.value, &from.growthAct, &from.growthEffect, &from.growth}) {
        const std::string_view number = numbers.substr(0, numbers.find('_'));
        std::from_chars(number.data(), number.data() + number.size(), *part);
        numbers.remove_prefix(std::min(numbers.size(), number.size() + 1));
    }
    return from;
}

// Replaces every {digits and underscores} by what `fill` gives for its inside. Nothing leaves it as it stands.
template <class Fill>
std::string FillPlaceholders(std::string_view text, const Fill& fill)
{
    std::string filled;
    while (!text.empty()) {
        const std::size_t open = std::min(text.find('{'), text.size());
        filled += text.substr(0, open);
        text.remove_prefix(open);
        const std::size_t close = text.find_first_not_of("0123456789_", 1);
        if (close == std::string_view::npos || close < 2 || text[close] != '}') {
            filled += text.substr(0, 1);
            text.remove_prefix(std::min<std::size_t>(1, text.size()));
            continue;
        }
        const std::optional<std::string> number = fill(text.substr(1, close - 1));
        filled += number ? std::string_view(*number) : text.substr(0, close + 1);
        text.remove_prefix(close + 1);
    }
    return filled;
}

} // namespace

std::string getSkillDescription(const SkillRow* skill, std::int32_t Lever)
{
    if (!skill || skill->act.empty())
        return "没有找到此技能";

    if (const OwnPlaces* own = FindOwnPlaces(skill->id)) {
        return FillPlaceholders(skill->description, [&](std::string_view inside) -> std::optional<std::string> {
            const std::size_t place = inside.size() == 1 ? static_cast<std::size_t>(inside[0] - '0') : 3;
            if (place >= own->places.size())
                return std::nullopt;
            return NumberText(*skill, Lever, own->places[place], own->sign);
        });
    }

    return FillPlaceholders(skill->description, [&](std::string_view inside) -> std::optional<std::string> {
        if (inside == "0")
            return NumberText(*skill, Lever, {});
        if (inside == "1")
            return NumberText(*skill, Lever, DerivedPlace(*skill, 2));
        if (inside == "2")
            return NumberText(*skill, Lever, DerivedPlace(*skill, 3));
        return NumberText(*skill, Lever, SpeltPlace(inside));
    });
}

} // namespace yl
