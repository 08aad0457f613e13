/*
 * Turns rows of heroes into fighters with their attributes and skills. Enemies of a wave, and
 * rivals invented from a number and a level, are first written as the same kind of row by
 * heroOf(), so that all of them are reckoned by one muster(). That one looks up the tables through
 * need() and has strengthen() add up what the hero has. Fighters keep pointers to skill rows, so
 * the tables must outlive them.
 */
#include "practice/src/game/fight/Muster.h"

#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/prop_data/prop_equip.h"
#include "client/src/prop_data/prop_hero.h"

#include <fmt/format.h>

#include <algorithm>

namespace practice::fight {

namespace {

const auto& need(const auto* row, std::string_view table, std::int32_t id)
{
    if (!row)
        throw std::invalid_argument(fmt::format("{} has no {}", table, id));
    return *row;
}

// The base is set from level, equipment and the hero's own fields, then what comes from outside is
// added. `outside` is a copy, so the meridians and runes of this hero don't leak into the next
// one.
HeroRecord strengthen(const Tables& tables, const prop_data::HeroRow& config, const s2c_role_hero& row,
                      std::span<const s2c_role_rune> runes, HeroAttributes::OutsideAdd outside)
{
    HeroRecord hero{.StarGrade = row.star,
                    .quality = row.grade,
                    .ZhengTuoNum = static_cast<std::int32_t>(std::ranges::count(row.unlocked, 1)),
                    .MountItem = {.blood = row.horse_blood, .Lever = row.horse_lv}};
    // The worn magic weapon is an index into the lists of both config and row; one out of range
    // throws.
    const auto worn = static_cast<std::size_t>(row.fabao_cur);
    hero.CurFaBaoId = config.fabao.at(worn);
    hero.FaBaoList = {{.ID = hero.CurFaBaoId, .Lever = row.fabao_lv.at(worn)}};
    std::array<std::int32_t, 3> soulLayers{};
    // Whole layers alone count, as the division drops the rest. There is room for three souls.
    std::ranges::transform(row.sprite_lv, soulLayers.begin(),
                           [](std::int32_t soul) { return soul / s2c_role_hero::soulLayer; });
    hero.allShenHunAdd = HeroAttributes::GetAllAdd(soulLayers);

    std::vector<AttributeSet> equipment;
    for (const auto& [slot, id] : config.equip) {
        const std::int32_t level = row.equip_lv.at(static_cast<std::size_t>(slot));
        const prop_data::EquipRow& piece = need(tables.prop_equip.find(id), "prop_equip", id);
        // Hundreds pick the row of the piece and the rest the level within it: 409 is level 9 of
        // row 4.
        equipment.push_back(need(prop_data::find(piece.rows, level / 100), "prop_equip", id).At(level % 100));
    }
    HeroAttributes::SetBase(hero, config, HeroAttributes::getLevelAdd(row.level), equipment);

    outside.meridians = HeroAttributes::getMeridiansAdd(row.meridians);
    for (const s2c_role_rune& rune : runes)
        if (rune.hero_id == row.hero_id)
            FangShiData::addFuWen(
                {.type = rune.type, .grade = rune.grade, .level = rune.level, .level_holy = rune.level_holy},
                outside.FuWen);
    HeroAttributes::OnShuXingAdd(hero, outside);
    return hero;
}

s2c_role_hero heroOf(const EnemyWaveEntry& entry)
{
    // The last digit of an entry's grade is the number of unlocked parts: 82 becomes grade 8 with
    // two unlocked.
    s2c_role_hero hero{.hero_id = entry.hero_id,
                       .level = entry.lv,
                       .star = entry.star,
                       .grade = entry.grade / 10,
                       .jingjie = entry.jingjie,
                       .fabao_cur = entry.fabao_cur,
                       .horse_blood = entry.horse_lv > 0,
                       .horse_lv = entry.horse_lv};
    std::fill_n(hero.unlocked.begin(), entry.grade % 10, std::uint8_t{1});
    hero.skill_lv.fill(entry.skill_lv);
    hero.equip_lv.fill(entry.equip_lv);
    hero.fabao_grade.fill(entry.fabao_grade);
    hero.fabao_lv.fill(entry.fabao_lv);
    return hero;
}

// Every measure of a hero rises evenly with his level, as it does with the enemies of the campaigns.
EnemyWaveEntry entryOf(std::int32_t hero_id, std::int32_t level)
{
    constexpr std::int32_t top = 100, bodyParts = 14 * 7 + 6, equipmentStages = 9 * 11 + 10;
    // Goes from 0 at level 1 to the full count at level 100, and stays there beyond. Multiplying
    // before dividing keeps the steps in between, which whole numbers would otherwise lose.
    const auto steps = [level](std::int32_t count) { return count * std::clamp(level - 1, 0, top - 1) / (top - 1); };
    // At level 50 these are 104 * 49 / 99 = 51 and 109 * 49 / 99 = 53. That makes grade 82, from 7
    // full sevens and 2 over, and equip_lv 409, from 4 full elevens and 9 over.
    const std::int32_t parts = steps(bodyParts), equipment = steps(equipmentStages);
    return {.hero_id = hero_id,
            .lv = level,
            .star = 1 + steps(4),
            .grade = (1 + parts / 7) * 10 + parts % 7,
            .jingjie = 3 + steps(9),
            .skill_lv = steps(100),
            .equip_lv = equipment / 11 * 100 + equipment % 11,
            .fabao_grade = 1 + steps(5),
            .fabao_lv = steps(100),
            .horse_lv = steps(100)};
}

EnemyWave waveOfRival(const Tables& tables, std::int32_t who, std::int32_t level)
{
    constexpr std::int32_t firstHero = 1001, heroes = 49, members = 5;
    EnemyWave wave;
    for (std::int32_t member = 0; member < members; ++member) {
        // Since 11 and 49 share no factor, the five members differ. For a `who` of 10 they are
        // 1002, 1013, 1024, 1035 and 1046.
        const std::int32_t hero_id = firstHero + (who * 5 + member * 11) % heroes;
        const prop_data::HeroRow& config = need(tables.prop_hero.find(hero_id), "prop_hero", hero_id);
        std::int32_t position = config.type == 0 ? 1 : 4; // who strikes stands in front
        // Goes on to the next free position, from 6 back to 1. Five members in six positions
        // always find one, though a fourth striker ends up in the back row.
        while (wave.contains(position))
            position = position % 6 + 1;
        wave[position] = entryOf(hero_id, level);
    }
    return wave;
}

} // namespace

Fighter muster(const Tables& tables, const s2c_role_hero& hero, std::span<const s2c_role_rune> runes,
               const HeroAttributes::OutsideAdd& outside)
{
    const prop_data::HeroRow& config = need(tables.prop_hero.find(hero.hero_id), "prop_hero", hero.hero_id);
    const auto learned = [&tables](std::int32_t id, std::int32_t level) {
        return Learned{&need(tables.prop_skill.find(id), "prop_skill", id), level};
    };
    const HeroRecord strong = strengthen(tables, config, hero, runes, outside);
    // The hero is reckoned a second time without his mount, just to learn his speed when he has
    // lost it.
    s2c_role_hero onFoot = hero;
    onFoot.horse_blood = 0;
    const auto worn = static_cast<std::size_t>(hero.fabao_cur);
    Fighter fighter{
        .hero_id = hero.hero_id,
        .name = config.name,
        .jingjie = hero.jingjie,
        .power = strong.Power,
        .attributes = {strong.hp, strong.PAttack, strong.MAttack, strong.PDefense, strong.MDefense, strong.speed},
        .speedOnFoot = strengthen(tables, config, onFoot, runes, outside).speed,
        .attack = learned(config.type + 1, 0),
        .skills = {learned(config.skill.s1, hero.skill_lv[0]), learned(config.skill.s2, hero.skill_lv[1])},
        .passive = learned(config.skill.sP, 0),
        .fabao_cur = hero.fabao_cur,
        .weapon = learned(config.fabao.at(worn), hero.fabao_grade.at(worn) - 1)};
    // Fight::choose() takes the first skill that is ready, so the order decides. On equal priority
    // s1 stays before s2.
    std::ranges::stable_sort(fighter.skills, std::greater(), [](const Learned& each) { return each.skill->priority; });
    return fighter;
}

LineUp muster(const Tables& tables, const EnemyWave& wave)
{
    LineUp lineUp;
    // Positions count from 1 and places from 0. A position outside 1 to 6 throws.
    for (const auto& [position, entry] : wave)
        lineUp.at(static_cast<std::size_t>(position - 1)) = muster(tables, heroOf(entry));
    return lineUp;
}

LineUp muster(const Tables& tables, const std::array<std::int32_t, 6>& hero_ids, std::span<const s2c_role_hero> heroes,
              std::span<const s2c_role_rune> runes)
{
    LineUp lineUp;
    // An id that none of the heroes has leaves its place empty. All runes are passed on, as
    // strengthen() picks those of the hero.
    for (std::size_t position = 0; position < lineUp.size(); ++position)
        for (const s2c_role_hero& hero : heroes)
            if (hero.hero_id == hero_ids[position])
                lineUp[position] = muster(tables, hero, runes);
    return lineUp;
}

std::vector<s2c_role_hero> heroesOfRival(const Tables& tables, std::int32_t who, std::int32_t level)
{
    // Built from the same wave as musterRival(), so the rows belong to the very heroes who fight.
    std::vector<s2c_role_hero> heroes;
    for (const auto& [position, entry] : waveOfRival(tables, who, level))
        heroes.push_back(heroOf(entry));
    return heroes;
}

LineUp musterRival(const Tables& tables, std::int32_t who, std::int32_t level)
{
    return muster(tables, waveOfRival(tables, who, level));
}

double powerOf(const LineUp& lineUp)
{
    double sum = 0;
    for (const std::optional<Fighter>& fighter : lineUp)
        sum += fighter ? fighter->power : 0;
    return sum;
}

} // namespace practice::fight
