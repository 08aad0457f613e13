#include "client/src/plaza/views/Heroes/HeroEntries.h"

#include "client/src/common/Format.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/HeroDataHandle.h"

#include <cmath>

const HeroSource ownHeroes{
    .heroes =
        [](const Game& game) {
            const std::vector<std::int32_t> ids = game.DataCoreHandle.Heroes.HeroIDs();
            return std::vector<std::int64_t>(ids.begin(), ids.end());
        },
    .find = [](const Game& game, std::int64_t id) { return game.DataCoreHandle.Heroes.GetHeroByID(HeroOf(id)); },
};

Menu HeroEntries(const Game& game, const std::vector<std::int64_t>& heroes,
                 const std::function<void(std::int64_t id)>& choose, const HeroSource& source)
{
    Menu entries;
    for (const std::int64_t id : heroes) {
        const HeroRecord* hero = source.find(game, id);
        if (!hero)
            continue;
        std::string text =
            FormatText("%s星 %s，\n等级%s，\n战力%s，\n境界：%s，\n品阶：%s", hero->StarGrade, hero->name, hero->Lever,
                       std::floor(hero->Power), yl::transferBoundry(hero->boundry), yl::transferQuality(hero->quality));
        if (source.owner)
            text += "，\n所属掌控者：" + source.owner(game, id);
        entries.push_back({text, [choose, id] { choose(id); }, id});
    }
    return entries;
}

Menu HeroSheet(const HeroRecord& hero)
{
    return {
        {hero.name},
        {FormatText("境界：%s", yl::transferBoundry(hero.boundry))},
        {FormatText("星级：%d星", hero.StarGrade)},
        {FormatText("品阶：%s", yl::transferQuality(hero.quality))},
        {FormatText("等级：%d", hero.Lever)},
        {FormatText("战斗力：%s", std::floor(hero.Power))},
        {FormatText("生命：%s", std::floor(hero.hp))},
        {FormatText("物理攻击：%s", std::floor(hero.PAttack))},
        {FormatText("法术攻击：%s", std::floor(hero.MAttack))},
        {FormatText("物理防御：%s", std::floor(hero.PDefense))},
        {FormatText("法术防御：%s", std::floor(hero.MDefense))},
        {FormatText("速度：%s", std::floor(hero.speed))},
    };
}
