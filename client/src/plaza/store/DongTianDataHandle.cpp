#include "client/src/plaza/store/DongTianDataHandle.h"

#include "client/src/network/messages/Caves.h"

DongTianDataHandle::DongTianDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.KeepFromLogin<s2c_single_dongtian_state>(
        [this](const s2c_single_dongtian_state& state) { MyDongTianDataHandle(state); });
    store.Pushes.Keep<s2c_enter_dongtian_result>([this](const s2c_enter_dongtian_result& result) {
        if (result.HasEntered())
            MyDongTianDataHandle(result);
    });
    store.Pushes.Keep<s2c_dongtian_state>([this](const Received<s2c_dongtian_state>& caves) {
        DongTianRankItems.clear();
        for (const s2c_dongtian_state& cave : caves)
            DongTianRankItems.push_back(cave.num);
    });
    store.Pushes.Keep<s2c_dongtian_record_list>(
        [this](const Received<s2c_dongtian_record_list>& battles) { RecordItems = BattleRecordRow::Read(battles); });
}

void DongTianDataHandle::OnInitData()
{
    SelfDongTianInfo = {};
    RecordItems.clear();
    DongTianRankItems.clear();
}

std::int32_t DongTianDataHandle::Num(std::int32_t cave) const
{
    const auto place = static_cast<std::size_t>(cave) - 1;
    return place < DongTianRankItems.size() ? DongTianRankItems[place] : 0;
}

void DongTianDataHandle::MyDongTianDataHandle(const s2c_single_dongtian_state& state)
{
    SelfDongTianInfo.ID = state.dt_id;
    SelfDongTianInfo.EnterTime = state.enter_time;
    if (state.allow_fight_time)
        SelfDongTianInfo.AllowChallengeTime = *state.allow_fight_time;
}
