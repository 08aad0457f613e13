#include "client/src/plaza/datas/BuffData.h"

#include "client/src/common/JsonText.h"
#include "client/src/network/messages/Player.h"
#include "client/src/plaza/datas/HeroDataHandle.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/GlobalUserItem.h"
#include "client/src/prop_data/prop_achieve.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>

namespace {

struct Least {
    std::optional<std::int32_t> value;
    void take(std::int32_t other) { value = std::min(value.value_or(other), other); }
};

// The highest step that is reached.
double stepAdd(const std::vector<prop_data::HaloStep>& steps, const Least& least)
{
    const prop_data::HaloStep* highest = nullptr;
    for (const prop_data::HaloStep& step : steps) {
        if (least.value && step.reach <= *least.value && (!highest || step.reach > highest->reach))
            highest = &step;
    }
    return highest ? highest->add : 0;
}

} // namespace

BuffData::BuffData(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_get_halo>([this](const s2c_get_halo& reply) { applyHaloReply(reply); });
}

void BuffData::applyHaloReply(const s2c_get_halo& reply)
{
    const auto halos = readJsonText<std::vector<std::int32_t>>(reply.halo);
    const auto leaders = readJsonText<std::vector<std::int32_t>>(reply.leader);
    if (!halos || !leaders) {
        game.platform.log(fmt::format("s2c_get_halo: no lists in {} and {}", reply.halo, reply.leader));
        return;
    }
    constexpr double unit = 100000;
    BuffArry = *halos;
    ExBuffArry = *leaders;
    Alladd = reply.haloAdd / unit;
    ExAlladd = reply.leaderAdd / unit;
    game.DataCoreHandle.Heroes.OnShuXingAdd();
}

void BuffData::SumUp()
{
    Alladd = 0;
    for (const std::int32_t group : BuffArry)
        Alladd += getAllAdd(group);
}

double BuffData::getAllAdd(std::int32_t group) const
{
    const auto* row = prop_data::find(game.GlobalUserItem.szCurList.prop_achieve->combination, group);
    return row ? bonusOf(row->heros) : 0;
}

double BuffData::getOneHeroAdd(std::int32_t hero_id) const
{
    return bonusOf({&hero_id, 1});
}

// In each of nine measures a group is as far as its weakest member.
double BuffData::bonusOf(std::span<const std::int32_t> heros) const
{
    Least level, grade, equip, star, skill, jingjie, fabao_lv, fabao_grade, horse;
    const HeroRecord* lowestQuality = nullptr;
    for (const std::int32_t id : heros) {
        const HeroRecord* hero = game.DataCoreHandle.Heroes.GetHeroByID(id);
        if (!hero)
            return 0;
        if (!lowestQuality || hero->quality < lowestQuality->quality) {
            lowestQuality = hero;
            grade.value = hero->quality * 10 + hero->ZhengTuoNum;
        }
        level.take(hero->Lever);
        star.take(hero->StarGrade);
        jingjie.take(hero->boundry);
        horse.take(hero->MountItem.Lever);
        for (const HeroEquipmentEntry& piece : hero->EquipmentList)
            equip.take(piece.Lever * 100 + piece.quality);
        for (const HeroSkillEntry& entry : hero->SkillList) {
            if (entry.type == 0 && entry.Lever)
                skill.take(*entry.Lever);
        }
        std::int32_t bestLevel = 0;
        std::int32_t bestQuality = 0;
        for (const MagicWeaponEntry& weapon : hero->FaBaoList) {
            bestLevel = std::max(bestLevel, weapon.Lever);
            bestQuality = std::max(bestQuality, weapon.quality);
        }
        fabao_lv.take(bestLevel);
        fabao_grade.take(bestQuality);
    }

    const prop_data::HaloSteps& steps = game.GlobalUserItem.szCurList.prop_achieve->addition;
    const double perMember = stepAdd(steps.level, level) + stepAdd(steps.grade, grade) + stepAdd(steps.equip, equip) +
                             stepAdd(steps.star, star) + stepAdd(steps.skill, skill) + stepAdd(steps.jingjie, jingjie) +
                             stepAdd(steps.fabao_lv, fabao_lv) + stepAdd(steps.fabao_grade, fabao_grade) +
                             stepAdd(steps.horse, horse);
    return perMember * static_cast<double>(heros.size()) / 100;
}
