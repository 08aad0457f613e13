#pragma once

#include "base/src/packages/mvc/ViewBase.h"
#include "client/src/plaza/views/Battle/BattleOpening.h"

#include <functional>

// May the player sweep this checkpoint now? He hears what is missing, or agrees to what it takes beside the stamina.
void AskToSweep(ViewBase& screen, const BattleOpening& checkpoint, std::function<void()> sweep);
