#include "client/src/plaza/datas/DongTianDataHandle.h"

#include "client/src/network/messages/Caves.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/ENUM.h"
#include "client/src/plaza/models/HubRefresh.h"

DongTianDataHandle::DongTianDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.KeepFromLogin<s2c_single_dongtian_state>([this](const s2c_single_dongtian_state& state) {
        MyDongTianDataHandle(state);
        game.DataCoreHandle.HubRefresh.Come(ENUM::REQ_TYPE::DT);
    });
}

void DongTianDataHandle::MyDongTianDataHandle(const s2c_single_dongtian_state& state)
{
    SelfDongTianInfo.ID = state.dt_id;
    SelfDongTianInfo.EnterTime = state.enter_time;
    if (state.allow_fight_time)
        SelfDongTianInfo.AllowChallengeTime = *state.allow_fight_time;
}
