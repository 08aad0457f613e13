#pragma once

#include "client/src/network/messages/Teams.h"
#include "client/src/plaza/store/StoreSubject.h"

#include <map>

struct TeamRecord {
    std::int32_t team_id = 0;
    std::int32_t leader = 0;
    std::vector<TeamMemberRecord> members;
    std::vector<TeamMemberRecord> applylist;
};

// The teams that the player belongs to, one of each type at most.
class TeamDataHandle final : public StoreSubject {
public:
    explicit TeamDataHandle(Store& store);

    void OnInitData() override { MyTeamData.clear(); }

    std::map<std::int32_t, TeamRecord> MyTeamData; // by type

private:
    void OnHandleMyTeamData(const s2c_team_my_info& info);
};
