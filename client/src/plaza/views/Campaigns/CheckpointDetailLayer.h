#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/store/BattleDataHandle.h"
#include "client/src/plaza/views/Battle/BattleResult.h"

// One checkpoint of a campaign: who waits there, whom the player sends, and the fight. What he has mastered he can
// sweep instead.
class CheckpointDetailLayer final : public PlazaViewBase {
public:
    CheckpointDetailLayer(Game& game, std::int32_t CheckpointID) : PlazaViewBase(game), CheckpointID(CheckpointID) {}

    void onEnter() override;

private:
    StageRecord Stage() const;
    BattleOpening Opening() const;
    Menu Entries();
    Menu Enemies() const;

    void TouchBattle();
    void TouchSweep();
    void TouchSweepAll();
    // One sweep after the other, told as one.
    void oneKeyMopup(std::int64_t times, const BattleResult& before, const std::string& level = {});

    const std::int32_t CheckpointID;
};
