#include "client/src/prop_data/Decode.h"
#include "client/src/prop_data/prop_activity.h"
#include "client/src/prop_data/prop_chapter.h"
#include "client/src/prop_data/prop_expedition.h"
#include "client/src/prop_data/prop_guide.h"
#include "client/src/prop_data/prop_monster.h"
#include "client/src/prop_data/prop_stage.h"

namespace prop_data {

template std::shared_ptr<const std::map<std::int32_t, ChapterRow>> decode(std::string_view);
template std::shared_ptr<const std::map<std::int32_t, std::map<std::int32_t, StageRow>>> decode(std::string_view);
template std::shared_ptr<const std::map<std::int32_t, ActivityRow>> decode(std::string_view);
template std::shared_ptr<const std::vector<ExpeditionRow>> decode(std::string_view);
template std::shared_ptr<const std::map<std::int32_t, MonsterRow>> decode(std::string_view);
template std::shared_ptr<const std::map<std::int32_t, GuideRow>> decode(std::string_view);

} // namespace prop_data
