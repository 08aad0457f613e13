#include "client/src/plaza/views/Campaigns/CampaignBattle.h"

#include "client/src/network/messages/Battle.h"

BattleOpening CampaignBattle(std::int32_t id, std::int64_t Cost)
{
    BattleType type = BattleType::ZhuoLan;
    if (CampaignOf(id) == c2s_battle_stage::Fortune)
        type = BattleType::QiYun;
    else if (CampaignOf(id) == c2s_battle_stage::Event)
        type = BattleType::HuoDong;
    return {.type = type, .CheckpointID = id, .Cost = Cost};
}
