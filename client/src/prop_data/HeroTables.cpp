#include "client/src/prop_data/Decode.h"
#include "client/src/prop_data/prop_achieve.h"
#include "client/src/prop_data/prop_equip.h"
#include "client/src/prop_data/prop_fabao.h"
#include "client/src/prop_data/prop_hero.h"
#include "client/src/prop_data/prop_hero_improve.h"
#include "client/src/prop_data/prop_skill.h"

namespace prop_data {

template std::shared_ptr<const std::map<std::int32_t, HeroRow>> decode(std::string_view);
template std::shared_ptr<const HeroImproveTable> decode(std::string_view);
template std::shared_ptr<const std::map<std::int32_t, EquipRow>> decode(std::string_view);
template std::shared_ptr<const std::map<std::int32_t, FabaoRow>> decode(std::string_view);
template std::shared_ptr<const AchieveTable> decode(std::string_view);
template std::shared_ptr<const std::map<std::int32_t, SkillRow>> decode(std::string_view);

} // namespace prop_data
