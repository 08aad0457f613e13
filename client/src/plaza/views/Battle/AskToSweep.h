#pragma once

#include "client/src/plaza/PlazaViewBase.h"
#include "client/src/plaza/views/Battle/BattleOpening.h"

struct s2c_battle_end;

// The line-up that the player sends to a checkpoint (ENUM.ARRAYTYPE).
std::int32_t AtkArrayType(const BattleOpening& checkpoint);

// Sweeps a checkpoint, if the player may do so now. He hears what is missing, or agrees to what it takes beside the
// stamina.
void AskToSweep(PlazaViewBase& screen, const BattleOpening& checkpoint,
                std::function<void(const s2c_battle_end& end)> swept);
void RequestSweep(PlazaViewBase& screen, std::int32_t CheckpointID,
                  std::function<void(const s2c_battle_end& end)> swept, std::function<void()> refused = {});
