#include "client/src/plaza/store/TeamDataHandle.h"

TeamDataHandle::TeamDataHandle(Store& store) : StoreSubject(store)
{
    store.Pushes.Keep<s2c_team_my_info>([this](const s2c_team_my_info& info) { OnHandleMyTeamData(info); });
}

void TeamDataHandle::OnHandleMyTeamData(const s2c_team_my_info& info)
{
    if (info.team_id <= 0 || info.leader <= 0) {
        MyTeamData.erase(info.team_type);
        return;
    }
    TeamRecord& team = MyTeamData[info.team_type];
    team.team_id = info.team_id;
    team.leader = info.leader;
    if (info.members)
        team.members = *info.members;
    if (info.applylist)
        team.applylist = *info.applylist;
}
