#include "client/src/plaza/store/HeroDataHandle.h"

#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/yl/Names.h"
#include "client/src/plaza/rules/yl/SkillDescription.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/prop_data/prop_equip.h"
#include "client/src/prop_data/prop_fabao.h"
#include "client/src/prop_data/prop_hero_improve.h"
#include "client/src/prop_data/prop_skill.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <algorithm>

namespace {

void unpackSouls(HeroRecord& hero, const std::array<std::int32_t, 3>& sprite_lv)
{
    for (std::size_t soul = 0; soul < sprite_lv.size(); ++soul) {
        const auto word = static_cast<std::uint32_t>(sprite_lv[soul]);
        hero.ShenHun_lv[soul] = static_cast<std::int32_t>(word / s2c_role_hero::soulLayer);
        hero.CurOpen[soul] = word % 2;
        for (std::size_t palace = 0; palace < hero.CurLever[soul].size(); ++palace)
            hero.CurLever[soul][palace] = word >> (palace + 1) & 1U;
    }
    hero.allShenHunAdd = HeroAttributes::GetAllAdd(hero.ShenHun_lv);
}

} // namespace

std::optional<HeroRecord> HeroDataHandle::onCreateHero(const s2c_role_hero& row, HeroKind kind) const
{
    const szCurList& tables = game.GlobalUserItem.szCurList;
    const prop_data::HeroRow* config = tables.prop_hero.find(row.hero_id);
    const std::optional<HeroEquipment> equipment =
        config ? onSaveHeroEquipmentData(*config, row.equip_lv) : std::nullopt;
    const auto worn = static_cast<std::size_t>(row.fabao_cur);
    if (!equipment || worn >= config->fabao.size()) {
        game.platform.log(fmt::format("hero {}: its row does not fit the tables", row.hero_id));
        return std::nullopt;
    }

    HeroRecord hero{
        .ID = row.hero_id,
        .name = config->name,
        .type = config->type,
        .Lever = row.level,
        .yuanqi = row.yuanqi,
        .StarGrade = row.star,
        .quality = row.grade,
        .boundry = row.jingjie,
        .Part = row.unlocked,
        .ZhengTuoNum = static_cast<std::int32_t>(std::ranges::count(row.unlocked, 1)),
        .equip_lv = row.equip_lv,
        .EquipmentList = equipment->entries,
        .SkillList = onSaveHeroSkillData(config->skill, row.skill_lv),
        .CurFaBaoId = config->fabao[worn],
        .MountItem = {.name = config->h_name, .blood = row.horse_blood, .Lever = row.horse_lv},
        .meridians = row.meridians,
    };
    const std::int64_t* experience =
        prop_data::find(tables.prop_hero_improve->experience, std::min(row.level, ENUM::MAX_VALUE::HEROLEVER));
    hero.Exp = {.cur = row.exp, .max = experience ? *experience : -1};
    unpackSouls(hero, row.sprite_lv);
    for (std::size_t index = 0; index < std::min(config->fabao.size(), row.fabao_lv.size()); ++index)
        hero.FaBaoList.push_back(onSaveFaBaoData({.ID = config->fabao[index],
                                                  .Lever = row.fabao_lv[index],
                                                  .quality = row.fabao_grade[index],
                                                  .LingQi = row.fabao_lingqi[index]}));

    const double levelAdd = HeroAttributes::getLevelAdd(row.level);
    HeroAttributes::SetBase(hero, *config, kind == HeroKind::Destiny ? levelAdd / 10 : levelAdd, equipment->bonuses);
    if (kind == HeroKind::Destiny)
        HeroAttributes::OnShuXingAdd(hero, {});
    else
        Strengthen(hero, forAllHeroes());
    return hero;
}

std::array<HeroSkillEntry, 3> HeroDataHandle::onSaveHeroSkillData(const prop_data::HeroRow::Skills& skills,
                                                                  std::span<const std::int32_t> levels) const
{
    constexpr std::size_t passive = 2;
    const std::array<std::int32_t, 3> ids{skills.s1, skills.s2, skills.sP};
    std::array<HeroSkillEntry, 3> entries;
    for (std::size_t index = 0; index < ids.size(); ++index) {
        HeroSkillEntry& entry = entries[index];
        entry.ID = ids[index];
        if (index != passive)
            entry.SkillPosition = static_cast<std::int32_t>(index);
        const prop_data::SkillRow* skill = game.GlobalUserItem.szCurList.prop_skill.find(entry.ID);
        if (!skill) {
            entry.name = "技能名";
            entry.type = 2;
            entry.description = "还没有此技能数据";
            continue;
        }
        if (index < levels.size())
            entry.Lever = levels[index];
        entry.name = skill->name;
        entry.type = skill->type;
        entry.priority = skill->priority;
        entry.description =
            index == passive ? skill->description : yl::getSkillDescription(skill, entry.Lever.value_or(0));
    }
    return entries;
}

std::optional<HeroDataHandle::HeroEquipment>
HeroDataHandle::onSaveHeroEquipmentData(const prop_data::HeroRow& config,
                                        const std::array<std::int32_t, 6>& equip_lv) const
{
    HeroEquipment equipment;
    for (std::size_t index = 0; index < equip_lv.size(); ++index) {
        const auto part = static_cast<std::int32_t>(index);
        const std::int32_t grade = equip_lv[index] / 100;
        const std::int32_t stage = equip_lv[index] % 100;
        const std::int32_t* id = prop_data::find(config.equip, part);
        const prop_data::EquipRow* piece = id ? game.GlobalUserItem.szCurList.prop_equip.find(*id) : nullptr;
        const prop_data::EquipGrade* row = piece ? prop_data::find(piece->rows, grade) : nullptr;
        if (!row)
            return std::nullopt;
        const AttributeSet bonus = row->At(stage);
        equipment.bonuses[index] = bonus;
        equipment.entries[index] = {
            .ID = *id,
            .Lever = grade,
            .quality = stage,
            .name = row->name,
            .type = piece->type,
            .TypeString = std::string(yl::getEquipType(piece->type)),
            .part = part,
            .hp = bonus.hp * 10,
            .PAttack = bonus.atkP * 10,
            .MAttack = bonus.atkM * 10,
            .PDefense = bonus.defP * 10,
            .MDefense = bonus.defM * 10,
            .speed = bonus.speed * 10,
        };
    }
    return equipment;
}

MagicWeaponEntry HeroDataHandle::onSaveFaBaoData(MagicWeaponEntry weapon) const
{
    const szCurList& tables = game.GlobalUserItem.szCurList;
    const prop_data::FabaoRow* config = tables.prop_fabao.find(weapon.ID);
    if (!config) {
        game.platform.log(fmt::format("请检查prop_fabao 配置不存在 {}", weapon.ID));
        return weapon;
    }
    weapon.name = config->name;
    weapon.SkillId = config->skill;
    if (const prop_data::SkillRow* skill = tables.prop_skill.find(config->skill)) {
        weapon.SkillName = skill->name;
        weapon.SkillDescription = yl::getSkillDescription(skill, weapon.quality - 1);
    }
    const AttributeSet bonus = config->At(weapon.Lever);
    weapon.PAttack = bonus.atkP * 0.01;
    weapon.MAttack = bonus.atkM * 0.01;
    weapon.PDefense = bonus.defP * 0.01;
    weapon.MDefense = bonus.defM * 0.01;
    return weapon;
}
