#include "client/src/plaza/views/Battle/StepSounds.h"

#include "client/src/common/JsonText.h"
#include "client/src/plaza/views/Battle/BattleSound.h"
#include "client/src/prop_data/prop_hero.h"

#include <fmt/format.h>

#include <algorithm>

namespace {

constexpr std::string_view folder = "sound/yingjie/";

struct Range {
    std::int32_t first, last;
};

template <std::size_t Count>
bool isIn(std::int32_t id, const std::array<Range, Count>& ranges)
{
    return std::ranges::any_of(ranges, [id](const Range& range) { return range.first <= id && id <= range.last; });
}

bool isVoiced(std::int32_t hero_id)
{
    return isIn(hero_id, std::array<Range, 3>{{{1001, 1099}, {100001, 100400}, {1000001, 1000400}}});
}

int sideNumber(const BattleSides& sides, const BattleFighter* fighter)
{
    return sides.IsMine(fighter) ? 2 : 1;
}

std::string attackOf(const szCurList& tables, const BattleFighter& fighter, std::int32_t skill, int side)
{
    const std::int32_t id = fighter.hero_id;
    if (skill == 1 || skill == 2)
        return isVoiced(id) ? fmt::format("{}/Attack_{}.ogg", id, side) : "";
    if (isIn(skill, std::array<Range, 3>{{{1001, 1099}, {1186, 1189}, {1301, 1500}}}))
        return fmt::format("{}/Skill_{}_1.ogg", id, side);
    if (isIn(skill, std::array<Range, 3>{{{2001, 2099}, {2186, 2189}, {2301, 2500}}}))
        return fmt::format("{}/Skill_{}_2.ogg", id, side);
    if (skill < 10000 || skill > 10200)
        return {};
    const prop_data::HeroRow* hero = tables.prop_hero.find(id);
    const std::vector<std::int32_t> weapons = hero ? hero->fabao : std::vector<std::int32_t>{};
    const auto weapon = std::ranges::find(weapons, skill);
    const auto number = weapon == weapons.end() ? 0 : weapon - weapons.begin() + 1;
    return fmt::format("{}/FaBao_{}_{}.ogg", id, side, number);
}

} // namespace

StepSounds::StepSounds(const szCurList& tables, const BattleSides& sides, const s2c_battle_info& step)
{
    const BattleVoice voice = readJsonText<BattleVoice>(step.voice).value_or(BattleVoice{});
    if (const BattleFighter* fighter = sides.Find(step.brole_id)) {
        const std::string file = attackOf(tables, *fighter, voice.skill, sideNumber(sides, fighter));
        const BattleSoundRow* row = voice.death.empty() ? nullptr : BattleSound(file);
        constexpr double millisecond = 0.001;
        if (row && row->tick > 0)
            criesAt = row->tick * millisecond;
        if (!file.empty())
            attack = std::string(folder) + file;
    }
    for (const std::int32_t brole_id : voice.death) {
        const BattleFighter* fallen = sides.Find(brole_id);
        if (!fallen || !isVoiced(fallen->hero_id))
            break; // nobody is heard after one without a voice
        cries.push_back(fmt::format("{}{}/Died_{}.ogg", folder, fallen->hero_id, sideNumber(sides, fallen)));
    }
}

std::string NuQiSound(std::int32_t hero_id)
{
    return fmt::format("{}{}/NuQi.ogg", folder, hero_id);
}
