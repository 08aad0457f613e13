#include "client/src/plaza/datas/XunXianDataHandle.h"

#include "client/src/network/messages/Recruiting.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/GlobalUserItem.h"
#include "client/src/prop_data/prop_xunxian.h"

XunXianDataHandle::XunXianDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.KeepFromLogin<s2c_xunxian_info>([this](const s2c_xunxian_info& info) {
        onVisitHandle(info.allow_visit_time, info.visit_times, info.buy_times);
        onDrawCardHandle(info.allow_gacha_time);
    });
}

void XunXianDataHandle::LoadData()
{
    const prop_data::XunxianTable& rules = *game.GlobalUserItem.szCurList.prop_xunxian;
    VisitCoolTime = rules.visits.coolingtime;
    XSNum = rules.gacha.cost;
    TenDraw_XSNum = rules.gacha.costbyten;
}

void XunXianDataHandle::onVisitHandle(std::optional<std::int64_t> allow_visit_time, std::int32_t visit_times,
                                      std::int32_t buy_times)
{
    LastFindTime = allow_visit_time.value_or(LastFindTime);
    Free_Count = visit_times;
    Can_Buy_Count = buy_times;
}

std::int64_t XunXianDataHandle::VisitRestSecond() const
{
    return LastFindTime - game.DataCoreHandle.time().now;
}

std::int64_t XunXianDataHandle::FreeDrawRestSecond() const
{
    return LastDrawCardTime - game.DataCoreHandle.time().now;
}
