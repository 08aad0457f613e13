#include "client/src/plaza/datas/RuneDataHandle.h"

#include "client/src/network/messages/Possessions.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/ENUM.h"
#include "client/src/plaza/models/yl/Lookup.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <numeric>

RuneDataHandle::RuneDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_role_rune>([this](const Received<s2c_role_rune>& rows) {
        for (const s2c_role_rune& row : rows)
            Update(row);
    });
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
            if (!HeroAttributes::addFuWen(rune, addsByHero[rune.hero_id]))
                game.platform.log(fmt::format("LevelAdd[{}] GradeAdd[{}]", rune.level_holy, rune.grade + 1));
        }
    }
    static constexpr HeroAttributes::FuWenAdd nothing{};
    const auto found = addsByHero.find(hero_id);
    return found == addsByHero.end() ? nothing : found->second;
}

void RuneDataHandle::Update(const s2c_role_rune& row)
{
    const bool isHoly = row.level_holy >= 0;
    RuneRecord* known = yl::TableFindByID(FuWenItems, row.rune_id);
    RuneRecord& rune = known ? *known : FuWenItems.emplace_back();
    rune = {
        .rune_id = row.rune_id,
        .ID = row.rune_id,
        .type = row.type,
        .pos = row.type,
        .grade = row.grade,
        .level = row.level,
        .TrueLever = std::accumulate(row.level.begin(), row.level.end(), 0),
        .hero_id = row.hero_id,
        .level_holy = row.level_holy,
        .on_sale = row.on_sale,
        .locked = row.locked,
        .Name = std::string(isHoly ? ENUM::ShengWen[row.type] : ENUM::FuWen[row.type]),
    };
    areAddsCurrent = false;
}

void RuneDataHandle::UpdateStatus(const s2c_rune_status& row)
{
    enum Type : std::int16_t { Withdrawn, OnSale, Gone };
    RuneRecord* rune = yl::TableFindByID(FuWenItems, row.rune_id);
    if (!rune)
        return;
    if (row.type == Gone)
        std::erase_if(FuWenItems, [&row](const RuneRecord& each) { return each.ID == row.rune_id; });
    else
        rune->on_sale = row.type == OnSale;
    areAddsCurrent = false;
}
