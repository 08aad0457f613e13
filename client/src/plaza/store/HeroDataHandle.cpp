#include "client/src/plaza/store/HeroDataHandle.h"

#include "base/src/app/SpeecherEngine.h"
#include "client/src/common/Format.h"
#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/plaza/store/BuffData.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/RefreshRecord.h"
#include "client/src/plaza/store/RuneDataHandle.h"
#include "client/src/plaza/store/XianMenData.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <functional>
#include <utility>

HeroDataHandle::HeroDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.KeepFromLogin<s2c_role_hero>([this](const Received<s2c_role_hero>& rows) { Load(rows); });
}

void HeroDataHandle::OnInitData()
{
    HeroList.clear();
    UpdateHeroData.clear();
    ForgetHeroPowerChange();
}

void HeroDataHandle::Load(std::span<const s2c_role_hero> rows)
{
    for (const s2c_role_hero& row : rows) {
        if (std::optional<HeroRecord> hero = onCreateHero(row))
            Keep(row, *std::move(hero));
    }
    std::ranges::sort(HeroList, HeroAttributes::isBefore);
}

void HeroDataHandle::Keep(s2c_role_hero row, HeroRecord hero)
{
    for (auto* weapons : {&row.fabao_lv, &row.fabao_grade, &row.fabao_lingqi}) // he has no more than these
        std::fill(weapons->begin() + std::ssize(hero.FaBaoList), weapons->end(), 0);
    const auto keptRow = std::ranges::find(UpdateHeroData, row.hero_id, &s2c_role_hero::hero_id);
    if (keptRow == UpdateHeroData.end())
        UpdateHeroData.push_back(row);
    else
        *keptRow = row;
    if (HeroRecord* known = yl::TableFindByID(HeroList, row.hero_id))
        *known = std::move(hero);
    else
        HeroList.push_back(std::move(hero));
}

bool HeroDataHandle::Merge(const HeroChange& change)
{
    const auto keptRow = std::ranges::find(UpdateHeroData, change.hero_id, &s2c_role_hero::hero_id);
    s2c_role_hero row = keptRow == UpdateHeroData.end() ? s2c_role_hero{.hero_id = change.hero_id} : *keptRow;
    if (!change.ApplyTo(row)) {
        game.platform.log(fmt::format("hero {}: a list of his new row is too short", change.hero_id));
        return false;
    }
    std::optional<HeroRecord> hero = onCreateHero(row);
    if (hero)
        Keep(row, *std::move(hero));
    return hero.has_value();
}

void HeroDataHandle::Refresh(std::span<const HeroChange> changes)
{
    if (changes.empty())
        return;
    std::int32_t changed = 0; // whose power is told
    double powerBefore = 0;
    for (const HeroChange& change : changes) {
        const HeroRecord* old = GetHeroByID(change.hero_id);
        const bool isNew = !old;
        const double oldPower = old ? old->Power : 0;
        if (!Merge(change) || isNew)
            continue;
        changed = change.hero_id;
        powerBefore = oldPower;
        game.DataCoreHandle.HeroLeverChangeFlag |= change.members.contains("level");
    }
    if (changed != 0) { // all heroes share in what the halos make of it
        game.DataCoreHandle.BuffData.SumUp();
        OnShuXingAdd();
        onGeHeroPowerChange(powerBefore, GetHeroByID(changed)->Power);
    }
    std::ranges::sort(HeroList, HeroAttributes::isBefore);
}

const HeroRecord* HeroDataHandle::GetHeroByID(std::int32_t hero_id) const
{
    return yl::TableFindByID(HeroList, hero_id);
}

std::vector<std::int32_t> HeroDataHandle::HeroIDs() const
{
    std::vector<std::int32_t> ids;
    for (const HeroRecord& hero : HeroList)
        ids.push_back(hero.ID);
    // Their runes may have come after them.
    std::ranges::sort(ids, [this](std::int32_t left, std::int32_t right) {
        return HeroAttributes::isBefore(*GetHeroByID(left), *GetHeroByID(right));
    });
    return ids;
}

const MagicWeaponEntry* HeroDataHandle::GetFaBaoByID(std::int32_t hero_id, std::int32_t fabao_id) const
{
    const HeroRecord* hero = GetHeroByID(hero_id);
    return hero ? yl::TableFindByID(hero->FaBaoList, fabao_id) : nullptr;
}

double HeroDataHandle::GetTopTeamPower() const
{
    constexpr std::size_t teamSize = 5;
    std::vector<double> powers;
    for (const HeroRecord& hero : HeroList) // after a new halo they may stand in their old order
        powers.push_back(hero.Power);
    std::ranges::sort(powers, std::greater());
    double sum = 0;
    for (std::size_t index = 0; index < std::min(teamSize, powers.size()); ++index)
        sum += powers[index];
    return std::floor(sum);
}

HeroAttributes::OutsideAdd HeroDataHandle::forAllHeroes() const
{
    return {.XianMen = HeroAttributes::getXianMenAdd(game.DataCoreHandle.XianMenData),
            .halo = game.DataCoreHandle.BuffData.Alladd + game.DataCoreHandle.BuffData.ExAlladd};
}

void HeroDataHandle::Strengthen(HeroRecord& hero, HeroAttributes::OutsideAdd outside) const
{
    outside.meridians = HeroAttributes::getMeridiansAdd(hero.meridians);
    outside.FuWen = game.DataCoreHandle.Runes.getFuWenAdd(hero.ID);
    hero.ExtraAllAdd = outside.halo;
    HeroAttributes::OnShuXingAdd(hero, outside);
}

void HeroDataHandle::OnShuXingAdd()
{
    const HeroAttributes::OutsideAdd outside = forAllHeroes();
    for (HeroRecord& hero : HeroList)
        Strengthen(hero, outside);
}

void HeroDataHandle::OnShuXingAdd(std::int32_t hero_id)
{
    HeroRecord* hero = yl::TableFindByID(HeroList, hero_id);
    if (!hero)
        return;
    const double oldPower = hero->Power;
    Strengthen(*hero, forAllHeroes());
    onGeHeroPowerChange(oldPower, hero->Power);
}

void HeroDataHandle::onGeHeroPowerChange(double oldPower, double newPower)
{
    HeroPowerChange = newPower - std::floor(oldPower);
}

void HeroDataHandle::SpeakHeroPowerChange()
{
    if (const std::string change = TakeHeroPowerChange(); !change.empty())
        game.SpeecherEngine.speak_append(change);
}

std::string HeroDataHandle::TakeHeroPowerChange()
{
    const double change = std::exchange(HeroPowerChange, std::nullopt).value_or(0);
    if (change >= 1)
        return "战力增加" + NumberText(std::floor(change));
    if (change <= -1)
        return "战力减少" + NumberText(std::floor(-change));
    return {};
}
