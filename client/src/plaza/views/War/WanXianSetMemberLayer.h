#pragma once

#include "client/src/plaza/PlazaViewBase.h"

// Who of the sect fights in the war. Its leaders give each of them a team, or take it away.
class WanXianSetMemberLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void TouchDismiss(std::int32_t team_id);
    void TouchAssign();
    void ShowMembers(PlazaViewBase& teams, std::int32_t team_id);
    void FlushLayer();
};
