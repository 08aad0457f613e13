#pragma once

#include "base/src/records/Fields.h"

#include <cstdint>
#include <map>

namespace prop_data {

// So many of an item; some steps only name the item, others have a chance in percent.
struct ImproveCost {
    std::int32_t cost = 0;
    std::int32_t num = 0;
    std::int32_t percent = 100;
    FIELDS(cost, num, percent)
};

// What every improvement of a hero costs, by the present value of what is improved. -1 marks the last step.
struct HeroImproveTable {
    std::map<std::int32_t, std::int32_t> soulStar; // by hero id
    std::map<std::int32_t, std::int32_t> star;     // soul stars
    std::map<std::int32_t, std::int64_t> experience;
    std::map<std::int32_t, std::int32_t> realm; // item id
    std::map<std::int32_t, ImproveCost> bodyPart;
    std::map<std::int32_t, std::int32_t> skill; // spirit stones
    std::map<std::int32_t, ImproveCost> equipGrade;
    std::map<std::int32_t, std::int32_t> equipStage; // spirit stones, by grade x 100 + stage
    std::map<std::int32_t, ImproveCost> fabaoQuality;
    std::map<std::int32_t, std::int32_t> fabaoLevel; // count of item 4000
    std::map<std::int32_t, ImproveCost> mountOfStriker;
    std::map<std::int32_t, ImproveCost> mountOfCaster;

    // The file numbers its sections.
    template <class Self, class Visitor>
    static void visit(Self& self, Visitor&& visitor)
    {
        using namespace std::string_view_literals;
        visitor("0"sv, self.soulStar);
        visitor("1"sv, self.star);
        visitor("2"sv, self.experience);
        visitor("3"sv, self.realm);
        visitor("4"sv, self.bodyPart);
        visitor("5"sv, self.skill);
        visitor("6"sv, self.equipGrade);
        visitor("7"sv, self.equipStage);
        visitor("8"sv, self.fabaoQuality);
        visitor("9"sv, self.fabaoLevel);
        visitor("10"sv, self.mountOfStriker);
        visitor("11"sv, self.mountOfCaster);
    }
};

} // namespace prop_data
