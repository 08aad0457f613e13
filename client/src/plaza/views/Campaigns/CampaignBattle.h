#pragma once

#include "client/src/plaza/views/Battle/BattleOpening.h"

// A battle of a campaign, by the id of its checkpoint, or of the chapter whose checkpoints are swept all at once.
BattleOpening CampaignBattle(std::int32_t id, std::int64_t Cost = 0);
