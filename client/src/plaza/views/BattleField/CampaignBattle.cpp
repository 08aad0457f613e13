#include "client/src/plaza/views/BattleField/CampaignBattle.h"

#include "client/src/network/messages/Battle.h"

BattleOpening CampaignBattle(std::int32_t id, std::int64_t Cost)
{
    constexpr std::int32_t chapters = 10000;
    const std::int32_t campaign = id < chapters ? id / 1000 : id / 100000;
    BattleType type = BattleType::ZhuoLan;
    if (campaign == c2s_battle_stage::Fortune)
        type = BattleType::QiYun;
    else if (campaign == c2s_battle_stage::Event)
        type = BattleType::HuoDong;
    return {.type = type, .CheckpointID = id, .Cost = Cost};
}
