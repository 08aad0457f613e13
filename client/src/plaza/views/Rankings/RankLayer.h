#pragma once

#include "client/src/plaza/PlazaViewBase.h"

struct RankKind;

// The rankings of the players and their heroes. Where a ranking pays rewards, the player chooses between the two.
class RankLayer final : public PlazaViewBase {
public:
    using PlazaViewBase::PlazaViewBase;

    void onEnter() override;

private:
    void ShowMainMenu();
    void TouchTeamRank();
    void ShowRanking(const RankKind& kind);
    void TouchViewReward(const RankKind& kind);
};
