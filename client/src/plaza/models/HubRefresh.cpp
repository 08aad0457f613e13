#include "client/src/plaza/models/HubRefresh.h"

#include "client/src/network/NetMgr.h"
#include "client/src/network/messages/Activity.h"
#include "client/src/network/messages/Caves.h"
#include "client/src/plaza/models/DataCoreHandle.h"
#include "client/src/plaza/models/ENUM.h"

using namespace ENUM::REQ_TYPE;

void HubRefresh::OnActiveGuide(std::int32_t kind)
{
    missing.clear();
    if (kind == TASK || kind == TASK_AND_ACTIVE)
        missing.insert(TASK);
    if (kind == ACTIVE || kind == TASK_AND_ACTIVE)
        missing.insert(ACTIVE);
    if (kind == DT)
        missing.insert(DT);
    if (missing.contains(TASK))
        game.NetMgr.send(c2s_get_task_state{});
    if (missing.contains(ACTIVE))
        game.NetMgr.send(c2s_get_daily_state{});
    SendTipFlush(kind);
}

void HubRefresh::SendTipFlush(std::int32_t kind)
{
    if (kind == DT)
        game.NetMgr.send(c2s_get_my_dongtian{});
    if (missing.empty())
        game.DataCoreHandle.FlushClientCallBack();
}

void HubRefresh::Come(std::int32_t kind)
{
    if (missing.erase(kind) > 0 && missing.empty())
        game.DataCoreHandle.FlushClientCallBack();
}
