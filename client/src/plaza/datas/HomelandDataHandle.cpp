#include "client/src/plaza/datas/HomelandDataHandle.h"

#include "client/src/common/JsonText.h"
#include "client/src/network/messages/Homeland.h"
#include "client/src/plaza/models/GlobalUserItem.h"
#include "client/src/prop_data/prop_farm.h"
#include "platform/Platform.h"

HomelandDataHandle::HomelandDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_homeland_my_info>([this](const s2c_homeland_my_info& info) { BindHomeLandData(info); });
}

void HomelandDataHandle::OnInitData()
{
    HomeladnTrueLever = HomeladnMingQi = HomelandPiLao = 0;
    HomeladnLever.clear();
    HomeladnFarm = HomeladnPasture = HomeladnVein = {};
}

void HomelandDataHandle::BindHomeLandData(const s2c_homeland_my_info& info)
{
    auto farm = readJsonText<HomelandLand>(info.farm);
    auto pasture = readJsonText<HomelandLand>(info.pasture);
    auto vein = readJsonText<HomelandLand>(info.vein);
    if (!farm || !pasture || !vein) {
        game.platform.log("s2c_homeland_my_info: a land cannot be read");
        return;
    }
    HomeladnTrueLever = info.level;
    const std::string* name = prop_data::find(game.GlobalUserItem.szCurList.prop_farm->home.lv_name, info.level);
    HomeladnLever = name ? *name : "";
    HomeladnMingQi = info.fame;
    HomelandPiLao = info.fatigue;
    HomeladnFarm = *std::move(farm);
    HomeladnPasture = *std::move(pasture);
    HomeladnVein = *std::move(vein);
}
