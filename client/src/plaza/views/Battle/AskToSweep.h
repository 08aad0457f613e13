#pragma once

#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/plaza/views/Battle/BattleOpening.h"

#include <functional>

// The line-up that the player sends to a checkpoint (ENUM.ARRAYTYPE).
std::int32_t AtkArrayType(const BattleOpening& checkpoint);

// May the player sweep this checkpoint now? He hears what is missing, or agrees to what it takes beside the stamina.
void AskToSweep(ViewBase& screen, const BattleOpening& checkpoint, std::function<void()> sweep);
