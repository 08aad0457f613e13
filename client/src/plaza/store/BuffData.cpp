#include "client/src/plaza/store/BuffData.h"

#include "client/src/common/JsonText.h"
#include "client/src/network/messages/Player.h"
#include "client/src/plaza/store/DataCoreHandle.h"
#include "client/src/plaza/store/GlobalUserItem.h"
#include "client/src/plaza/store/HeroDataHandle.h"
#include "platform/Platform.h"

#include <fmt/format.h>

#include <algorithm>

BuffData::BuffData(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_get_halo>([this](const s2c_get_halo& reply) { applyHaloReply(reply); });
}

void BuffData::OnInitData()
{
    Alladd = ExAlladd = 0;
    BuffArry.clear();
    ExBuffArry = {};
}

void BuffData::applyHaloReply(const s2c_get_halo& reply)
{
    const auto halos = readJsonText<std::vector<std::int32_t>>(reply.halo);
    const auto leaders = readJsonText<std::array<std::int32_t, 4>>(reply.leader);
    if (!halos || !leaders) {
        game.platform.log(fmt::format("s2c_get_halo: no lists in {} and {}", reply.halo, reply.leader));
        return;
    }
    BuffArry = *halos;
    ExBuffArry = *leaders;
    Alladd = reply.haloAdd / HaloRules::unit;
    ExAlladd = reply.leaderAdd / HaloRules::unit;
    game.DataCoreHandle.Heroes.OnShuXingAdd();
}

HaloRules BuffData::Rules() const
{
    return {*game.GlobalUserItem.szCurList.prop_achieve, game.DataCoreHandle.Heroes.Rows()};
}

bool BuffData::IsOpen(std::int32_t group) const
{
    return std::ranges::count(BuffArry, group) > 0;
}

void BuffData::SumUp()
{
    Alladd = 0;
    for (const std::int32_t group : BuffArry)
        Alladd += Rules().getAllAdd(group);
}
