#include "client/src/plaza/views/Yingjie/HeroEntries.h"

#include "client/src/common/Format.h"
#include "client/src/plaza/datas/HeroDataHandle.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/yl/Names.h"

#include <cmath>

Menu HeroEntries(const Game& game, const std::vector<std::int32_t>& heroes,
                 const std::function<void(std::int32_t hero_id)>& choose)
{
    Menu entries;
    for (const std::int32_t id : heroes) {
        const HeroRecord* hero = game.DataCoreHandle.Heroes.GetHeroByID(id);
        if (!hero)
            continue;
        const std::string text =
            FormatText("%s星 %s，\n等级%s，\n战力%s，\n境界：%s，\n品阶：%s", hero->StarGrade, hero->name, hero->Lever,
                       std::floor(hero->Power), yl::transferBoundry(hero->boundry), yl::transferQuality(hero->quality));
        entries.push_back({text, [choose, id] { choose(id); }, id});
    }
    return entries;
}
