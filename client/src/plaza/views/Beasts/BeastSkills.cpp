#include "client/src/plaza/views/Beasts/BeastSkills.h"

#include "client/src/common/Format.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HeroDataHandle.h"

#include <array>

std::vector<std::string> BeastSkills(const Game& game, const EnemyWave& wave)
{
    std::vector<std::string> texts;
    for (const auto& [position, beast] : wave) {
        const prop_data::HeroRow* hero = game.GlobalUserItem.szCurList.prop_hero.find(beast.hero_id);
        if (!hero)
            continue;
        constexpr std::array<std::int32_t, 2> levels{1, 1};
        const auto [first, second, passive] = game.DataCoreHandle.Heroes.onSaveHeroSkillData(hero->skill, levels);
        for (const HeroSkillEntry& skill : {passive, second, first})
            texts.push_back(
                FormatText("%s：%s，%s", skill.type == 0 ? "主动技能" : "被动技能", skill.name, skill.description));
    }
    return texts;
}
