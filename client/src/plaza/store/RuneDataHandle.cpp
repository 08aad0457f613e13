#include "client/src/plaza/store/RuneDataHandle.h"

#include "client/src/network/messages/Possessions.h"
#include "client/src/plaza/rules/ENUM.h"
#include "client/src/plaza/rules/FangShiData.h"
#include "client/src/plaza/rules/yl/Lookup.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>

RuneDataHandle::RuneDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_role_rune>([this](const Received<s2c_role_rune>& rows) { Update(rows); });
    store.Pushes.Keep<s2c_rune_status>([this](const Received<s2c_rune_status>& rows) {
        for (const s2c_rune_status& row : rows)
            UpdateStatus(row);
    });
}

void RuneDataHandle::OnInitData()
{
    FuWenItems.clear();
    areAddsCurrent = false;
}

const HeroAttributes::FuWenAdd& RuneDataHandle::getFuWenAdd(std::int32_t hero_id)
{
    if (!areAddsCurrent) {
        areAddsCurrent = true;
        addsByHero.clear();
        for (const RuneRecord& rune : FuWenItems) {
            if (!FangShiData::addFuWen(rune, addsByHero[rune.hero_id]))
                game.platform.log(fmt::format("LevelAdd[{}] GradeAdd[{}]", rune.level_holy, rune.grade + 1));
        }
    }
    static constexpr HeroAttributes::FuWenAdd nothing{};
    const auto found = addsByHero.find(hero_id);
    return found == addsByHero.end() ? nothing : found->second;
}

const RuneRecord& RuneDataHandle::GetRuneByID(std::int32_t rune_id) const
{
    static const RuneRecord gone;
    const RuneRecord* rune = yl::TableFindByID(FuWenItems, rune_id);
    return rune ? *rune : gone;
}

const RuneRecord* RuneDataHandle::GetHeroIsOnFuWen(std::int32_t heroID, std::int32_t pos) const
{
    const auto found = std::ranges::find_if(
        FuWenItems, [heroID, pos](const RuneRecord& rune) { return rune.type == pos && rune.hero_id == heroID; });
    return found == FuWenItems.end() ? nullptr : &*found;
}

void RuneDataHandle::Remove(std::int32_t rune_id)
{
    std::erase_if(FuWenItems, [rune_id](const RuneRecord& rune) { return rune.ID == rune_id; });
    areAddsCurrent = false;
}

RuneRecord& RuneDataHandle::RecordOf(std::int32_t rune_id)
{
    RuneRecord* known = yl::TableFindByID(FuWenItems, rune_id);
    return known ? *known : FuWenItems.emplace_back();
}

void RuneDataHandle::Update(std::span<const s2c_role_rune> rows)
{
    std::set<std::int32_t> heroes;
    for (const s2c_role_rune& row : rows) {
        RuneRecord& rune = RecordOf(row.rune_id);
        heroes.insert({rune.hero_id, row.hero_id});
        rune = {
            .ID = row.rune_id,
            .type = row.type,
            .grade = row.grade,
            .level = row.level,
            .TrueLever = FangShiData::LevelOf(row),
            .hero_id = row.hero_id,
            .level_holy = row.level_holy,
            .on_sale = row.on_sale,
            .locked = row.locked,
            .Name = std::string(row.level_holy >= 0 ? ENUM::ShengWen[row.type] : ENUM::FuWen[row.type]),
        };
    }
    areAddsCurrent = false;
    for (const std::int32_t hero_id : heroes)
        game.DataCoreHandle.Heroes.OnShuXingAdd(hero_id);
}

void RuneDataHandle::UpdateStatus(const s2c_rune_status& row)
{
    enum Type : std::int16_t { Withdrawn, OnSale, Gone };
    RuneRecord* rune = yl::TableFindByID(FuWenItems, row.rune_id);
    if (!rune)
        return;
    if (row.type == Gone)
        Remove(row.rune_id);
    else
        rune->on_sale = row.type == OnSale;
}
