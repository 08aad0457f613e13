// How long a player waits for the configuration tables: the first access to the three largest, and reading all of them.
#include "bench/Timing.h"
#include "client/src/prop_data/prop_achieve.h"
#include "client/src/prop_data/prop_activity.h"
#include "client/src/prop_data/prop_arena_fair.h"
#include "client/src/prop_data/prop_chapter.h"
#include "client/src/prop_data/prop_club.h"
#include "client/src/prop_data/prop_club_map.h"
#include "client/src/prop_data/prop_daily.h"
#include "client/src/prop_data/prop_dongtian.h"
#include "client/src/prop_data/prop_equip.h"
#include "client/src/prop_data/prop_expedition.h"
#include "client/src/prop_data/prop_fabao.h"
#include "client/src/prop_data/prop_farm.h"
#include "client/src/prop_data/prop_farm_effect.h"
#include "client/src/prop_data/prop_guide.h"
#include "client/src/prop_data/prop_help_catalog.h"
#include "client/src/prop_data/prop_help_content.h"
#include "client/src/prop_data/prop_hero.h"
#include "client/src/prop_data/prop_hero_improve.h"
#include "client/src/prop_data/prop_item.h"
#include "client/src/prop_data/prop_item_effect.h"
#include "client/src/prop_data/prop_monster.h"
#include "client/src/prop_data/prop_rank_reward.h"
#include "client/src/prop_data/prop_saint.h"
#include "client/src/prop_data/prop_shop.h"
#include "client/src/prop_data/prop_shop_extra.h"
#include "client/src/prop_data/prop_skill.h"
#include "client/src/prop_data/prop_stage.h"
#include "client/src/prop_data/prop_story.h"
#include "client/src/prop_data/prop_task.h"
#include "client/src/prop_data/prop_two_week.h"
#include "client/src/prop_data/prop_vip.h"
#include "client/src/prop_data/prop_xunxian.h"
#include "client/src/prop_data/szCurList.h"
#include "platform/scripted/Files.h"

#include <cstdio>
#include <cstdlib>

namespace {

template <class Read>
void measure(const char* what, const Read& read)
{
    const double middle = median([&read] { // each time with tables that nobody has used yet
        if (!read(szCurList({scripted::shippedTable, [](const std::string& error) { std::puts(error.c_str()); }})))
            std::exit(1);
    });
    std::printf("%-16s %6.2f ms\n", what, middle);
}

bool loadAll(const auto&... tables)
{
    return (tables.Load() && ...);
}

} // namespace

int main()
{
    measure("prop_stage", [](const szCurList& tables) { return tables.prop_stage.Load(); });
    measure("prop_arena_fair", [](const szCurList& tables) { return tables.prop_arena_fair.Load(); });
    measure("prop_check", [](const szCurList& tables) { return tables.prop_check.Load(); });
    measure("all", [](const szCurList& t) {
        return loadAll(t.prop_achieve, t.prop_activity, t.prop_arena_fair, t.prop_chapter, t.prop_check, t.prop_club,
                       t.prop_club_map, t.prop_daily, t.prop_daily_week, t.prop_dongtian, t.prop_equip,
                       t.prop_expedition, t.prop_fabao, t.prop_farm, t.prop_farm_effect, t.prop_guide,
                       t.prop_help_catalog, t.prop_help_content, t.prop_hero, t.prop_hero_improve, t.prop_item,
                       t.prop_item_effect, t.prop_monster, t.prop_rank_reward, t.prop_role_level, t.prop_saint,
                       t.prop_shop, t.prop_shop_extra, t.prop_skill, t.prop_stage, t.prop_story, t.prop_task,
                       t.prop_two_week, t.prop_vip, t.prop_vitality_level, t.prop_xunxian);
    });
}
