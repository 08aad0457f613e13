#include "client/src/plaza/views/Halos/ExBuffDetailLayer.h"

#include "base/src/app/views/ShowDialog.h"
#include "client/src/network/messages/Heroes.h"
#include "client/src/network/messages/Player.h"
#include "client/src/plaza/store/BuffData.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/HeroDataHandle.h"

#include <algorithm>

namespace {

bool leads(const BuffData& halos, std::int32_t hero_id)
{
    return std::ranges::count(halos.ExBuffArry, hero_id) > 0;
}

double leaderAdd(const BuffData& halos, std::int32_t hero_id)
{
    return halos.Rules().getLeaderAdd(hero_id, halos.BuffArry);
}

// Those who lead nowhere yet come first, and then those who add most.
std::vector<std::int32_t> candidates(const DataCoreHandle& store)
{
    std::vector<std::int32_t> heroes = store.Heroes.HeroIDs();
    std::ranges::sort(heroes, {}, [&halos = store.BuffData](std::int32_t id) {
        return std::tuple(leads(halos, id), -leaderAdd(halos, id), id);
    });
    return heroes;
}

} // namespace

ExBuffDetailLayer::ExBuffDetailLayer(Game& game, std::size_t Type)
    : PlazaViewBase(game), Type(Type), heroes(candidates(game.DataCoreHandle))
{
}

void ExBuffDetailLayer::onEnter()
{
    PlazaViewBase::onEnter();
    ShowLayer("选择要任命的领军");
}

void ExBuffDetailLayer::ShowLayer(const char* prompt)
{
    ShowMenu({.Num_H = 10, .prompt = prompt, .whenEmpty = "没有英杰！"}, [this] {
        const DataCoreHandle& store = game.DataCoreHandle;
        const bool isFilled = store.BuffData.ExBuffArry.at(Type) != 0;
        Menu menu{When(isFilled, {"取消任命当前领军", [this] { Set(c2s_set_leader::Dismiss, 0, "取消任命成功"); }})};
        for (const std::int32_t id : heroes) {
            if (const HeroRecord* hero = store.Heroes.GetHeroByID(id))
                menu.push_back(
                    {FormatText("%s，任命后所有英杰全属性额外加成%s", hero->name, leaderAdd(store.BuffData, id)),
                     [this, id] { TouchAppoint(id); }, id});
        }
        return menu;
    });
}

void ExBuffDetailLayer::TouchAppoint(std::int32_t hero_id)
{
    if (leads(game.DataCoreHandle.BuffData, hero_id))
        showToast(game, "不可重复任命");
    else
        Set(c2s_set_leader::Appoint, hero_id, "任命成功");
}

void ExBuffDetailLayer::Set(std::int32_t type, std::int32_t hero_id, const char* success)
{
    const c2s_set_leader request{type, static_cast<std::int32_t>(Type), hero_id};
    Request<s2c_get_halo>(request, "正在获取数据，请稍后...", [this, hero_id, success] {
        if (game.DataCoreHandle.BuffData.ExBuffArry.at(Type) != hero_id)
            return TellEntry(); // nothing has come of it
        ShowLayer(success);
    });
}
