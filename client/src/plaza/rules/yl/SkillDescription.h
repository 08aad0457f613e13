#pragma once

#include <cstdint>
#include <string>

namespace prop_data {
struct SkillRow;
}

namespace yl {

// What a skill does at its level, in words: the description with its placeholders filled.
std::string getSkillDescription(const prop_data::SkillRow* skill, std::int32_t Lever);

} // namespace yl
