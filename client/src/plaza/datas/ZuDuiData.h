#pragma once

#include "client/src/network/messages/Teams.h"
#include "client/src/plaza/models/StoreSubject.h"

// The player's team of the Saturday contest, and how far it has come.
class ZuDuiData final : public StoreSubject {
public:
    explicit ZuDuiData(Store& store);

    void OnInitData() override { setServerData({.team_id = -1}); }
    void askServer(); // at the start of a session; what the team has said meanwhile follows
    void setServerData(const s2c_arena_t_my_info& info);

    std::int32_t team_id = -1; // -1: none
    std::int32_t leader = 0;
    std::int32_t state = 0;
    std::int32_t BattleCount = 0;
    std::int32_t BattleState = 0;
    std::int32_t Score = 0;
    std::vector<TeamMemberRecord> members;
    std::vector<TeamMemberRecord> applylist;

private:
    bool isStarting = false;
};
